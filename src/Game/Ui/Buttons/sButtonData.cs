namespace Fernway.Ui;

/// <summary>
/// The presses that no screen has read yet: one of each kind, of which the last counts. Pressed buttons write here, and the screens
/// read in their own step.
/// </summary>
public record struct sButtonData()
{
    /// <summary>Of the button that wrote last, whatever its kind.</summary>
    public int GroupIndex = -1;

    public bool InputYesNo;
    public bool InputResultYesNo;

    public bool InputSelect;
    public int SelectIndex = -1;

    public bool InputUnique;
    public eButtonUniqueType UniqueType = eButtonUniqueType.None;
}
