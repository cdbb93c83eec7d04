namespace Fernway.Ui;

/// <summary>What a press of a button tells its screen.</summary>
public enum eButtonActionType
{
    /// <summary>Nothing.</summary>
    Default,
    Yes,
    No,
    Select,
    Unique,
    List,
}
