namespace Fernway.Script;

/// <summary>Commands come in families; each begins at its number and ends where the next one begins.</summary>
public enum CommandFamily
{
    Control = 0, Bgm = 100, Se = 200, Talk = 300, Load = 500, Select = 700, SysMes = 800, Telop = 900, Fade = 1000, Camera = 1100,
    Chara = 1200, Map = 2200, Party = 3000, Battle = 3100, Data = 3500, Player = 4500, Job = 5000, End = 5100,
}

/// <summary>A number that names no command reads nothing and does nothing, so that files of a later version still run.</summary>
static class UnknownCommands
{
    static readonly bool[] Known = [.. Enumerable.Range(0, (int)CommandFamily.End).Select(static id => Enum.IsDefined((EventNames)id))];

    public static bool IsKnown(this EventNames command) => (uint)command < Known.Length && Known[(int)command];

    /// <summary>Such a number ends the slot's frame, except in the families whose commands usually go on at once.</summary>
    public static bool UnknownEndsFrame(this EventNames command) => (CommandFamily)command is not (
        >= CommandFamily.Bgm and < CommandFamily.Talk or >= CommandFamily.Load and < CommandFamily.Select
        or >= CommandFamily.Party and < CommandFamily.Battle or >= CommandFamily.Data and < CommandFamily.Player
        or >= CommandFamily.Job and < CommandFamily.End);
}
