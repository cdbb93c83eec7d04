using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// The hand that points at what Circle will press. Without a game pad it stays away until the first key, so a player with a mouse never
/// sees it. <see cref="HandPlacement"/> keeps it off the other buttons and the edge of the screen.
/// </summary>
public sealed class HandCursor : Component
{
    const int CURSOR_FADE_COUNT = 7;

    readonly HandPlacement _placement = new();
    int m_fad_count;

    /// <summary>The part that moves to and fro.</summary>
    public required UiRect Hand { get; init; }

    public BtnConnector.eCursorAnim Swing { get; set; } = BtnConnector.eCursorAnim.Pingpong_X;

    /// <summary>Moves the hand from where it would point.</summary>
    public Vector2 Offset { get; set; }

    public UiRect? Target
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Follow();
        }
    }

    public bool Visible
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    }

    /// <summary>For a screen that opens.</summary>
    public void Restart(bool fadeIn = false)
    {
        Visible = GamePadManager.Instance.m_hardkey_enable;
        m_fad_count = Visible && fadeIn ? CURSOR_FADE_COUNT : 0;
        SetCursorAlpha(m_fad_count > 0 ? 0 : 1);
    }

    /// <summary>A key was used: from now on every screen opens with its hand.</summary>
    public void Appear() => Visible = GamePadManager.Instance.m_hardkey_enable = true;

    protected override void LateStep()
    {
        Follow();
        Hand.AnchoredPosition = new Vector2(Swing == BtnConnector.eCursorAnim.None ? 0 : UtilUIAnim.Swing, 0);
        if (m_fad_count > 0)
            SetCursorAlpha(1f / m_fad_count--);
    }

    void SetCursorAlpha(float alpha) => Hand.Object.Get<Image>()!.Color = Color.White.WithAlpha(alpha);

    /// <summary>The wheel may have moved the target out of its scroll view.</summary>
    static bool IsInView(UiRect target) =>
        target.Object.Parent?.Above<ClipMask>() is not { Live: true } view || view.Object.Rect.Contains(target.WorldBounds.Center);

    void Follow()
    {
        if (Visible && Target is { Object: { ActiveInTree: true, Alive: true } } target && IsInView(target) && !target.IsCovered())
        {
            Hand.Object.Active = true;
            _placement.Place(Object, Hand.Size, target, Offset, fromAbove: Swing == BtnConnector.eCursorAnim.Pingpong_Y);
        }
        else
            Hand.Object.Active = false;
    }
}
