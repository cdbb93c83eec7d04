namespace Fernway.Menus;

/// <summary>A screen that has been opened: its canvas, and one frame of its input.</summary>
public readonly record struct HostedScreen(SceneObject Canvas, Action Step);

/// <summary>Shows as a page a screen that the field or the title can open too, such as the save slots.</summary>
/// <param name="open">Makes and opens the screen with the canvas order given.</param>
public sealed class HostPage(int id, Func<int, HostedScreen> open) : MenuPage
{
    HostedScreen _hosted;

    public override int Id => id;

    public override void Step() => _hosted.Step();

    protected override UiRect MakeScreen(int order) => (_hosted = open(order)).Canvas.Rect;
}
