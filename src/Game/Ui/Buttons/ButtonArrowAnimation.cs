using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>A picture that a <see cref="ButtonArrowAnimation"/> above it moves to and fro.</summary>
public interface IButtonAnimation
{
    /// <summary>While true, the picture is left to an animation of its own.</summary>
    bool CheckNowAnimationProc();
    Image GetImageComponent();
}

/// <summary>Lets a plain picture move with the arrows.</summary>
public sealed class ImageArrowTarget : Component, IButtonAnimation
{
    public bool CheckNowAnimationProc() => false;
    public Image GetImageComponent() => Get<Image>()!;
}

public sealed record ButtonArrowSetting(float MoveDistance = 20, float MoveFrontTime = 0.1f, float MoveBackTime = 0.1f);

/// <summary>
/// Moves the arrows at and below its object out and back in one rhythm, each towards the edge on which its pivot lies. An arrow that is
/// being pressed stands still, and joins in again where it stopped.
/// </summary>
public sealed class ButtonArrowAnimation : Component
{
    sealed class Arrow(IButtonAnimation source, UiRect box, Vector2 way)
    {
        public readonly IButtonAnimation Source = source;
        public readonly UiRect Box = box;
        public readonly Vector2 Home = box.AnchoredPosition, Way = way;
        public bool Frozen, FrozeOutward;
        public float Rate;
    }

    readonly List<Arrow> _arrows = [];
    double m_move_time;
    bool m_move_front = true;

    public ButtonArrowSetting AnimData { get; init; } = new();

    protected override void Started()
    {
        var found = new List<IButtonAnimation>();
        Object.Below(found);
        foreach (var source in found)
        {
            var box = source.GetImageComponent().Object.Rect;
            var (x, y) = (box.Pivot.X, box.Pivot.Y);
            _arrows.Add(new Arrow(source, box, y is > 0.4f and < 0.6f ? new Vector2(x < y ? -1 : 1, 0) : new Vector2(0, y < x ? -1 : 1)));
        }
        m_move_time = Engine.Current.Time.Now + AnimData.MoveFrontTime;
    }

    protected override void Step()
    {
        var (now, outward) = (Engine.Current.Time.Now, m_move_front);
        var left = Util.Remaining(m_move_time, now, outward ? AnimData.MoveFrontTime : AnimData.MoveBackTime);
        if (left == 0)
            (m_move_front, m_move_time) = (!outward, now + (outward ? AnimData.MoveBackTime : AnimData.MoveFrontTime));
        foreach (var arrow in _arrows)
            Move(arrow, outward, outward ? 1 - left : left);
    }

    void Move(Arrow arrow, bool outward, float rate)
    {
        if (arrow.Source.CheckNowAnimationProc())
        {
            if (!arrow.Frozen)
                (arrow.Frozen, arrow.FrozeOutward) = (true, outward);
            return;
        }
        if (arrow.Frozen && (outward != arrow.FrozeOutward || (outward ? rate < arrow.Rate : rate > arrow.Rate)))
            return;
        (arrow.Frozen, arrow.Rate) = (false, rate);
        arrow.Box.AnchoredPosition = arrow.Home + arrow.Way * (rate * AnimData.MoveDistance);
    }
}
