using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Scenario;

/// <summary>How the commands of the story read what they need, and wait.</summary>
static class StoryOperands
{
    /// <summary>A chip of the map, as the place where a character stands on it.</summary>
    public static Vector2 ReadPlace(this EventSlot slot) => Util_Game.ConvertGridToMapCoordinate(slot.ReadShort(), slot.ReadShort());

    public static ePlayDir ReadDirection(this EventSlot slot) => (ePlayDir)slot.ReadShort();

    /// <summary>The facing that a walker keeps, for the commands that have one; null, also for -1, faces the way of the walk.</summary>
    public static ePlayDir? ReadFacing(this EventSlot slot, bool given) => given && slot.ReadDirection() is var way and >= 0 ? way : null;

    public static Vector2 ReadShift(this EventSlot slot) =>
        new Vector2(slot.GetReadEvent_FloatToShort(), slot.GetReadEvent_FloatToShort()) * Util_Game.MAP_CHIP_SIZE_UNIT;

    /// <summary>A text with the names of the party in it.</summary>
    public static string ReadWords(this EventSlot slot) => Util_Game.ConvertCharacterName(slot.ReadEvent_String());

    public static string[] ReadWords(this EventSlot slot, int count)
    {
        var texts = new string[Math.Max(0, count)];
        for (var i = 0; i < texts.Length; i++)
            texts[i] = slot.ReadWords();
        return texts;
    }

    /// <summary>Numbers up to a -1.</summary>
    public static List<int> ReadList(this EventSlot slot)
    {
        var list = new List<int>();
        for (int number; (number = slot.ReadShort()) != -1;)
            list.Add(number);
        return list;
    }

    public static int[] ReadCounted(this EventSlot slot)
    {
        var list = new int[Math.Max(0, (int)slot.ReadShort())];
        for (var i = 0; i < list.Length; i++)
            list[i] = slot.ReadShort();
        return list;
    }

    /// <summary>The command comes again in the next frame as long as something holds; then the script goes on at once.</summary>
    public static bool WaitWhile(this EventSlot slot, bool holds)
    {
        if (holds)
            slot.ReverseNowEvent();
        return holds;
    }

    /// <summary>The command has no map or person to act on: the script goes on at once behind its operands.</summary>
    public static bool PassOver(this EventSlot slot, EventNames command)
    {
        slot.SkipOperands(command);
        return false;
    }

    public static void JumpIf(this EventSlot slot, bool holds, int block)
    {
        if (holds)
            slot.Jump(block);
    }
}
