/*
 * Tests that a busy frame, once warmed up, allocates no memory. One scene holds world sprites,
 * keyframe effects and three canvases of different kinds, each with a scrolling list, buttons,
 * labels and masks. Restless components change positions, angles and scales all the time, so that
 * nothing can be skipped as unchanged. Play feeds keys, drags and wheel turns, first to warm up
 * and then again under the allocation counter.
 */
using System.Collections;
using System.Numerics;
using Engine2D.Tests.Ui;

namespace Engine2D.Tests;

public class SteadyFrameTests : UiTest
{
    static readonly Sprite Window = new(new Texture(48, 48), borders: new Borders(12));

    /// <summary>Never rests: moves, turns, grows, and runs a routine.</summary>
    sealed class Restless : Component
    {
        protected override void Started() => Run(Breathe());

        protected override void Step()
        {
            // Steps right and left in turn, so the object moves in each frame without ever
            // drifting away.
            Object.Position += new Vector3(Engine.Current.Time.Frame % 2 == 0 ? 0.5f : -0.5f, 0, 0);
            Object.Angle += 1;
        }

        protected override void LateStep() => Object.Rect.AnchoredPosition += new Vector2(0, MathF.Sin(Object.Angle));

        IEnumerator Breathe()
        {
            while (true)
            {
                // Swings between 0.9 and 1.1, so sizes keep changing within narrow limits.
                Object.Scale = new Vector2(1 + MathF.Sin(Object.Angle) / 10);
                yield return null;
            }
        }
    }

    [Fact]
    public void A_frame_with_everything_in_it_allocates_nothing()
    {
        var camera = SceneObject.Make(null, "camera", o => o.Add<Camera>()).Get<Camera>()!;
        FillWorld();
        FillCanvas(Canvas);
        FillCanvas(SceneObject.Make(null, "menu", o => o.Add(new Canvas { Kind = CanvasKind.Camera, Camera = camera })));
        FillCanvas(SceneObject.Make(null, "balloon", o =>
        {
            o.Scale = new Vector2(0.005f);
            o.Add(new Canvas { Kind = CanvasKind.World, Camera = camera });
            o.Add<Restless>();
        }));

        // The first run lets buffers and caches fill. 300 is a multiple of both input cycles, 30
        // and 50 frames, so the measured run repeats the same input from the same point.
        Play(frames: 300);
        Assert.Equal(0, Allocations.Of(() => Play(frames: 300)));
    }

    /// <summary>Walks with the keys, drags a list up and down, turns the wheel.</summary>
    void Play(int frames)
    {
        // Of each 50 frames the button is held for 40 while the pointer goes down from 150 to 306,
        // inside the window that spans 100 to 400. The wheel turns at frame 45, after the release,
        // so drag and wheel do not overlap.
        for (var i = 0; i < frames; i++)
            Engine.Step(1 / 60.0, new InputFrame
            {
                Keys = i % 30 < 15 ? Keys.Left | Keys.Z : Keys.None,
                Mouse = new Vector2(150, 150 + i % 50 * 4),
                MouseLeft = i % 50 < 40,
                Wheel = i % 50 == 45 ? 1 : 0,
            });
    }

    static void FillWorld()
    {
        // Two keys 20 frames apart with different place and angle, so the part has a movement to
        // play between them.
        KeyframeData.Key[] keys = [new() { Picture = "spark" }, new() { Frame = 20, Picture = "spark", X = 50, Angle = 90 }];
        var effect = new KeyframeData
        {
            Texture = Window.Texture,
            Pictures = { ["spark"] = [0, 0, 48, 48, 24, 24] },
            Animations = [new(20, [new("part", -1, keys)], [new(5, 1, null, null)])],
        };
        // Called by hand, since the data is built here instead of being read from a file; it has
        // to come before the objects share it.
        effect.OnDeserialized();
        for (var i = 0; i < 20; i++)
            SceneObject.Make(null, "one of many", o =>
            {
                // Five columns, but a depth of its own for each object, so the sorting has work to
                // do.
                o.Position = new Vector3(i % 5, 0, i);
                o.Add(new SpriteRenderer { Sprite = Window });
                o.Add(new SpriteAnimRoot { Data = effect });
                o.Add<Restless>();
            });
    }

    void FillCanvas(SceneObject canvas)
    {
        var window = Box(canvas, "window", 100, 100, 300, 300);
        window.Add(new Image { Sprite = Window, Kind = ImageKind.Sliced });
        window.Add<ClipMask>();
        window.Add<CanvasGroup>();
        var content = window.Add("content");
        // The 20 rows of 40 make 800, against a window of 300, which leaves 500 to scroll.
        content.Rect.Pin(0, 1).Sized(300, 800);
        content.Add(new Line { Downwards = true });
        var view = window.Add(new ScrollView { Content = content.Rect });
        for (var i = 0; i < 20; i++)
            Button(content, "row", 0, 0, 300, 40).Object.Add("name").Add(new Label { Text = $"Row <color=red>{i}</color>", Size = 24 });
        var bar = Box(canvas, "bar", 400, 100, 20, 300);
        bar.Add(new ScrollBar { View = view, Handle = bar.Add("handle").Rect });
        Box(canvas, "sign", 500, 500, 100, 50).Add(new Label { Text = "Inn" }).Object.Add<Restless>();
    }
}
