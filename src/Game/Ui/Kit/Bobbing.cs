using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>Moves a sign up and down by a few pixels, so that it is seen.</summary>
public sealed class Bobbing : Component
{
    const float Way = 10, Speed = 40;

    Vector2 _place;

    /// <summary>-1 moves against the signs that have 1.</summary>
    public int Direction { get; init; } = 1;

    protected override void Started() => _place = Object.Rect.AnchoredPosition;

    protected override void LateStep() =>
        Object.Rect.AnchoredPosition = _place + new Vector2(0, Direction * (Util.PingPong(Engine.Current.Time.Now * Speed, Way) - Way / 2));
}
