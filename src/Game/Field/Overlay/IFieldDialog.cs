namespace Fernway.Field;

/// <summary>A window over the field, such as a shop. While it is open, the party waits.</summary>
public interface IFieldDialog
{
    bool CheckEnable();

    /// <summary>Nothing of the field is seen, and everybody on it stands still.</summary>
    bool CoversField => false;

    /// <summary>One frame of keys and taps; nothing while it is closed.</summary>
    void InputProc();
}
