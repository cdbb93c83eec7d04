namespace Fernway.Scenario;

/// <summary>Battles that the story begins. What happens within them is told by the battle's own commands.</summary>
sealed class EncounterCommands(EventManager events) : ICommands
{
    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.BATTLE_ENCOUNT:
                if (Choose(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(slot.ReadUShort(), slot.ReadUShort())))
                    Field?.Btl_StartProc(effSkip: false, effOnly: false);
                return true;
            case Command.BATTLE_SET:
                Choose(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(slot.ReadUShort(), slot.ReadUShort()));
                return false;
            case Command.BATTLE_EFF:
                Field?.Btl_StartProc(effSkip: false, effOnly: true);
                return true;
            case Command.BATTLE_EFF_WAIT:
                slot.WaitWhile(Field?.Btl_CheckEff() == true);
                return true;
            case Command.BATTLE_START:
                Field?.Btl_StartProc(effSkip: true, effOnly: false);
                return false;
            case Command.BATTLE_ROGUE_BOSS:
                SaveDataManager.Instance.WriteAutomaticSave(slot: true, share: true);
                if (Choose(SaveDataManager.Instance.Rogue_GetBossTableIndex(), towerBoss: true))
                    Field?.Btl_StartProc(effSkip: false, effOnly: false);
                return true;
            case Command.BATTLE_ROGUE_BOSS_DEAD:
                CharacterManager.NPC_SetRogueBossDeadAfter();
                return false;
            case Command.BATTLE_WIN_FLAG_ON or Command.BATTLE_WIN_FLAG_OFF:
                events.Btl_SetWinEf(slot.ReadShort(), command == Command.BATTLE_WIN_FLAG_ON);
                return false;
            case Command.BATTLE_WIN_FLAG_ON_LIST or Command.BATTLE_WIN_FLAG_OFF_LIST:
                foreach (var flag in slot.ReadList())
                    events.Btl_SetWinEf(flag, command == Command.BATTLE_WIN_FLAG_ON_LIST);
                return false;
            // A battle that is under way takes these for itself.
            case Command.BATTLE_DATA or Command.BATTLE_CHECK or Command.BATTLE_TARGET_EFF:
                slot.SkipOperands(command);
                return false;
            case Command.BATTLE_WIN or Command.BATTLE_LOSE or Command.BATTLE_WAIT or Command.BATTLE_CENTER_EFF or Command.BATTLE_TALK_WAIT:
                slot.SkipOperands(command);
                return true;
            case Command.BATTLE_NULL:
                return true;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    /// <returns>False when there is no such battle.</returns>
    static bool Choose(int row, bool towerBoss = false)
    {
        UserCacheManager.Instance.SetEncounterTable(row, sp_gold: false, sp_keeper: false, rogue_boss: towerBoss, btl_bg_id: -1);
        return row != -1;
    }
}
