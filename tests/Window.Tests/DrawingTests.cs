/*
 * Draws squares with the game's shaders on a screen made for the test and compares the colours
 * that come back from the graphics card. A test fills the canvas through Square, which leaves its
 * squares there, and Draw then steps the engine, paints its picture into a render texture and
 * reads one pixel for each of three places. xUnit makes a new instance for each test, so canvas,
 * window and screen are not shared, only the plain textures.
 */
using System.Runtime.InteropServices;
using Engine2D;
using Fernway.Desktop;
using Fernway.Desktop.Drawing;
using Fernway.Effects;
using Raylib_cs;
using Color = Engine2D.Color;
using Material = Engine2D.Material;
using Shader = Engine2D.Shader;
using Texture = Engine2D.Texture;

namespace Fernway.Tests;

/// <summary>What comes out of the graphics card. Each test draws squares side by side and reads the colour of each.</summary>
public sealed partial class DrawingTests : IDisposable
{
    const int Side = 100;

    static readonly Texture White = Plain(255, 255, 255), Green = Plain(0, 255, 0);

    readonly TestScreen _screen = new();
    readonly Engine _engine = new();
    readonly Window _window;
    readonly SceneObject _canvas;

    public DrawingTests()
    {
        // The window library does not see what .NET keeps as its environment.
        SetVariable("DISPLAY", _screen.Name, 1);
        _window = new Window();
        _canvas = SceneObject.Make(null, "canvas", o => o.Add<Canvas>());
    }

    public void Dispose()
    {
        // The window goes before the screen it is shown on.
        _window.Dispose();
        _engine.Dispose();
        _screen.Dispose();
    }

    /// <summary>
    /// With a single pixel, stretching over a square gives the same colour everywhere.
    /// </summary>
    static Texture Plain(byte red, byte green, byte blue) => new(1, 1) { Pixels = { [0] = new Color32(red, green, blue) } };

    RawImage Square(int place, Texture texture, Color? color = null, Material? material = null)
    {
        var square = _canvas.Add("square");
        square.Rect.Pin(0, 0).At(place * Side, 0).Sized(Side, Side);
        return square.Add(new RawImage { Texture = texture, Color = color ?? Color.White, Material = material });
    }

    (int, int, int)[] Draw()
    {
        // Zero seconds: the picture takes in the new squares, but no time passes.
        _engine.Step(0);
        var target = Raylib.LoadRenderTexture(Engine2D.Screen.Width, Engine2D.Screen.Height);
        Raylib.BeginTextureMode(target);
        new PictureDrawer().Draw(_engine.Picture, 0);
        Raylib.EndTextureMode();
        var image = Raylib.LoadImageFromTexture(target.Texture);
        // Reads the middles, x = 50, 150 and 250, far from any edge. A render texture's rows start
        // at the bottom, so y = 50 counts from there.
        return [.. Enumerable.Range(0, 3).Select(i => Raylib.GetImageColor(image, i * Side + Side / 2, Side / 2)).Select(c => ((int)c.R, (int)c.G, (int)c.B))];
    }

    [Fact]
    public void What_one_material_leaves_unset_it_does_not_take_from_another()
    {
        var shader = new Shader("two properties", """
            uniform float red;
            uniform sampler2D other;
            vec4 paint() { return vec4(red, texture(other, uv).g, 0, 1); }
            """);
        // The empty one is drawn between two full ones: values left over from the first would turn
        // it yellow, and the third shows that they are set again.
        var (full, empty) = (new Material(shader), new Material(shader));
        full.Set("red", 1f);
        full.Set("other", Green);
        var black = Plain(0, 0, 0);
        Square(0, black, material: full);
        Square(1, black, material: empty);
        Square(2, black, material: full);
        Assert.Equal([(255, 255, 0), (0, 0, 0), (255, 255, 0)], Draw());
    }

    [Fact]
    public void A_lamp_lights_the_night_around_it_and_the_brightest_things_glow()
    {
        var night = new Material(GameShaders.All[(int)ShaderBinderID.PostDarkness]);
        // The lamp stands in the middle of square 0 and reaches 100 pixels, just to the middle of
        // square 1, which therefore shows the bare night.
        night.Set("_LightPos_1", new System.Numerics.Vector2(Side / 2));
        night.Set("_LightRange_1", (float)Side);
        night.Set("_COUNT_LIGHT_1", 1f);
        var grey = Plain(100, 100, 100);
        Square(0, grey, material: night);
        Square(1, grey, material: night);
        Square(2, White, material: night);
        var colors = Draw();
        Assert.Equal((108, 100, 88), colors[0]);
        // Night leaves 27 of 100 red. White dimmed alike would have about 69, so 150 and more
        // below must come from the glow.
        Assert.Equal((27, 33, 45), colors[1]);
        Assert.InRange(colors[2].Item1, 150, 220);
    }

    [Fact]
    public void A_wipe_covers_nothing_at_one_and_everything_at_zero_whatever_its_mask()
    {
        Texture[] masks = [Plain(0, 0, 0), Plain(128, 128, 128), White];
        var wipes = masks.Select((mask, i) =>
        {
            Square(i, Green);
            var wipe = new Material(Shader.Wipe);
            wipe.Set("_MaskTex", mask);
            wipe.Set("_Color", new Color(1, 0, 0));
            Square(i, White, material: wipe);
            return wipe;
        }).ToArray();
        // The squares stay, and only their materials change between the two drawings.
        Array.ForEach(wipes, wipe => wipe.Set("_Range", 1f));
        Assert.All(Draw(), color => Assert.Equal((0, 255, 0), color));
        Array.ForEach(wipes, wipe => wipe.Set("_Range", 0f));
        Assert.All(Draw(), color => Assert.Equal((255, 0, 0), color));
    }

    [Fact]
    public void Half_transparent_panels_mix_and_grey_keeps_the_brightness()
    {
        Square(0, White);
        Square(0, White, Color.Black.WithAlpha(0.5f));
        Square(1, Green, material: new Material(Shader.Grey));
        // Half of 255 is 127; green weighs 0.587 in brightness, and 255 × 0.587 gives 150. The
        // third place has no square.
        Assert.Equal([(127, 127, 127), (150, 150, 150), (0, 0, 0)], Draw());
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
