using System.Numerics;

namespace Fernway.Effects;

/// <summary>
/// Shows the sprite sheet that plays on its object in a canvas, around the pivot of its rectangle. The scale says how large.
/// </summary>
public sealed class SheetImage : Graphic
{
    XmlAnim_Ctrl _sheet = null!;

    protected override void Created() => _sheet = Object.GetOrAdd<XmlAnim_Ctrl>();

    protected override void Draw(Painter painter, Color tint) =>
        _sheet.Draw(painter, Matrix3x2.CreateScale(SpriteRenderer.PixelsPerUnit) * Object.WorldPlace.Matrix, Material, Color * tint);
}
