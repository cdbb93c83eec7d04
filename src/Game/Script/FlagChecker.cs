namespace Fernway.Script;

/// <summary>Several flag references as one condition. No references at all never hold.</summary>
public sealed record FlagChecker(FlagChecker.eCheckType m_check_type, int[] m_flags)
{
    public enum eCheckType { And, Or }

    public bool Check(EventManager events)
    {
        // Asked for everything on a map in each frame.
        var wanted = m_check_type == eCheckType.Or;
        foreach (var reference in m_flags)
            if (events.CheckFlag(reference) == wanted)
                return wanted;
        return !wanted && m_flags.Length > 0;
    }
}
