/*
 * Handles map changes, the windows that a script opens over the map, rewards, the review request
 * and the lamps. Run takes the commands that also work without a map scene; all others go to
 * Direct if there is one and are passed over if not. What Direct does not know it hands to the
 * effect commands, which throw for a command that is strange to them as well. Windows are opened
 * by one command and waited for by another.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.EventNames;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Scenario;

/// <summary>The ways to other maps, what a script opens over this one, and its lamps.</summary>
sealed class MapCommands(EffectCommands effects) : ICommands
{
    /// <summary>
    /// Whether the last EV_MAP_REVIEW really asked. It links that command to EV_MAP_REVIEW_WAIT,
    /// which comes later.
    /// </summary>
    bool _reviewAsked;

    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_MAP_QUEST_UPDATE: SaveDataManager.Instance.Quest_AllUpdate(); return false;
            case EV_MAP_SAVE_CLEAR_OVERWRITE: SaveDataManager.Instance.m_user_clear_overwrite = true; return false;
            case EV_MAP_BGM: LoadDataManager.Instance.Map_PlayBGM(UserCacheManager.Instance.m_map_data_p, true); return false;
            case EV_MAP_ROGUE_START:
                SaveDataManager.Instance.Rogue_Reset();
                Field?.Load_RequestMapChange(RogueMapName, -1);
                return true;
            case EV_MAP_ITEM_GET:
                var reward = new Reward((eTreasureType)slot.ReadShort(), slot.ReadShort(), slot.ReadInt());
                // Only on a map can a reward be refused, and then nothing is given or shown.
                // Without a map the test is skipped and the reward is given silently.
                if (Field != null && reward.IsRefused())
                    return true;
                // Given before it is shown, because the display needs the row that this returns.
                var row = reward.ItemGetProc();
                Field?.Treasure_RequestProcStart(reward.Type, reward.Id, reward.Count, row);
                return true;
            case EV_MAP_NAME: UIManager.Instance.InputField_ProcStart(slot.ReadShort()); return true;
            case EV_MAP_NAME_WAIT:
                slot.WaitWhile(UIManager.Instance.InputField_CheckEnabled());
                return true;

            case EV_MAP_REVIEW:
                _reviewAsked = Review.Ask();
                return false;
            case EV_MAP_REVIEW_WAIT:
                // If nothing was asked, no wait is set, so a message that has nothing to do with
                // the review does not hold the script.
                return !_reviewAsked || slot.WaitWhile(UIManager.Instance.SysMes_CheckEnabled());
            case EV_MAP_REVIEW_CHECK:
                // Read before the test, so that the operand is consumed also when there is no
                // jump. The jump is taken when a review cannot be asked for.
                var used = slot.ReadByte();
                if (!Review.CheckCanReviewEvent())
                    slot.Jump(used);
                return false;
            default: return Field is { } field ? Direct(field, slot, command) : slot.PassOver(command);
        }
    }

    /// <summary>
    /// Needs a map scene, which Run has checked. A new command that must work without one belongs
    /// in Run, since it would not get here.
    /// </summary>
    bool Direct(MapScene field, EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_MAP_CHANGE: field.Load_RequestMapChange(slot.ReadEvent_String(), -1); return false;
            case EV_MAP_CHANGE_LOCATION: field.Load_RequestMapChange(slot.ReadEvent_String(), slot.ReadShort()); return false;
            case EV_MAP_CHANGE_SEA: field.Load_RequestSeaArrival(slot.ReadEvent_String(), slot.ReadShort(), slot.ReadShort()); return false;
            case EV_MAP_ROGUE_NEXT: field.Load_RequestMapChange(RogueMapName, -1, rogueLikeNext: true); return false;
            case EV_MAP_TITLE: field.RequestChangeTitleScene(); return false;
            case EV_MAP_TEXT: TellNews(); return false;

            case EV_MAP_SHOP: field.Shop_RequestProcStart(slot.ReadShort()); return false;
            case EV_MAP_SAVE: field.Save_SetEnable(slot.ReadUShort()); return false;
            case EV_MAP_SAVE_FILTER: field.Save_SetBackHideFilterAlpha(slot.GetReadEvent_FloatToShort()); return false;
            case EV_MAP_SAVE_WAIT:
                // Save_MainProc is called on each pass and gives true while the save window is
                // busy. Only after that may the window be destroyed.
                if (slot.WaitWhile(field.Save_MainProc()))
                    return true;
                field.Save_Destroy();
                return false;
            case EV_MAP_ITEM_GET_WAIT:
                // Or the notice that there is no room.
                slot.WaitWhile(field.Treasure_CheckProc() || UIManager.Instance.SysMes_CheckEnabled());
                return true;

            case EV_MAP_LIGHT or EV_MAP_LIGHT_RESET:
                var lamp = slot.ReadShort();
                // Only EV_MAP_LIGHT has a range operand, in hundredths: 250 gives 2.5. The f
                // matters, as whole-number division would give 2. A reset takes the range from the
                // tables. Both values are in locals, so they are read even when there is no light
                // to set.
                var range = command == EV_MAP_LIGHT ? slot.ReadInt() / 100f : LoadDataManager.Instance.Light_GetRange(lamp);
                PostEffectLight.Current?.Light_SetRange(lamp, range);
                return true;
            case EV_MAP_SHADOW_ON or EV_MAP_SHADOW_OFF:
                PostEffectLight.Current?.Shadow_SetHide(command == EV_MAP_SHADOW_OFF);
                return false;
            default:
                // Effect commands arrive here too, which is why they are passed over when there is
                // no map.
                return effects.Run(slot, command);
        }
    }

    /// <summary>Shows the map's name again, and the note on what is new in the menu.</summary>
    public static void TellNews()
    {
        // Also called when a story flag is set. Without a map it does nothing.
        Field?.Caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, comeBackBtl: true);
        Field?.Caption.MenuText_ProcCheck();
    }
}
