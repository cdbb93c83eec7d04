using System.Numerics;

namespace Fernway.Ui;

/// <param name="ShowDistance">How much lower the open tab stands than the closed ones; negative for higher.</param>
public sealed record ButtonTabSetting(float ShowTime = 0.2f, float HideTime = 0.2f, float ShowDistance = 33.3f);

/// <summary>Opens a page at once when pressed, and stays open until another tab is.</summary>
public sealed class ButtonTabAnimation : ButtonGroupAnimation
{
    /// <summary>A page is built anew for each tab; two fingers must not ask for two pages at a time.</summary>
    const int SKIP_FRAME = 3;

    Vector2 m_push_pos;

    public ButtonTabSetting AnimData { get; init; } = new();

    /// <summary>What the tab looks like while it is open, and while it is not.</summary>
    public Sprite? OpenSprite { get; init; }
    public Sprite? ClosedSprite { get; init; }

    protected override float PushTime => AnimData.ShowTime;
    protected override float PullTime => AnimData.HideTime;

    public override void ButtonProc() => Press(silent: false);

    /// <summary>Opens the tab from code.</summary>
    public void ButtonProcPlaySECancel() => Press(silent: true);

    protected override void Started()
    {
        m_push_pos = Object.Rect.AnchoredPosition;
        base.Started();
    }

    protected override void Show(float pushed)
    {
        Object.Rect.AnchoredPosition = m_push_pos + new Vector2(0, AnimData.ShowDistance * (1 - pushed));
        Get<Image>()!.Sprite = IsPushed ? OpenSprite : ClosedSprite;
    }

    void Press(bool silent)
    {
        if (SelfEvent == null || IsPushing || !UIManager.Instance.MayChangeTab(SKIP_FRAME))
            return;
        if (!silent)
            PlaySE();
        Push();
        SelfEvent();
    }
}
