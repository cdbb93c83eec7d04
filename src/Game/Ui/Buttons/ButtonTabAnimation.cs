using System.Numerics;

namespace Fernway.Ui;

/// <param name="ShowDistance">How much lower the open tab stands than the closed ones; negative for higher.</param>
public sealed record ButtonTabSetting(float ShowTime = 0.2f, float HideTime = 0.2f, float ShowDistance = 33.3f);

/// <summary>Opens a page at once when pressed, and stays open, in front of the other tabs, until another one is.</summary>
public sealed class ButtonTabAnimation : ButtonGroupAnimation
{
    /// <summary>A page is built anew for each tab; two fingers must not ask for two pages at a time.</summary>
    const int SKIP_FRAME = 3;
    const float ICON_DEF_SCALE = 2, ICON_EXTEND_SCALE = 3;
    const float TEXT_DEF_POS_Y = 19.02f, TEXT_MOVE_POS_Y = -3.4f;

    Vector2 m_push_pos;
    bool m_time_cancel;

    public ButtonTabSetting AnimData { get; init; } = new();

    /// <summary>What the tab looks like while it is open, and while it is not.</summary>
    public Sprite? OpenSprite { get; init; }
    public Sprite? ClosedSprite { get; init; }

    /// <summary>Grows on the open tab.</summary>
    public UiRect? m_extend_target_icon { get; set; }

    /// <summary>Makes room for the icon on the open tab.</summary>
    public UiRect? m_move_target_text { get; set; }

    protected override float PushTime => m_time_cancel ? 0 : AnimData.ShowTime;
    protected override float PullTime => m_time_cancel ? 0 : AnimData.HideTime;

    /// <summary>On, the tab moves within the press, and any number of tabs may be pressed in a frame.</summary>
    public void SetTimeCancel(bool active) => m_time_cancel = active;

    /// <summary>Opens the tab from code, without its sound.</summary>
    public void ButtonProcPlaySECancel() => Open(silent: true);

    protected override void Press() => Open(silent: false);

    protected override void Started()
    {
        m_push_pos = Object.Rect.AnchoredPosition;
        base.Started();
        if (IsPushed)
            SetAlign();
    }

    protected override void Show(float pushed)
    {
        Object.Rect.AnchoredPosition = m_push_pos + new Vector2(0, AnimData.ShowDistance * (1 - pushed));
        Get<Image>()!.Sprite = IsPushed ? OpenSprite : ClosedSprite;
        m_extend_target_icon?.Object.Scale = new Vector2(float.Lerp(ICON_DEF_SCALE, ICON_EXTEND_SCALE, pushed));
        m_move_target_text?.At(m_move_target_text.AnchoredPosition.X, float.Lerp(TEXT_DEF_POS_Y, TEXT_MOVE_POS_Y, pushed));
    }

    void Open(bool silent)
    {
        if (IsPushing || !m_time_cancel && !UIManager.Instance.MayChangeTab(SKIP_FRAME))
            return;
        if (!silent)
            PlaySE();
        Push();
        SelfEvent?.Invoke();
        SetAlign();
    }

    /// <summary>Lower tabs lie in front of higher ones, and this one in front of all.</summary>
    void SetAlign()
    {
        var tabs = new List<ButtonTabAnimation>();
        Object.Parent?.Below(tabs);
        foreach (var tab in tabs.OrderByDescending(tab => tab.UniqueType))
            tab.Object.BringToFront();
        Object.BringToFront();
    }
}
