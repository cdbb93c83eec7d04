/*
 * Gives UI tests a fresh engine, helpers to build boxes and buttons, and simulated input. Touch,
 * Release and Tap all advance the engine, so input and time move together: a Tap costs two frames
 * of a sixtieth of a second.
 */
using System.Numerics;

namespace Engine2D.Tests.Ui;

/// <summary>An engine with one screen canvas, and a finger to touch it.</summary>
public abstract class UiTest : IDisposable
{
    const double Frame = 1 / 60.0;

    protected readonly Engine Engine = new();
    protected readonly SceneObject Canvas;

    protected UiTest() => Canvas = SceneObject.Make(null, "canvas", o => o.Add<Canvas>());

    protected SceneObject Box(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var box = parent.Add(name);
        // Pinned to the parent's lower left corner, so x and y are offsets from there and y grows
        // upwards.
        box.Rect.Pin(0, 0).At(x, y).Sized(width, height);
        return box;
    }

    protected Button Button(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var box = Box(parent, name, x, y, width, height);
        box.Add<Image>();
        return box.Add<Button>();
    }

    protected void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
            Engine.Step(Frame);
    }

    protected void Touch(float x, float y) => Engine.Step(Frame, new InputFrame { Mouse = new Vector2(x, y), MouseLeft = true });
    /// <summary>
    /// A frame with the mouse at the same kind of place but without the button down is what ends a
    /// press.
    /// </summary>
    protected void Release(float x, float y) => Engine.Step(Frame, new InputFrame { Mouse = new Vector2(x, y) });

    protected void Tap(float x, float y)
    {
        Touch(x, y);
        Release(x, y);
    }

    public void Dispose()
    {
        Engine.Dispose();
        GC.SuppressFinalize(this);
    }
}
