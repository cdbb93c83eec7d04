using System.Numerics;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// The picture of the place, raised until its ground lies under the enemies' feet. A mirror image continues it below, so that no zoom
/// shows its lower edge.
/// </summary>
public sealed class Backdrop : Component
{
    const float Raise = 160;

    static readonly Vector2 Size = new(2400, 1350);

    readonly RawImage _mirror;

    public Backdrop(UiRect space)
    {
        Picture = space.Box("bg").Sized(Size.X, Size.Y).At(0, Raise).Object.Add<RawImage>();
        _mirror = space.Box("mirror").Sized(Size.X, Size.Y).At(0, Raise - Size.Y).Object.Add<RawImage>();
        _mirror.Object.Scale = new(1, -1);
    }

    /// <summary>The mirror image follows its texture and colour.</summary>
    public RawImage Picture { get; }

    protected override void LateStep() => (_mirror.Texture, _mirror.Color) = (Picture.Texture, Picture.Color);
}
