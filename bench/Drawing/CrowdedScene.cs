/*
 * Fills the scene with a fixed, repeatable load for drawing measurements. Build makes the disc
 * textures first, because the sprites and the canvas images share them, then the camera, the
 * moving sprites and the canvas. Afterwards Drift shifts each sprite a little in every step, so
 * the picture keeps changing.
 */
using System.Numerics;

namespace Fernway.Bench.Drawing;

/// <summary>What the budget is about: 5,000 moving sprites from eight textures in three layers, 200 images and 50 texts.</summary>
static class CrowdedScene
{
    const int Sprites = 5000, Textures = 8, Layers = 3, Images = 200, Texts = 50;

    public static void Build()
    {
        // Red rises and blue falls by 30 a texture: number 7 gets (210, 160, 45). An index above 8
        // would wrap round in the byte cast.
        var sprites = Enumerable.Range(0, Textures).Select(i => new Sprite(Disc(new Color32((byte)(i * 30), 160, (byte)(255 - i * 30))))).ToArray();
        SceneObject.Make(null, "camera", o => o.Add<Camera>());
        for (var i = 0; i < Sprites; i++)
        {
            // A for variable is shared by all rounds, so the lambda captures a copy of its own.
            var number = i;
            SceneObject.Make(null, "sprite", o =>
            {
                // A hundred sprites a row: number 4999 lands at x = 8.82, y = 4.8.
                o.Position = new Vector3(number % 100 * 0.18f - 9, number / 100 * 0.2f - 5, 0);
                o.Add<SpriteRenderer>(s => (s.Sprite, s.Layer) = (sprites[number % Textures], number % Layers));
                o.Add<Drift>();
            });
        }
        SceneObject.Make(null, "canvas", canvas =>
        {
            canvas.Add<Canvas>();
            for (var i = 0; i < Images; i++)
                Place(canvas, i % 20 * 96, i / 20 * 108, 80, 30).Add<Image>(image => image.Sprite = sprites[0]);
            for (var i = 0; i < Texts; i++)
            {
                var number = i;
                Place(canvas, i % 5 * 384, i / 5 * 108, 300, 40).Add<Label>(label => (label.Size, label.Text) = (24, $"No. {number}: 勇者の旅"));
            }
        });
    }

    static SceneObject Place(SceneObject canvas, float x, float y, float width, float height) =>
        canvas.Add("part").Rect.Pin(0, 0).At(x, y).Sized(width, height).Object;

    static Texture Disc(Color32 color)
    {
        const int Side = 32;
        var disc = new Texture(Side, Side);
        for (var i = 0; i < disc.Pixels.Length; i++)
            if (new Vector2(i % Side - 15.5f, i / Side - 15.5f).Length() < 15)
                disc.Pixels[i] = color;
        return disc;
    }

    sealed class Drift : Component
    {
        protected override void Step()
        {
            // The vector is a copy, so it has to be assigned back after the change.
            var place = Object.Position;
            place.X = place.X > 9 ? -9 : place.X + 0.01f;
            Object.Position = place;
        }
    }
}
