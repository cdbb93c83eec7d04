using System.Numerics;

namespace Fernway.Tests;

/// <summary>Plays on an engine without a window: presses, taps, waits. Whatever is held stays held while frames go by.</summary>
public sealed class Player(Engine engine)
{
    public const double FrameTime = 1 / 60.0;

    InputFrame _input;

    public Engine Engine => engine;

    /// <summary>Raised after each frame.</summary>
    public event Action? Stepped;

    /// <summary>The next frames, with what is held now.</summary>
    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            Step(FrameTime, _input);
            (_input.Typed, _input.Text, _input.Wheel) = (Keys.None, null, 0);
        }
    }

    /// <summary>One frame of any length, with input of the caller's making.</summary>
    public void Step(double seconds, in InputFrame input)
    {
        engine.Step(seconds, input);
        Stepped?.Invoke();
    }

    public void Wait(double seconds) => Step((int)Math.Ceiling(seconds / FrameTime));

    /// <summary>Goes on until something is true, and fails when that takes too long.</summary>
    /// <param name="instead">Tells then what there is.</param>
    public void WaitUntil(Func<bool> done, string what, double atMost = 30, Func<string>? instead = null)
    {
        for (var end = engine.Time.Real + atMost; !done(); Step())
            if (engine.Time.Real > end)
                throw new TimeoutException($"After {atMost} seconds there is still no sign that {what}. {instead?.Invoke()}");
    }

    /// <summary>A key down for a frame, then up.</summary>
    public void Press(Keys key)
    {
        Hold(key);
        Step();
        Release(key);
        Step();
    }

    public void Hold(Keys key)
    {
        _input.Keys |= key;
        _input.Typed |= key;
    }

    public void Release(Keys key) => _input.Keys &= ~key;

    public void Type(string text)
    {
        _input.Text = text;
        Step();
    }

    /// <summary>A tap on a pixel of the picture, counted from its lower left corner.</summary>
    public void Tap(Vector2 point)
    {
        FingerDown(point);
        Step();
        FingerUp();
        Step();
    }

    /// <summary>A tap on the middle of something in a canvas.</summary>
    public void Tap(SceneObject target) => Tap(PixelOf(target));

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        FingerDown(from);
        for (var i = 0; i <= frames; i++)
        {
            _input.Mouse = Vector2.Lerp(from, to, (float)i / frames);
            Step();
        }
        FingerUp();
        Step();
    }

    public void FingerDown(Vector2 point) => (_input.Mouse, _input.MouseLeft) = (point, true);
    public void FingerUp() => _input.MouseLeft = false;

    public static Vector2 PixelOf(SceneObject target)
    {
        var middle = target.Rect.WorldBounds.Center;
        return target.Above<Canvas>()?.Root is { Kind: not CanvasKind.Screen, Camera: { } camera } ? camera.ToScreen(middle) : middle;
    }
}
