namespace Fernway.Script;

/// <summary>For a command whose map, person or battle is not there: it does nothing, but the script has to go on behind it.</summary>
public static class OperandSkipping
{
    public static void SkipOperands(this EventSlot slot, EventNames command)
    {
        var count = 0;
        foreach (var (form, _, _) in OperandsAttribute.Of(command))
            Skip(slot, form, ref count);
    }

    static void Skip(EventSlot slot, char form, ref int count)
    {
        switch (form)
        {
            case 'k': slot.ReadByte(); break;
            case 'i': slot.ReadInt(); break;
            case 'n': count = slot.ReadShort(); break;
            case 'T': SkipList(slot, count, 't'); break;
            case 'S': SkipList(slot, slot.ReadShort(), 's'); break;
            case 'P': SkipList(slot, slot.ReadShort(), 't'); break;
            case 'K': SkipList(slot, slot.ReadShort(), 'k'); break;
            case 'L': while (slot.ReadShort() != -1) { } break;
            default: slot.ReadShort(); break;
        }
    }

    static void SkipList(EventSlot slot, int count, char form)
    {
        for (var i = 0; i < count; i++)
            Skip(slot, form, ref count);
    }
}
