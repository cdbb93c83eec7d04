/*
 * Carries out the script commands for people and staged scenes by passing them to CharacterManager
 * and StagedScene. Run takes those that hold the script up, and leaves the rest to RunAtOnce,
 * after which it returns false and the script goes on in the same frame. The operands are read
 * from the slot in the order in which the script holds them. What a wait must remember from one
 * run to the next lies in slot.Memory, a single place shared by the creation of people and the
 * wait for walkers.
 */
using System.Collections;
using Fernway.Effects;
using Fernway.Field;
using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>What scripts can do with the people of a map, and the scenes that they stage there.</summary>
sealed class CharacterCommands(StagedScene scene) : ICommands
{
    /// <summary>Kinds of target that a person can be turned to.</summary>
    const int ToLeader = 0, ToPerson = 1;

    static CharacterManager Actors => CharacterManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_C_EVENT_INIT: scene.Begin(slot); return true;
            case EV_C_EVENT_INIT_WAIT: return slot.WaitWhile(scene.Changes || Actors.NPC_DeletedUntilWait());
            // Has to stand before the cases below, which would otherwise act on a scene that isn't
            // this script's own. EV_C_EVENT_END_NOW from the scene's own script passes this guard
            // by and reaches RunAtOnce.
            case EV_C_EVENT_START or EV_C_EVENT_AFTER or EV_C_EVENT_END or EV_C_EVENT_END_NOW when scene.IsForeign(slot): return true;
            case EV_C_EVENT_START: scene.Raise(); return true;
            case EV_C_EVENT_START_WAIT or EV_C_EVENT_END_WAIT: return slot.WaitWhile(scene.Changes);
            case EV_C_EVENT_AFTER: scene.Lower(slot.Line); return true;
            case EV_C_EVENT_AFTER_WAIT: return slot.WaitWhile(scene.Changes || scene.PartyIsDressing);
            case EV_C_EVENT_END: scene.End(slot.Line); return true;

