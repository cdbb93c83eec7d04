using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Battles that the story begins. What happens within them is told by the battle's own commands.</summary>
sealed class EncounterCommands(EventManager events) : ICommands
{
    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_BATTLE_ENCOUNTER:
                if (Choose(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(slot.ReadUShort(), slot.ReadUShort())))
                    Field?.Btl_StartProc(effSkip: false, effOnly: false);
                return true;
            case EV_BATTLE_SET:
                Choose(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(slot.ReadUShort(), slot.ReadUShort()));
                return false;
            case EV_BATTLE_EFF:
                Field?.Btl_StartProc(effSkip: false, effOnly: true);
                return true;
            case EV_BATTLE_EFF_WAIT:
                slot.WaitWhile(Field?.Btl_CheckEff() == true);
                return true;
            case EV_BATTLE_START:
                Field?.Btl_StartProc(effSkip: true, effOnly: false);
                return false;
            case EV_BATTLE_ROGUE_BOSS:
                SaveDataManager.Instance.WriteAutomaticSave(slot: true, share: true);
                if (Choose(SaveDataManager.Instance.Rogue_GetBossTableIndex(), towerBoss: true))
                    Field?.Btl_StartProc(effSkip: false, effOnly: false);
                return true;
            case EV_BATTLE_ROGUE_BOSS_DEAD:
                CharacterManager.NPC_SetRogueBossDeadAfter();
                return false;
            case EV_BATTLE_WIN_FLAG_ON or EV_BATTLE_WIN_FLAG_OFF:
                events.Btl_SetWinEf(slot.ReadShort(), command == EV_BATTLE_WIN_FLAG_ON);
                return false;
            case EV_BATTLE_WIN_FLAG_ON_LIST or EV_BATTLE_WIN_FLAG_OFF_LIST:
                foreach (var flag in slot.ReadList())
                    events.Btl_SetWinEf(flag, command == EV_BATTLE_WIN_FLAG_ON_LIST);
                return false;
            // A battle that is under way takes these for itself.
            case EV_BATTLE_DATA or EV_BATTLE_CHECK or EV_BATTLE_TARGET_EFF:
                slot.SkipOperands(command);
                return false;
            case EV_BATTLE_WIN or EV_BATTLE_LOSE or EV_BATTLE_WAIT or EV_BATTLE_CENTER_EFF or EV_BATTLE_TALK_WAIT:
                slot.SkipOperands(command);
                return true;
            case EV_BATTLE_NULL:
                return true;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    /// <returns>False when there is no such battle.</returns>
    static bool Choose(int row, bool towerBoss = false)
    {
        UserCacheManager.Instance.SetEncounterTable(row, spGold: false, spKeeper: false, rogueBoss: towerBoss, btlBgId: -1);
        return row != -1;
    }
}
