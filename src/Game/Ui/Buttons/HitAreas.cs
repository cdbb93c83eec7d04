using System.Numerics;

namespace Fernway.Ui;

/// <summary>As a child of a small button, lets taps count that miss it by a margin.</summary>
public sealed class BtnRectBig : TouchArea
{
    public required float Margin { get; init; }

    protected override void Created() => Object.Rect.Fill(-Margin, -Margin, -Margin, -Margin);
}

/// <summary>Beside a button whose picture has empty corners or glows far, lets only taps near its middle count.</summary>
public sealed class BtnFilterRectSmall : Component, IHitFilter
{
    public required Vector2 NewSize { get; init; }

    /// <summary>From the middle of the button to the middle of the area.</summary>
    public Vector2 MarginVec { get; init; }

    public bool Takes(Vector2 worldPoint) =>
        Matrix3x2.Invert(Object.WorldPlace.Matrix, out var back)
        && Rect.Around(Object.Rect.Local.Center + MarginVec, NewSize).Contains(Vector2.Transform(worldPoint, back));
}
