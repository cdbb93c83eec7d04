/*
 * Builds the loading screen in Created, then moves the walker and the dots by the time that has
 * passed, apart from how far the work is. The gauge changes only through SetGauge and Restart.
 * Group starts out invisible and is faded from outside.
 */
using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Roads;

/// <summary>What the loading screen shows: somebody on his way, moving dots, and a gauge.</summary>
public sealed class LoadingCanvas : Component
{
    const int Order = 200;
    const int Pictures = 14;
    /// <summary>
    /// The share of the texture's width that one picture takes. The 14 pictures cover 0.984375 of
    /// it, and the strip left over at the right is not shown.
    /// </summary>
    const float PictureWidth = 0.0703125f;
    const double PictureTime = 0.2, DotTime = 0.25;
    const int MostDots = 3;

    UiRect _gaugeSpace = null!;
    Image _gauge = null!;
    Label _text = null!, _percent = null!;
    RawImage _walker = null!;
    readonly FastString _words = new(32);
    double _start;
    int _dots;

    public CanvasGroup Group { get; private set; } = null!;

    /// <summary>At least 1 %, so that a gauge is seen to be one.</summary>
    public void SetGauge(float rate)
    {
        // The label and the bar get the same limited rate, so a 0 shows as 1 in both.
        rate = Math.Clamp(rate, 0.01f, 1);
        _gauge.Filled = rate;
        _percent.Text = $"{(int)(rate * 100)}";
    }

    /// <summary>For the next work; a screen that was kept moves on meanwhile.</summary>
    internal void Restart(bool showGauge)
    {
        _gaugeSpace.Object.Active = showGauge;
        SetGauge(0);
    }

    protected override void Created()
    {
        Object.Add(new Canvas { Order = Order });
        Group = Object.Add(new CanvasGroup { Alpha = 0 });
        Object.Rect.Sized(Screen.Width, Screen.Height);
        Object.Rect.Box("back").Fill().Fill(Color.Black);

        var walker = Object.Rect.Box("walker").Sized(144, 144);
        walker.Pin(0.5f, 0).At(0, 480);
        _walker = walker.Object.Add(new RawImage { Texture = Engine.Current.Assets.Get<Texture>("Texture/loading") });

        var text = Object.Rect.Box("text");
        _text = text.Text(GetLocaleText(LOAD_NOW_LOADING_ID), color: Kit.Paper, alignment: new Vector2(0, 0.5f));
        // The words are in the middle, and stay there when the dots come.
        text.Sized(_text.Measure(_text.Text).X, 60).Pin(0.5f, 0).At(0, 400);

        _gaugeSpace = Object.Rect.Box("gauge").Sized(800, 36);
        _gaugeSpace.Pin(0.5f, 0).At(0, 330);
        _gauge = _gaugeSpace.Gauge("gauge_hp");
        _percent = _gaugeSpace.Box("percent").Sized(200, 50).At(0, -60).Text("", color: Kit.Paper);
        _start = Engine.Current.Time.Real;
    }

    protected override void Step()
    {
        var passed = Engine.Current.Time.Real - _start;
        // A round takes 14 * 0.2 = 2.8 s. After 3.1 s, 15 changes have passed, 15 % 14 = 1, and
        // the second picture is cut out from 0.0703125 on.
        _walker.Uv = new Rect((int)(passed / PictureTime) % Pictures * PictureWidth, 0, PictureWidth, 1);

        var changes = (int)(passed / DotTime);
        // There are no dots only in the first 0.25 s; after that, changes 1, 2, 3, 4 give 2, 3, 1,
        // 2 dots.
        var dots = changes == 0 ? 0 : changes % MostDots + 1;
        // The text is put together only when the number of dots changes, not in each frame.
        if (dots == _dots)
            return;
        _dots = dots;
        _words.Set(GetLocaleText(LOAD_NOW_LOADING_ID));
        for (var i = 0; i < dots; i++)
            _words.Append(GetLocaleText(LOAD_NOW_LOADING_PERIOD_ID));
        _text.Text = _words.ToString();
    }
}
