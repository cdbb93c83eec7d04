namespace Fernway.Ui;

/// <summary>A card that is chosen by pressing it: the guide of the <see cref="ButtonItemListControl"/> above goes there.</summary>
public class ButtonItemList_NonList : ButtonController
{
    /// <summary>Chooses it from code, without a sound.</summary>
    public void RequestStatePush(bool animCancel)
    {
        if (SelfEvent == null)
            return;
        SelfEvent();
        MoveGuide(animCancel);
    }

    protected override void Press()
    {
        base.Press();
        MoveGuide(false);
    }
}

/// <summary>The same for a row of a scrolling list, whose pointer passes a drag on to the scroll view by itself.</summary>
public sealed class ButtonItemList : ButtonItemList_NonList
{
    /// <summary>The entry that the row shows now.</summary>
    public int m_self_p { get; internal set; } = -1;
}
