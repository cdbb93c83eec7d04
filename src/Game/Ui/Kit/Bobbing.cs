using System.Numerics;

namespace Fernway.Ui;

/// <summary>Moves a sign up and down by a few pixels, so that it is seen.</summary>
public sealed class Bobbing : Component
{
    const float Way = 10, Speed = 40;

    Vector2 _place;

    protected override void Started() => _place = Object.Rect.AnchoredPosition;

    protected override void LateStep() =>
        Object.Rect.AnchoredPosition = _place + new Vector2(0, Util.PingPong(Engine.Current.Time.Now * Speed, Way) - Way / 2);
}
