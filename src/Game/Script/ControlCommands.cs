namespace Fernway.Script;

/// <summary>The commands that steer the script itself: jumps, calls, waits, flags, other eventers.</summary>
sealed class ControlCommands(EventManager events) : ICommands
{
    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.FINISH:
                events.Finish(slot);
                return true;
            case Command.JUMP:
            {
                var block = slot.ReadByte();
                if (events.CheckFlag(ReadReference(slot)))
                    slot.Jump(block);
                return false;
            }
            case Command.CALL_BLOCK:
            {
                var block = slot.ReadByte();
                if (events.CheckFlag(ReadReference(slot)))
                    slot.Call(block);
                return false;
            }
            case Command.BACK_BLOCK:
                slot.Return();
                return false;
            case Command.CHECK_NUMBER:
                Branch(slot);
                return false;
            case Command.START_EVENT:
                StartOther(slot);
                return false;
            case Command.CHANGE_EVENT:
                ChangeTo(slot);
                return true;
            case Command.START_SUB_EVENT when events.SubEvent != null:
                slot.Repeat();
                return true;
            case Command.START_SUB_EVENT:
                events.SubEvent = StartOther(slot);
                return false;
            case Command.WAIT:
                return WaitFrames(slot, slot.ReadShort());
            case Command.WAIT_TIME:
                return WaitTime(slot, slot.ReadHundredths());
            case Command.EF_ON or Command.EF_OFF:
                events.Flags[ReadFlag(slot)] = command == Command.EF_ON;
                return false;
            case Command.EF_ON_RANGE or Command.EF_OFF_RANGE:
            {
                var (first, last) = (ReadFlag(slot), ReadFlag(slot));
                for (var flag = first; flag <= last; flag++)
                    events.Flags[flag] = command == Command.EF_ON_RANGE;
                return false;
            }
            case Command.JUMP_LAN_EN:
            {
                var block = slot.ReadByte();
                if (LocaleManager.Language == eLocaleLanguage.EN)
                    slot.Jump(block);
                return true;
            }
            case Command.NULL:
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
        for (var i = 0; i < count; i++)
        {
            var block = slot.ReadByte();
            if (i == events.JumpNumber)
                picked = block;
        }
        slot.Jump(picked);
    }

    EventSlot? StartOther(EventSlot slot)
    {
        var (file, eventer, flag) = (slot.ReadText(), slot.ReadText(), ReadReference(slot));
        var started = events.StartSetEventer(file == "" ? slot.File : file, eventer, flag);
        return started == -1 ? null : events.Slots[started];
    }

    void ChangeTo(EventSlot slot)
    {
        var next = StartOther(slot);
        if (events.SubEvent == slot)
            events.SubEvent = next;
        events.Free(slot);
    }

    bool WaitFrames(EventSlot slot, int frames)
    {
        if (events.InOneFrame || frames <= 0)
            return false;
        slot.WaitFrames = slot.WaitFrames == 0 ? frames : slot.WaitFrames - 1;
        return slot.WaitFrames > 0 && WaitOn(slot);
    }

    bool WaitTime(EventSlot slot, float seconds)
    {
        var now = Engine.Current.Time.Now;
        slot.WaitUntil ??= now + seconds;
        if (!events.InOneFrame && now < slot.WaitUntil)
            return WaitOn(slot);
        slot.WaitUntil = null;
        return false;
    }

    static bool WaitOn(EventSlot slot)
    {
        slot.Repeat();
        return true;
    }

    static int ReadFlag(EventSlot slot) => slot.ReadShort() is var flag && flag is >= 0 and < EventFlags.Count
        ? flag
        : throw new ScriptFault($"there is no flag {flag}");

    static int ReadReference(EventSlot slot) => slot.ReadShort() is var flag && Math.Abs((int)flag) < EventFlags.Count
        ? flag
        : throw new ScriptFault($"there is no flag {flag}");
}
