using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// The hand that points, from the left, at what Circle will press. Without a game pad it stays away until the first key, so who plays
/// with the mouse never sees it.
/// </summary>
public sealed class HandCursor : Component
{
    const float BobWidth = 15;
    const float BobSpeed = 140;

    /// <summary>The part that moves to and fro.</summary>
    public required UiRect Hand { get; init; }

    public UiRect? Target
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    }

    /// <summary>For a screen that opens.</summary>
    public void Restart() => Visible = GamePadManager.Instance.m_hardkey_enable;

    /// <summary>A key was used: from now on every screen opens with its hand.</summary>
    public void Appear() => Visible = GamePadManager.Instance.m_hardkey_enable = true;

    public bool Visible
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    }

    protected override void LateStep()
    {
        Follow();
        var way = (float)(Engine.Current.Time.Now * BobSpeed % (BobWidth * 4));
        Hand.AnchoredPosition = new Vector2(BobWidth - MathF.Abs(way - BobWidth * 2), 0);
    }

    void Follow()
    {
        var target = Target is { Object.ActiveInTree: true, Object.Alive: true } ? Target : null;
        Hand.Object.Active = Visible && target != null && !target.IsCovered();
        if (target == null)
            return;
        Span<Vector2> corners = stackalloc Vector2[4];
        target.WorldCorners(corners);
        Object.WorldPosition = new Vector3((corners[0] + corners[1]) / 2, Object.WorldPosition.Z);
    }
}
