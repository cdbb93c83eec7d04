namespace Fernway.Script;

/// <summary>Several flag references as one condition. No references at all never hold.</summary>
public sealed record FlagChecker(FlagChecker.eCheckType m_check_type, int[] m_flags)
{
    public enum eCheckType { And, Or }

    public bool Check(EventManager events) => m_flags.Length > 0
        && (m_check_type == eCheckType.And ? Array.TrueForAll(m_flags, events.CheckFlag) : Array.Exists(m_flags, events.CheckFlag));
}
