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
                if (Choose(slot, ReadBattle(slot)))
                    Fight(slot, effSkip: false);
                return true;
            case EV_BATTLE_SET:
                Choose(slot, ReadBattle(slot));
                return false;
            case EV_BATTLE_EFF:
                slot.Line.Held |= Holding.Picture;
                Field?.Btl_StartProc(effSkip: false, effOnly: true);
                return true;
            case EV_BATTLE_EFF_WAIT:
                slot.WaitWhile(Field?.Btl_CheckEff() == true);
                return true;
            case EV_BATTLE_START:
                Fight(slot, effSkip: true);
                return false;
            case EV_BATTLE_ROGUE_BOSS:
                SaveDataManager.Instance.WriteAutomaticSave(slot: true, share: true);
                if (Choose(slot, SaveDataManager.Instance.Rogue_GetBossTableIndex(), towerBoss: true))
                    Fight(slot, effSkip: false);
                return true;
            case EV_BATTLE_ROGUE_BOSS_DEAD:
                CharacterManager.NPC_SetRogueBossDeadAfter();
                return false;
            case EV_BATTLE_WIN_FLAG_ON or EV_BATTLE_WIN_FLAG_OFF:
                OnVictory(slot, slot.ReadShort(), command == EV_BATTLE_WIN_FLAG_ON);
                return false;
            case EV_BATTLE_WIN_FLAG_ON_LIST or EV_BATTLE_WIN_FLAG_OFF_LIST:
                foreach (var flag in slot.ReadList())
                    OnVictory(slot, flag, command == EV_BATTLE_WIN_FLAG_ON_LIST);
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

    static int ReadBattle(EventSlot slot) => LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(slot.ReadUShort(), slot.ReadUShort());

    /// <returns>False when there is no such battle.</returns>
    static bool Choose(EventSlot slot, int row, bool towerBoss = false)
    {
        if (row != -1)
            slot.Line.Battles.Add((slot, (row, towerBoss)));
        return row != -1;
    }

    /// <summary>What a script says before its battle waits for that one. Within a battle it is meant for the one that is fought.</summary>
    void OnVictory(EventSlot slot, int flag, bool on)
    {
        if (Field != null)
            slot.Line.Victories.Add((slot, (flag, on)));
        else
            events.Btl_SetWinEf(flag, on);
    }

    /// <summary>Its battle ends a script, and its line holds nothing any more: afterwards the map begins anew, and the story goes on there.</summary>
    void Fight(EventSlot slot, bool effSkip)
    {
        if (Field is not { } field)
            return;
        if (ScriptLine.Take(slot.Line.Battles, slot) is not [.., var (row, towerBoss)])
            throw new ScriptFault("it has chosen no battle");
        UserCacheManager.Instance.SetEncounterTable(row, spGold: false, spKeeper: false, rogueBoss: towerBoss, btlBgId: -1);
        foreach (var (flag, on) in ScriptLine.Take(slot.Line.Victories, slot))
            events.Btl_SetWinEf(flag, on);
        field.Btl_StartProc(effSkip, effOnly: false);
        slot.Line.Held = Holding.None;
        events.Finish(slot);
    }
}
