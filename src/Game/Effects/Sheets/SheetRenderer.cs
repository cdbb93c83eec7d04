namespace Fernway.Effects;

/// <summary>Shows the sprite sheet that plays on its object, where the object stands in the world.</summary>
public sealed class SheetRenderer : Renderer
{
    XmlAnim_Ctrl _sheet = null!;

    protected override void Created() => _sheet = Object.GetOrAdd<XmlAnim_Ctrl>();
    protected override void Draw(Painter painter) => _sheet.Draw(painter, Object.WorldPlace.Matrix, null, Color.White);
}
