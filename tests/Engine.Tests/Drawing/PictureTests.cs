/*
 * Tests what the engine records for drawing a frame: a list of passes, each with a target, a pixel
 * transform and batches of quads. A test builds an engine with a camera, adds sprites through the
 * helper Add, steps once or more and reads engine.Picture. The expected numbers rest on a screen
 * of 1920 by 1080 with 100 pixels to a world unit. Photographer captures during its Step, and
 * Wanderer keeps moving sprites to disturb the sorting.
 */
using System.Numerics;

namespace Engine2D.Tests.Drawing;

public class PictureTests
{
    static readonly Texture Red = new(10, 10), Blue = new(10, 10);

    [Fact]
    public void Back_to_front_go_layer_then_order_then_depth_then_age()
    {
        using var engine = NewWithCamera();
        // Six separate textures keep neighbours from merging into one batch, so the batches show
        // the drawing order one by one.
        Texture[] expected = [.. Enumerable.Range(0, 6).Select(_ => new Texture(10, 10))];
        // The sprites are added out of order on purpose. Layer outweighs order, so layer 1 with
        // order -9 still comes last; order outweighs depth; a larger z lies further back; and the
        // two at z 1 keep the order in which they were added.
        Add(expected[5], layer: 1, order: -9);
        Add(expected[4], order: 2, z: 9);
        Add(expected[2], z: 1);
        Add(expected[3], z: 1);
        Add(expected[1], z: 2);
        Add(expected[0], layer: -1, order: 9);

        engine.Step(0.1);

        Assert.Equal(expected, engine.Picture.Passes[0].Batches.Select(b => b.Texture));
    }

    [Fact]
    public void Neighbours_of_one_texture_are_one_batch_and_what_is_out_of_view_is_none()
    {
        using var engine = NewWithCamera();
        Add(Red, x: 1);
        Add(Red, x: 2);
        // The right edge of the view is at 960 / 100 = 9.6, so this one is outside. It was added
        // between red ones, so if it were drawn it would split their batch.
        Add(Blue, x: 9.7f);
        Add(Red, x: 3);
        engine.Step(0.1);
        Assert.Equal(3, Assert.Single(engine.Picture.Passes[0].Batches).Quads);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var engine = NewWithCamera();
        for (var i = 0; i < 500; i++)
            Add(i % 2 == 0 ? Red : Blue, z: i % 7).Object.Add<Wanderer>();
        // Lets buffers grow to their working size before allocations are counted.
        for (var i = 0; i < 50; i++)
            engine.Step(0.01);
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 20; i++)
                engine.Step(0.01);
        }));
    }

    [Fact]
    public void The_camera_stands_on_whole_pixels_and_finds_the_world_under_the_screen()
    {
        using var engine = NewWithCamera();
        var camera = Camera.Main!;
        camera.Object.Position = new Vector3(0.1249f, 2, -10);
        engine.Step(0.1);
        // 0.1249 units are 12.49 pixels, rounded to 12 for drawing, while ToWorld below still
        // answers with the unrounded position.
        Assert.Equal(960 - 12, engine.Picture.Passes[0].ToPixels.M31);
        Assert.Equal(new Vector2(0.1249f, 2), camera.ToWorld(new Vector2(960, 540)));
        // The second argument is the distance in front of the camera: -10 + 3 = -7.
        Assert.Equal(-7, camera.ToWorld(default, 3).Z);
    }

    [Fact]
    public void A_capture_keeps_what_was_there_and_can_be_shown_in_the_same_frame()
    {
        using var engine = NewWithCamera();
        var sprite = Add(Red);
        Texture? captured = null;
        sprite.Object.Add<Photographer>(p => p.Shoot = () =>
        {
            captured = Camera.Main!.Capture(480, 270);
            // Swapped only after the capture, so the capture holds the red texture and the screen
            // shows the capture itself.
            sprite.Sprite = new Sprite(captured);
        });
        engine.Step(0.1);

        // The capture's pass must come before the passes to the screen, whose target is null,
        // because one of those reads the captured texture.
        Assert.Equal([captured, null, null], engine.Picture.Passes.Select(p => p.Target));
        Assert.Equal([Red, captured], engine.Picture.Passes.SelectMany(p => p.Batches).Select(b => b.Texture));
        // 480 pixels for a view 1920 wide is a quarter of the scale: 100 / 4 = 25.
        Assert.Equal(25, engine.Picture.Passes[0].ToPixels.M11);
    }

    [Fact]
    public void What_is_captured_looks_as_it_was_seen()
    {
        using var engine = NewWithCamera();
        Camera.Main!.Post = new Material(Shader.Grey);
        Texture? captured = null;
        Add(Red).Object.Add<Photographer>(p => p.Shoot = () => captured = Camera.Main!.Capture(480, 270));
        engine.Step(0.1);
        Assert.Same(Camera.Main.Post, engine.Picture.Passes.Single(pass => pass.Target == captured).Batches.Single().Material);
    }

    [Fact]
    public void A_smaller_or_changed_image_takes_a_detour()
    {
        using var engine = NewWithCamera();
        Add(Red);
        // Differs from the screen size, so the world goes into a texture first and a second pass
        // draws that texture as its one batch.
        Camera.Main!.RenderSize = new Vector2(1024, 576);
        engine.Step(0.1);
        var image = engine.Picture.Passes[0];
        Assert.Equal(new Vector2(1024, 576), image.Size);
        Assert.Same(image.Target, engine.Picture.Passes[1].Batches.Single().Texture);
    }

    sealed class Photographer : Component
    {
        public Action? Shoot;
        protected override void Step() => Shoot!();
    }

    sealed class Wanderer : Component
    {
        /// <summary>
        /// Depth climbs slowly and drops by 3 once it passes 3, for example 6, 3, 3.01, 0.01, so
        /// sprites keep overtaking each other and the order has to be sorted anew.
        /// </summary>
        protected override void Step() => Object.Position += new Vector3(0.001f, 0, Object.Position.Z > 3 ? -3 : 0.01f);
    }

    /// <summary>
    /// Make is not told which engine to use, so the engine has to be created before the camera.
    /// </summary>
    static Engine NewWithCamera()
    {
        var engine = new Engine();
        SceneObject.Make(null, "camera", o => o.Add<Camera>());
        return engine;
    }

    static SpriteRenderer Add(Texture texture, int layer = 0, int order = 0, float z = 0, float x = 0) =>
        SceneObject.Make(null, "sprite", o =>
        {
            o.Position = new Vector3(x, 0, z);
            o.Add<SpriteRenderer>(s => (s.Sprite, s.Layer, s.Order) = (new Sprite(texture), layer, order));
        }).Get<SpriteRenderer>()!;
}
