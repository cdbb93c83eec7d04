using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>
/// Stands beside every button of the game and turns its click into something that the screen can ask <see cref="UIManager"/> for.
/// Derived classes show the press in ways of their own.
/// </summary>
public class ButtonController : Component
{
    public eButtonActionType ActionType { get; set; }
    public int GroupIndex { get; set; }
    public int SelectIndex { get; set; }
    public eButtonUniqueType UniqueType { get; set; } = eButtonUniqueType.None;

    /// <summary>The sound of a press, -1 for none.</summary>
    public int SeName { get; set; } = -1;
    public bool SeCancel { get; set; }

    /// <summary>Writes the press down. A button without it does nothing at all.</summary>
    protected Action? SelfEvent { get; private set; }

    public void SetButtonEvent(Action callback) => SelfEvent = callback;

    /// <summary>The press.</summary>
    public virtual void ButtonProc()
    {
        UIManager.ClearSelectedObject();
        if (SelfEvent != null)
            Press();
    }

    public void PlaySE()
    {
        if (!SeCancel)
            AudioManager.Instance.SE_Play(SeName);
    }

    /// <summary>Whether a window has opened over the button.</summary>
    public bool IsCovered => Pointer.IsCovered(Object);

    /// <summary>Breaks off a press that is being shown, and takes back one that no screen has read yet.</summary>
    public virtual void EndPress() => UIManager.InstanceOrNull?.Withdraw(this);

    /// <summary>What a press does to a button that has something to tell.</summary>
    protected virtual void Press()
    {
        SelfEvent?.Invoke();
        PlaySE();
    }

    /// <summary>For a row or card: the frame that marks the chosen one of its list comes here.</summary>
    protected void MoveGuide(bool atOnce) => Object.Parent?.Above<ButtonItemListControl>()?.RequestMove(Object, atOnce);

    /// <summary>A press that is told late counts only as long as the button could be clicked anew.</summary>
    protected bool PressStillCounts => Pointer.CanClick(Object);

    protected override void Hidden() => EndPress();

    protected override void Started()
    {
        UIManager.Instance.EntryButtonEvent(this);
        var button = Get<Button>()!;
        button.Clicked += ButtonProc;
        button.IsBack = UniqueType == eButtonUniqueType.Menu_Back;
    }
}
