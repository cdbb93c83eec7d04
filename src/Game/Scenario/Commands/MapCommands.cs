using static Fernway.Script.LoadDataManager;

namespace Fernway.Scenario;

/// <summary>The ways to other maps, what a script opens over this one, and its lamps.</summary>
sealed class MapCommands(EffectCommands effects) : ICommands
{
    bool _reviewAsked;

    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.MAP_QUEST_UPDATE: SaveDataManager.Instance.Quest_AllUpdate(); return false;
            case Command.MAP_SAVE_CLEAR_OVERWRITE: SaveDataManager.Instance.m_user_clear_overwrite = true; return false;
            case Command.MAP_BGM: LoadDataManager.Instance.Map_PlayBGM(UserCacheManager.Instance.m_map_data_p, true); return false;
            case Command.MAP_ROGUE_START:
                SaveDataManager.Instance.Rogue_Reset();
                Field?.Load_RequestMapChange(RogueMapName, -1);
                return true;
            case Command.MAP_ITEM_GET:
                var reward = new Reward((eTreasureType)slot.ReadShort(), slot.ReadShort(), slot.ReadInt());
                var row = reward.ItemGetProc();
                Field?.Treasure_RequestProcStart(reward.Type, reward.Id, reward.Count, row);
                return true;
            case Command.MAP_NAME: UIManager.Instance.InputField_ProcStart(slot.ReadShort()); return true;
            case Command.MAP_NAME_WAIT:
                slot.WaitWhile(UIManager.Instance.InputField_InputProc());
                return true;

            case Command.MAP_REVIEW:
                _reviewAsked = Review.Ask(steppedByScript: EventManager.Instance.CheckInputStop());
                return false;
            case Command.MAP_REVIEW_WAIT:
                if (_reviewAsked && UIManager.Instance.SysMes_CheckEvtEnabled())
                    UIManager.Instance.SysMes_InputProcess();
                return !_reviewAsked || slot.WaitWhile(UIManager.Instance.SysMes_CheckEnabled());
            case Command.MAP_REVIEW_CHECK:
                var used = slot.ReadByte();
                if (!Review.CheckCanReviewEvent())
                    slot.Jump(used);
                return false;
            default: return Field is { } field ? Direct(field, slot, command) : slot.PassOver(command);
        }
    }

    bool Direct(MapScene field, EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.MAP_CHANGE: field.Load_RequestMapChange(slot.ReadText(), -1); return false;
            case Command.MAP_CHANGE_LOCATION: field.Load_RequestMapChange(slot.ReadText(), slot.ReadShort()); return false;
            case Command.MAP_CHANGE_SEA: field.Load_RequestSeaArrival(slot.ReadText(), slot.ReadShort(), slot.ReadShort()); return false;
            case Command.MAP_ROGUE_NEXT: field.Load_RequestMapChange(RogueMapName, -1, rogueLikeNext: true); return false;
            case Command.MAP_TITLE: field.RequestChangeTitleScene(); return false;
            case Command.MAP_TEXT: TellNews(); return false;

            case Command.MAP_SHOP: field.Shop_RequestProcStart(slot.ReadShort()); return false;
            case Command.MAP_SAVE: field.Save_SetEnable(slot.ReadUShort()); return false;
            case Command.MAP_SAVE_FILTER: field.Save_SetBackHideFilterAlpha(slot.ReadHundredths()); return false;
            case Command.MAP_SAVE_WAIT:
                if (slot.WaitWhile(field.Save_MainProc()))
                    return true;
                field.Save_Destroy();
                return false;
            case Command.MAP_ITEM_GET_WAIT:
                slot.WaitWhile(field.Treasure_CheckProc());
                return true;

            case Command.MAP_LIGHT or Command.MAP_LIGHT_RESET:
                var lamp = slot.ReadShort();
                var range = command == Command.MAP_LIGHT ? slot.ReadInt() / 100f : LoadDataManager.Instance.Light_GetRange(lamp);
                PostEffectLight.Current?.Light_SetRange(lamp, range);
                return true;
            case Command.MAP_SHADOW_ON or Command.MAP_SHADOW_OFF:
                PostEffectLight.Current?.Shadow_SetHide(command == Command.MAP_SHADOW_OFF);
                return false;
            default:
                return effects.Run(slot, command);
        }
    }

    /// <summary>Shows the map's name again, and the note on what is new in the menu.</summary>
    public static void TellNews()
    {
        Field?.Caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, comeBackBtl: true);
        Field?.Caption.MenuText_ProcCheck();
    }
}
