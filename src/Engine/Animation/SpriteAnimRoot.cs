using System.Numerics;
using static Engine2D.KeyframeData;

namespace Engine2D;

/// <summary>
/// Plays an effect on its object. What to play is set first and counts from the next <see cref="AnimationPlay"/> on; only the speed acts at once.
/// </summary>
public sealed class SpriteAnimRoot : Renderer
{
    Animation? _playing;
    float _rate, _frame;
    int _passesLeft;
    bool _running, _fresh;
    int _starts;
    (Matrix3x2 Place, float Alpha)[] _parts = [];

    public KeyframeData? Data { get; set; }

    /// <summary>The number of the animation; a negative one plays nothing.</summary>
    public int IndexAnimation { get; set; }

    /// <summary>How often it is played; 0 is for ever.</summary>
    public int TimesPlay { get; set; }
    public float RateSpeedInitial { get; set; } = 1;

    /// <summary>It does not start by itself.</summary>
    public bool FlagAnimationStopInitial { get; set; }

    /// <summary>Cannot be seen, but plays on.</summary>
    public bool Invisible { get; set; }

    /// <summary>Multiplies the opacity of every part.</summary>
    public float AlphaCorrect { get; set; } = 1;

    /// <summary>A colour laid over all of it, as strong as its alpha.</summary>
    public Color Mix { get; set; } = Color.Clear;
    public Material? Material { get; set; }

    /// <summary>Called for everything that the effect tells on its way.</summary>
    public Action<Cue>? CuePassed { get; set; }

    /// <summary>Called once when all is played. False destroys the object, true keeps the last picture.</summary>
    public Func<bool>? Ended { get; set; }

    /// <summary>
    /// Drawn over the camera's image: its place is a pixel of the screen, and its order counts among the screen canvases.
    /// </summary>
    public bool OverCamera { get; set; }

    protected internal override bool OnScreen => OverCamera;
    protected internal override int LateStepOrder => -10;

    /// <summary>From the beginning. The first picture is seen before time runs.</summary>
    public void AnimationPlay()
    {
        _starts++;
        (_frame, _passesLeft, _fresh) = (0, TimesPlay, true);
        _running = IndexAnimation >= 0;
        _playing = _running ? Data?.Animations.ElementAtOrDefault(IndexAnimation) : null;
        _rate = Data?.Rate ?? 0;
    }

    /// <summary>Stands still where it is.</summary>
    public void AnimationStop() => _running = false;

    protected internal override void Started()
    {
        if (!FlagAnimationStopInitial && _starts == 0)
            AnimationPlay();
    }

    protected internal override void LateStep()
    {
        if (!_running)
            return;
        if (_playing == null)
            End();
        else if (_fresh)
            _fresh = false;
        else
            Advance(_playing, Engine.Current.Time.Delta * RateSpeedInitial * _rate);
    }

    protected internal override void Draw(Painter painter)
    {
        if (Invisible || _playing is not { } animation || AlphaCorrect <= 0)
            return;
        if (_parts.Length < animation.Parts.Length)
            _parts = new (Matrix3x2, float)[animation.Parts.Length];
        var root = Object.WorldPlace.Matrix;
        for (var i = 0; i < animation.Parts.Length; i++)
        {
            var part = animation.Parts[i];
            var (above, alpha) = part.Parent < 0 ? (root, AlphaCorrect) : _parts[part.Parent];
            var (own, ownAlpha, sprite) = At(part.Keys, _frame);
            var (place, shown) = _parts[i] = (own * above, ownAlpha * alpha);
            if (sprite != null && shown > 0 && new Rect(-sprite.Pivot * sprite.Size, sprite.Size) is var area && painter.Sees(area, place))
                painter.Quad(sprite.Texture, Material, place, area, sprite.Uv, Color.White.WithAlpha(shown), Mix);
        }
    }

    void Advance(Animation animation, float frames)
    {
        var start = _starts;
        while (true)
        {
            var from = _frame;
            _frame += frames;
            var passed = _frame >= animation.Length;
            foreach (var cue in animation.Cues)
                if (cue.Frame >= from && (passed || cue.Frame < _frame))
                {
                    CuePassed?.Invoke(cue);
                    // What was told may have started it anew, or ended it, or done away with it.
                    if (_starts != start || !_running || !Live)
                        return;
                }
            if (!passed)
                return;
            if (PlayedOut())
            {
                _frame = animation.Length;
                End();
                return;
            }
            (frames, _frame) = (_frame - animation.Length, 0);
        }
    }

    bool PlayedOut() => _passesLeft > 0 && --_passesLeft == 0;

    void End()
    {
        _running = false;
        if (Ended?.Invoke() == false)
            Object.Destroy();
    }

    static (Matrix3x2 Place, float Alpha, Sprite? Sprite) At(Key[] keys, float frame)
    {
        var next = 1;
        while (next < keys.Length && keys[next].Frame <= frame)
            next++;
        var from = keys[next - 1];
        var to = next < keys.Length ? keys[next] : from;
        var way = to.Frame > from.Frame ? Math.Clamp((frame - from.Frame) / (to.Frame - from.Frame), 0, 1) : 0;
        var (sin, cos) = MathF.SinCos(float.Lerp(from.Angle, to.Angle, way) * (MathF.PI / 180));
        var (wide, tall) = (float.Lerp(from.ScaleX, to.ScaleX, way), float.Lerp(from.ScaleY, to.ScaleY, way));
        var place = new Matrix3x2(cos * wide, sin * wide, -sin * tall, cos * tall,
            float.Lerp(from.X, to.X, way), float.Lerp(from.Y, to.Y, way));
        return (place, float.Lerp(from.Alpha, to.Alpha, way), from.Sprite);
    }
}
