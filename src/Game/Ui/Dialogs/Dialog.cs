using System.Collections;
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>Something that comes over the screen with a short fade, wants an answer, and goes again. Built with its first use.</summary>
public abstract class Dialog : Component
{
    Routine? _fade;
    double _inputFrom;
    WindowCover? _cover;

    protected CanvasGroup Group { get; private set; } = null!;

    /// <summary>From the opening until the answer.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>From the opening until it has faded out.</summary>
    public bool IsSeen => Group.Object.Active;

    protected abstract int Order { get; }

    /// <summary>Whether the screen behind is out of play while the dialog is open.</summary>
    protected virtual bool Covers => true;

    protected abstract void Build(UiRect screen);

    protected override void Created()
    {
        Build(Kit.Screen(Object, GetType().Name, Order, screen =>
        {
            Group = screen.Object.Get<CanvasGroup>()!;
            screen.Object.Active = false;
            _cover = Covers ? screen.Cover().Object.Get<WindowCover>() : null;
        }));
    }

    /// <param name="wait">Answers count so long after the fade.</param>
    protected void Open(float fade, float wait)
    {
        IsOpen = true;
        Group.Object.Active = true;
        // Whoever still runs does not choose an answer by it.
        GamePadManager.InstanceOrNull?.Keys.EndRepeats();
        Engine.Current.Ui.Pointer.ForgetTargets();
        SetInPlay(true);
        _inputFrom = Engine.Current.Time.Now + fade + wait;
        StartFade(1, fade);
    }

    /// <summary>Nobody waits for the answer any more: the dialog is gone at once.</summary>
    public void Dismiss()
    {
        if (IsSeen)
            Close(0);
    }

    protected void Close(float fade)
    {
        IsOpen = false;
        SetInPlay(false);
        StartFade(0, fade);
    }

    /// <summary>No answer counts before so many seconds have passed.</summary>
    protected void WaitBeforeInput(float seconds) => _inputFrom = Engine.Current.Time.Now + seconds;

    /// <summary>For how many seconds answers have counted; negative before they do.</summary>
    protected double InputTime => Engine.Current.Time.Now - _inputFrom;

    protected bool TakesInput => IsOpen && InputTime >= 0;

    /// <summary>A dialog that fades out takes no more presses and leaves the screen behind it free at once.</summary>
    void SetInPlay(bool inPlay)
    {
        Group.Object.Rect.EndPresses();
        Group.Interactable = inPlay;
        _cover?.Enabled = inPlay;
    }

    void StartFade(float to, float seconds)
    {
        _fade?.Stop();
        _fade = Run(FadeTo(to, seconds));
    }

    IEnumerator FadeTo(float to, float seconds)
    {
        for (var steps = Util.Fade(Group, to, seconds, realTime: false); steps.MoveNext();)
            yield return null;
        Group.Object.Active = to > 0;
    }
}
