/*
 * Tests the vertices that canvases produce for images, groups and buttons. Tests place boxes on
 * the canvas inherited from UiTest, and Drawn steps one frame and returns the vertices of that
 * frame, so changes made before the call are included. Four vertices make one piece, and an empty
 * result means that nothing was drawn.
 */
using System.Numerics;

namespace Engine2D.Tests.Ui;

public class CanvasTests : UiTest
{
    Vertex[] Drawn()
    {
        Step();
        return Engine.Picture.Vertices.ToArray();
    }

    [Fact]
    public void Groups_fade_what_is_below_them_together()
    {
        var outer = Box(Canvas, "outer", 0, 0, 100, 100);
        outer.Add(new CanvasGroup { Alpha = 0.5f });
        var inner = Box(outer, "inner", 0, 0, 100, 100);
        inner.Add(new CanvasGroup { Alpha = 0.4f });
        inner.Add<Image>();
        // The alphas multiply down the tree: 255 * 0.5 * 0.4 = 51.
        Assert.Equal(51, Drawn()[0].Color.A);
        outer.Get<CanvasGroup>()!.Alpha = 0;
        Assert.Empty(Drawn());
    }

    /// <summary>
    /// Tiles of 24 fill the inside of 276 by 176: 11.5 becomes 12 columns and 7.33 becomes 7 rows.
    /// With 4 corners and the tiled edges that makes 4 + 38 + 84 = 126 pieces.
    /// </summary>
    [Theory]
    [InlineData(ImageKind.Sliced, 9)]
    [InlineData(ImageKind.SlicedTiled, 4 + 2 * (12 + 7) + 12 * 7)]
    public void A_sliced_image_keeps_its_borders(ImageKind kind, int pieces)
    {
        var box = Box(Canvas, "window", 100, 100, 300, 200);
        var sprite = new Sprite(new Texture(48, 48), borders: new Borders(12));
        box.Add(new Image { Sprite = sprite, Kind = kind });
        var drawn = Drawn();
        Assert.Equal(pieces * 4, drawn.Length);
        // The inner corner lies 12 pixels in, at 100 + 12 on the canvas and 12 / 48 = 0.25 in the
        // texture, so the border is not stretched with the box.
        Assert.Contains(drawn, v => v.Position == new Vector2(112, 112) && v.Uv == new Vector2(0.25f));
        Assert.Contains(drawn, v => v.Position == new Vector2(388, 288) && v.Uv == new Vector2(0.75f));
    }

    [Fact]
    public void A_gauge_is_filled_from_the_left()
    {
        Box(Canvas, "gauge", 10, 10, 200, 20).Add(new Image { Kind = ImageKind.Filled, Filled = 0.25f });
        // A quarter of 200 is 50, so the piece runs from 10 to 60.
        Assert.Equal([10, 60, 60, 10], Drawn().Select(v => v.Position.X));
    }

    [Fact]
    public void Switched_off_it_shows_none_of_the_canvases_in_it()
    {
        var inner = Box(Canvas, "inner", 0, 0, 100, 100);
        inner.Add<Canvas>();
        inner.Add<Image>();
        Assert.NotEmpty(Drawn());
        // Only the outer canvas is switched off; the one nested in it stays enabled but must
        // vanish too.
        Canvas.Get<Canvas>()!.Enabled = false;
        Assert.Empty(Drawn());
    }

    [Fact]
    public void A_button_may_be_out_of_use_from_the_start()
    {
        var box = Box(Canvas, "box", 0, 0, 100, 100);
        box.Add<Image>();
        var button = box.Add(new Button { Interactable = false });
        // A button out of use draws its image at half opacity, even if it was never in use before.
        Assert.Equal(128, Drawn()[0].Color.A);
        button.Interactable = true;
        Assert.Equal(255, Drawn()[0].Color.A);
    }
}
