namespace Fernway.Script;

/// <summary>The story's 1,280 switches: scripts turn them, the whole game asks them, each slot saves them.</summary>
public sealed class EventFlags
{
    public const int EF_LENGTH = 40;
    public const int Count = EF_LENGTH * 32;

    public readonly uint[] m_ef = new uint[EF_LENGTH];

    public bool this[int flag]
    {
        get => (m_ef[flag >> 5] & 1u << flag) != 0;
        set => m_ef[flag >> 5] = value ? m_ef[flag >> 5] | 1u << flag : m_ef[flag >> 5] & ~(1u << flag);
    }
}

public sealed partial class EventManager
{
    public EventFlags Flags { get; } = new();

    /// <summary>A reference makes something conditional: 0 always holds, n wants flag n set, -n wants it clear.</summary>
    public bool CheckFlag(int reference) => reference == 0 || Flags[Math.Abs(reference)] == reference > 0;
}
