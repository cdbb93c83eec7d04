/*
 * Moves, turns, shows and animates the leader and the party for scripts. Run first makes sure that
 * there is a leader, then reads the operands and passes them to the character manager; showing and
 * hiding go through the staged scene instead. Starting a walk and waiting for its end are separate
 * commands, so a script can do other things between them.
 */
using Fernway.Field;
using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>What scripts can do with the leader and the followers. Outside the field there are none, and nothing happens.</summary>
sealed class LeaderCommands(StagedScene scene) : ICommands
{
    static CharacterManager Actors => CharacterManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        // Decided before any operand is read, so that PassOver gets the command whole.
        if (Actors.MainPlayer_GetCtrl() is not { } leader)
            return slot.PassOver(command);
        switch (command)
        {
            case EV_PLAYER_MOVE or EV_PLAYER_MOVE_FIX:
                // Arguments are evaluated from left to right, which matches the operand order: the
                // two numbers, then the facing. ReadFacing is told whether this is the FIX form.
                Actors.MainPlayer_GotoMapIndex(slot.ReadShort(), slot.ReadShort(), slot.ReadFacing(command == EV_PLAYER_MOVE_FIX));
                return true;
            case EV_PLAYER_MOVE_DIR or EV_PLAYER_MOVE_DIR_FIX:
                Actors.MainPlayer_GotoDirection(
                    slot.ReadDirection(), slot.ReadShort(), slot.ReadFacing(command == EV_PLAYER_MOVE_DIR_FIX));
                return true;
            case EV_PLAYER_POS_NPC or EV_PLAYER_PARTY_POS_NPC:
                // Both commands have the same operand; only mainOnly decides whether the followers
                // are placed too.
                Actors.Party_SetPositionToNpc(slot.ReadShort(), mainOnly: command == EV_PLAYER_POS_NPC);
                return true;
            case EV_PLAYER_PARTY_CALL:
                // The call does the work and also tells whether it is finished, so it is repeated
                // on each pass until it gives true. This command returns true even on the last
                // pass, unlike the two waits below, which return false once nothing holds them.
                slot.WaitWhile(!Actors.Player_PartyCall(evt: true));
                return true;
            case EV_PLAYER_MOVE_WAIT: return slot.WaitWhile(Actors.MainPlayer_MoveWait());
            case EV_PLAYER_ANIM_WAIT: return slot.WaitWhile(leader.GetAnimController().PlaysOn(slot.ReadShort()));

            case EV_PLAYER_POS: Actors.Player_SetPosition(slot.ReadShort(), slot.ReadShort()); return false;
            case EV_PLAYER_STOP: Actors.Player_Stop(); return false;
            case EV_PLAYER_DIR: Actors.MainPlayer_SetDirection(slot.ReadDirection()); return false;
            case EV_PLAYER_DIR_NPC: Actors.MainPlayer_SetDirectionToNPC(slot.ReadShort()); return false;
            case EV_PLAYER_SHOW or EV_PLAYER_PARTY_SHOW or EV_PLAYER_PARTY_HIDE:
                // EV_PLAYER_SHOW and EV_PLAYER_PARTY_SHOW do the same here: both show the party.
                scene.ShowParty(slot, command != EV_PLAYER_PARTY_HIDE);
                return false;
            case EV_PLAYER_EMO: Actors.MainPlayer_SetEmoXml(slot.ReadShort(), slot.ReadShort()); return false;
            case EV_PLAYER_EMO_END: leader.GetAnimController().Anim_RevertPrevXml(); return false;
            default: throw ScriptFault.Unhandled(command);
        }
    }
}
