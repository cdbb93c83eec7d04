namespace Fernway.Ui;

/// <summary>A scroll bar whose handle can be taken hold of a little way around it, without the list jumping.</summary>
public sealed class ScrollBar_RectBig : ScrollBar
{
    const float GripMargin = 20;

    UiRect _grip = null!;

    protected override void Created()
    {
        _grip = Handle!.Box("target");
        _grip.Object.Add(new BtnRectBig { Margin = GripMargin });
    }

    protected override bool IsOnGrip(Pointer pointer) => _grip.Local.Contains(Canvas.PointOn(_grip.Object, pointer.Position));
}