            case EV_C_MOVE or EV_C_MOVE_FIX:
                // Arguments are evaluated from left to right, and each read moves on in the
                // script, so their order here is the order of the operands.
                Actors.Npc_SetMoveToPosition(
                    slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadFacing(command == EV_C_MOVE_FIX));
                return true;
            case EV_C_MOVE_DIR or EV_C_MOVE_DIR_FIX:
                Actors.Npc_SetMoveToDirection(
                    slot.ReadShort(), slot.ReadDirection(), slot.ReadShort(), slot.ReadFacing(command == EV_C_MOVE_DIR_FIX));
                return true;
            case EV_C_MOVE_WAIT: return slot.WaitWhile(StillWalks(slot, slot.ReadShort()));
            // Every run of this command takes the creation one step further and waits while there
            // are more. If Memory holds no creation, the wait is over at once.
            case EV_C_CREATE_WAIT: return slot.WaitWhile(slot.Memory is IEnumerator creation && creation.MoveNext());
            case EV_C_ANIM_WAIT:
                // Effects count no passes: one would hold the script for good.
                var (graphic, passes) = (Actors.NPC_GetAnimCtrl(slot.ReadShort()), slot.ReadShort());
                // Anything but a Chara_Xml, also a missing graphic, ends the wait at once. The
                // number of passes has been read by then in either case, so the script stays in
                // step.
                return slot.WaitWhile(graphic is Chara_Xml sheet && sheet.PlaysOn(passes));
            default:
                RunAtOnce(slot, command);
                return false;
        }
    }

    /// <summary>The commands after which the script goes on in the same frame.</summary>
    void RunAtOnce(EventSlot slot, EventNames command)
    {
        // A command that must wait doesn't belong here, because Run returns false whatever happens
        // in this switch.
        switch (command)
        {
            case EV_C_INPUT_ENABLE: scene.AllowInput(slot); break;
            case EV_C_INPUT_DISABLE: StagedScene.StopInput(slot); break;
            case EV_C_INPUT_DISABLE_KEEP: StagedScene.KeepInput(slot); break;
            case EV_C_EVENT_END_NOW: scene.EndNow(slot.Line); break;
            case EV_C_TRACK_PLAYER: StagedScene.Chara_ChangeTrackingTarget_Player(); break;
            case EV_C_TRACK_MAIN_NPC: StagedScene.Chara_ChangeTrackingTarget_NPC(StagedScene.CHARA_MAIN_NPC_ID); break;
            case EV_C_TRACK_NPC: StagedScene.Chara_ChangeTrackingTarget_NPC(slot.ReadShort()); break;

            // Whom a scene puts up or takes away is as before when it ends.
            case EV_C_SHOW or EV_C_HIDE: Actors.NPC_SetActive(slot.ReadShort(), command == EV_C_SHOW, ScriptLine.IsInScene(slot)); break;
            case EV_C_SHOW_LIST or EV_C_HIDE_LIST:
                foreach (var id in slot.ReadList())
                    Actors.NPC_SetActive(id, command == EV_C_SHOW_LIST, ScriptLine.IsInScene(slot));
                break;
            case EV_C_IMAGE_ON or EV_C_IMAGE_OFF:
                Actors.Npc_SetImageActive(slot.ReadShort(), command == EV_C_IMAGE_ON);
                break;
            case EV_C_IMAGE_ON_LIST or EV_C_IMAGE_OFF_LIST:
                foreach (var id in slot.ReadList())
                    Actors.Npc_SetImageActive(id, command == EV_C_IMAGE_ON_LIST);
                break;

            case EV_C_POS: Actors.Npc_SetPosition(slot.ReadShort(), slot.ReadShort(), slot.ReadShort()); break;
            case EV_C_POS_NPC: Actors.Npc_SetPositionAtNpcPosition(slot.ReadShort(), slot.ReadShort()); break;
            case EV_C_DIR: Actors.Npc_SetDirection(slot.ReadShort(), slot.ReadDirection()); break;
            // The last operand is the id of the person to look at; turning to the leader needs
            // none, and passes -1 in its place.
            case EV_C_DIR_NPC: Actors.Npc_SetDirectionToChara(slot.ReadShort(), ToPerson, slot.ReadShort()); break;
            case EV_C_DIR_PLAYER: Actors.Npc_SetDirectionToChara(slot.ReadShort(), ToLeader, -1); break;
            case EV_C_STOP: Actors.NPC_Stop(slot.ReadShort()); break;
            // Npc_SetAutoCancel asks whether to cancel, so the sense is turned round:
            // EV_C_AUTO_OFF passes true.
            case EV_C_AUTO_ON or EV_C_AUTO_OFF: Actors.Npc_SetAutoCancel(slot.ReadShort(), command == EV_C_AUTO_OFF); break;
            case EV_C_COLL_ON or EV_C_COLL_OFF: Actors.Npc_SetCollProc(slot.ReadShort(), command == EV_C_COLL_ON, ScriptLine.IsInScene(slot)); break;
            case EV_C_SPEED: Actors.NPC_SetMoveSpeed(slot.ReadShort(), slot.GetReadEvent_FloatToShort()); break;
            case EV_C_ANIM_SPEED: Actors.Npc_SetAnimSpeed(slot.ReadShort(), slot.GetReadEvent_FloatToShort()); break;
            case EV_C_SHIFT: Actors.Npc_ShiftSprite(slot.ReadShort(), slot.ReadShift()); break;
            case EV_C_EMO: Actors.NPC_SetEmoXml(slot.ReadShort(), slot.ReadShort(), slot.ReadShort()); break;
            case EV_C_EMO_END: (Actors.NPC_GetAnimCtrl(slot.ReadShort()) as Chara_Xml)?.Anim_RevertPrevXml(); break;
            case EV_C_CREATE:
                // Kept in Memory for EV_C_CREATE_WAIT to step through. That wait has to come
                // before any EV_C_MOVE_WAIT of the same script, which would overwrite or clear
                // Memory.
                slot.Memory = Actors.NPC_Create(
                    slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), evtAfterDestroy: true);
                break;
            // A command that neither switch knows ends in a fault rather than being passed over,
            // as its unread operands would be taken for commands.
            default: throw ScriptFault.Unhandled(command);
        }
    }

    /// <summary>
    /// True while the person is on the way and still gets ahead. Someone who is gone, has arrived
    /// or is stuck lets the script go on, so the commands after the wait can't count on the goal
    /// having been reached.
    /// </summary>
    bool StillWalks(EventSlot slot, int id)
    {
        if (Actors.Npc_MoveWait(id) && Actors.NPC_GetCtrl(id) is { } person)
        {
            // The same WalkWait is used from run to run, so that it can tell a lack of progress.
            // Another person, or a new one under the same id, gets a fresh one.
            if (slot.Memory is not WalkWait wait || wait.Person != person)
                slot.Memory = wait = new WalkWait(person);
            if (!wait.IsStuck())
                return true;
        }
        // Cleared so that the next wait, even for the same person, doesn't start with what this
        // one had gathered.
        slot.Memory = null;
        return false;
    }
}
