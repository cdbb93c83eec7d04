namespace Fernway.Script;

/// <summary>Several flag references as one condition. No references at all never hold.</summary>
public sealed class FlagChecker(FlagChecker.eCheckType type, int[] flags)
{
    public enum eCheckType { And, Or }

    public bool Check(EventManager events) => flags.Length > 0
        && (type == eCheckType.And ? Array.TrueForAll(flags, events.CheckFlag) : Array.Exists(flags, events.CheckFlag));
}
