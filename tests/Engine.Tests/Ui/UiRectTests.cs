/*
 * Checks how a rect gets its size and place from anchors, pivot, offsets and parent, and how a
 * canvas is fitted to a camera. Expected values are worked out by hand from the parent's rect,
 * whose lower left corner is the origin for the boxes made by Box.
 */
using System.Numerics;

namespace Engine2D.Tests.Ui;

public class UiRectTests : UiTest
{
    [Fact]
    public void Size_and_place_follow_the_parent()
    {
        var panel = Box(Canvas, "panel", 100, 50, 400, 200);
        var label = panel.Add("label");
        label.Rect.Pivot = new Vector2(1, 0.5f);
        label.Rect.AnchorMin = new Vector2(0.25f, 0.5f);
        label.Rect.AnchorMax = new Vector2(0.75f, 1);
        label.Rect.SizeDelta = new Vector2(-20, 10);
        label.Rect.AnchoredPosition = new Vector2(-5, 3);
        // The anchors span 200 x 100 of the panel, and SizeDelta is added to that: 200 - 20 and
        // 100 + 10.
        Assert.Equal(new Vector2(180, 110), label.Rect.Size);
        // 100 + 400 x 0.75 - 5 and 50 + 200 x 0.75 + 3
        Assert.Equal(new Vector3(395, 203, 0), label.WorldPosition);

        panel.Rect.Size = new Vector2(800, 200);
        // Only the anchored span grows, to 400; the -20 stays as it is.
        Assert.Equal(new Vector2(380, 110), label.Rect.Size);
        Assert.Equal(695, label.WorldPosition.X);
    }

    [Fact]
    public void Filling_the_parent_leaves_the_margins()
    {
        var panel = Box(Canvas, "panel", 0, 0, 400, 200);
        var inside = panel.Add("inside");
        inside.Rect.Fill(left: 10, bottom: 20, right: 30, top: 40);
        // The margins are taken off both sides: 400 - 10 - 30 = 360 and 200 - 20 - 40 = 140.
        Assert.Equal(new Rect(10, 20, 360, 140), inside.Rect.WorldBounds);
    }

    [Fact]
    public void Moving_in_the_world_changes_only_the_anchored_position()
    {
        var panel = Box(Canvas, "panel", 100, 100, 400, 200);
        panel.Scale = new Vector2(2);
        var mark = Box(panel, "mark", 0, 0, 10, 10);
        mark.Rect.AnchorMin = mark.Rect.AnchorMax = Vector2.One;
        mark.WorldPosition = new Vector3(300, 200, 0);
        // At scale 2 the panel's upper right corner, the anchor, is at (900, 500). The way from
        // there, (-600, -300), is halved into the panel's own units.
        Assert.Equal(new Vector2(-300, -150), mark.Rect.AnchoredPosition);
        Assert.Equal(new Vector2(10), mark.Rect.Size);
        Assert.Equal(new Vector3(300, 200, 0), mark.WorldPosition);
    }

    [Fact]
    public void A_camera_canvas_fills_the_view_wherever_the_camera_is()
    {
        var camera = SceneObject.Make(null, "camera", o => o.Add<Camera>()).Get<Camera>()!;
        var menu = SceneObject.Make(null, "menu", o => o.Add(new Canvas { Kind = CanvasKind.Camera, Camera = camera }));
        var button = Button(menu, "button", 960, 540, 100, 100);
        camera.Object.Position = new Vector3(12, -7, -10);
        camera.Size = 2.7f;
        Tap(970, 550);
        Assert.Same(button, Engine.Ui.Pointer.Selected);
        Assert.Equal(camera.View.Center.X, button.Object.WorldPosition.X, 1e-4);
        // The camera's view is 2 x 2.7 = 5.4 high and the canvas 1080, so one canvas unit is 0.005
        // in the world.
        Assert.Equal(0.005f, button.Object.WorldPlace.Matrix.M11, 1e-6);
    }
}
