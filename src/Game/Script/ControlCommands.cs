/*
 * Carries out the script commands that decide where a slot reads on and when. Run reads a
 * command's operands from the slot in the order they are stored, then acts on the slot or on the
 * EventManager. Its result tells whether the slot is done for this frame: false lets it go on with
 * the next command at once. Waits keep their progress in the slot itself, since the same command
 * is run again in each frame until it lets go.
 */
using static Fernway.Script.EventNames;

namespace Fernway.Script;

/// <summary>The commands that steer the script itself: jumps, calls, waits, flags, other eventers.</summary>
sealed class ControlCommands(EventManager events) : ICommands
{
    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_FINISH:
                events.Finish(slot);
                return true;
            case EV_JUMP:
            {
                // The block is read before the condition is asked, so the slot stands behind both
                // operands even when it doesn't jump.
                var block = slot.ReadByte();
                if (events.CheckFlag(ReadReference(slot)))
                    slot.Jump(block);
                return false;
            }
            case EV_CALL_BLOCK:
            {
                var block = slot.ReadByte();
                if (events.CheckFlag(ReadReference(slot)))
                    slot.Call(block);
                return false;
            }
            case EV_BACK_BLOCK:
                slot.Return();
                return false;
            case EV_CHECK_NUMBER:
                Branch(slot);
                return false;
            case EV_START_EVENT:
                StartOther(slot);
                return false;
            case EV_CHANGE_EVENT:
                // With no other script to go on as, the slot ends here.
                if (StartOther(slot, goesOn: slot) == null)
                    events.Finish(slot);
                // Who changes again goes on in the next frame: so he may ask for something without end by changing into himself.
                (slot.Waits, slot.HasChanged) = (slot.HasChanged, true);
                return slot.Waits;
            // Asked before any operand is read; the slot steps back and tries the same command
            // again next frame.
            case EV_START_SUB_EVENT when events.OtherSubEventRuns(slot):
                slot.ReverseNowEvent();
                return true;
            case EV_START_SUB_EVENT:
                StartOther(slot)?.IsSubEvent = true;
                return false;
            case EV_WAIT:
                return WaitFrames(slot, slot.ReadShort());
            case EV_WAIT_TIME:
                return WaitTime(slot, slot.GetReadEvent_FloatToShort());
            case EV_EF_ON or EV_EF_OFF:
                events.Flags[ReadFlag(slot)] = command == EV_EF_ON;
                return false;
            case EV_EF_ON_RANGE or EV_EF_OFF_RANGE:
            {
                // Both ends belong to the range and are checked before a flag is changed. A first
                // above the last changes nothing.
                var (first, last) = (ReadFlag(slot), ReadFlag(slot));
                for (var flag = first; flag <= last; flag++)
                    events.Flags[flag] = command == EV_EF_ON_RANGE;
                return false;
            }
            case EV_JUMP_LAN_EN:
            {
                var block = slot.ReadByte();
                if (LocaleManager.Language == eLocaleLanguage.EN)
                    slot.Jump(block);
                return true;
            }
            case EV_NULL:
                slot.Waits = true;
                return true;
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    /// <summary>To the block that the last choice's answer picks.</summary>
    void Branch(EventSlot slot)
    {
        var count = slot.ReadShort();
        var picked = -1;
        // Reads on after a match, so that the whole list is consumed. With an answer of 1, blocks
        // 4, 7, 9 give 7; an answer outside the list leaves -1.
        for (var i = 0; i < count; i++)
        {
            var block = slot.ReadByte();
            if (i == events.m_jump_number)
                picked = block;
        }
        slot.Jump(picked);
    }

    EventSlot? StartOther(EventSlot slot, EventSlot? goesOn = null)
    {
        var (file, eventer, flag) = (slot.ReadEvent_String(), slot.ReadEvent_String(), ReadReference(slot));
        return events.StartSetEventer(file == "" ? slot.File : file, eventer, flag, goesOn);
    }

    bool WaitFrames(EventSlot slot, int frames)
    {
        if (events.InOneFrame || frames <= 0)
            return false;
        // Zero means that no wait has begun. A wait of 3 sets 3, then counts 2, 1, 0: three frames
        // held, and the fourth run goes on with the counter ready for the next wait.
        slot.WaitFrames = slot.WaitFrames == 0 ? frames : slot.WaitFrames - 1;
        return slot.WaitFrames > 0 && WaitOn(slot);
    }

    bool WaitTime(EventSlot slot, float seconds)
    {
        var now = Engine.Current.Time.Now;
        // Only the first run sets the end; it is cleared below so that the next wait gets its own.
        slot.WaitUntil ??= now + seconds;
        if (!events.InOneFrame && now < slot.WaitUntil)
            return WaitOn(slot);
        slot.WaitUntil = null;
        return false;
    }

    static bool WaitOn(EventSlot slot)
    {
        slot.ReverseNowEvent();
        return true;
    }

    static int ReadFlag(EventSlot slot) => slot.ReadShort() is var flag && flag is >= 0 and < EventFlags.Count
        ? flag
        : throw new ScriptFault($"there is no flag {flag}");

    /// <summary>
    /// Takes -1279 to 1279, the sign being the wanted state. The cast lets -32768 fail the range
    /// check instead of overflowing in Math.Abs.
    /// </summary>
    static int ReadReference(EventSlot slot) => slot.ReadShort() is var flag && Math.Abs((int)flag) < EventFlags.Count
        ? flag
        : throw new ScriptFault($"there is no flag {flag}");
}
