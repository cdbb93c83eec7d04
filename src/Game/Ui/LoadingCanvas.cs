/*
 * Builds the loading screen in code and animates it from real time. Make attaches the component,
 * and Created lays everything out at alpha 0, so nothing is seen until the alpha of
 * SelfCanvasGroup is raised. Restart then resets the words and the gauge for another load,
 * SetGauge reports progress, and Step derives the walker's picture and the number of dots from the
 * time since creation.
 */
using System.Numerics;
using Fernway.Frame;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>What the loading screen shows: a walking figure, moving dots, and a gauge.</summary>
public sealed class LoadingCanvas : Component, ILoadingCanvas
{
    const int Order = 200;
    const int CHIP_RAW_COUNT = 14, LOAD_TEXT_MAX_COUNT = 2, LOAD_TEXT_LENGTH = 32;
    /// <summary>
    /// Width of one picture as a share of the texture. Fourteen of them cover 0.984375, not the
    /// whole width, so 1 / CHIP_RAW_COUNT would drift off the pictures.
    /// </summary>
    const float CHIP_RAW_W = 0.0703125f;
    const double CHIP_ANIM_TIME = 0.2;

    UiRect _gaugeSpace = null!;
    Image _gauge = null!;
    Label _text = null!, _percent = null!;
    RawImage _walker = null!;
    readonly FastString m_load_text_string = new(LOAD_TEXT_LENGTH);
    double _start;
    int m_load_text_count, _textChanges;

    public CanvasGroup SelfCanvasGroup { get; private set; } = null!;

    public static ILoadingCanvas Make(SceneObject parent) => parent.Add("Loading", o => o.Add<LoadingCanvas>()).Get<LoadingCanvas>()!;

    /// <summary>At least 1 %, so that a gauge is seen to be one.</summary>
    public void SetGauge(float rate)
    {
        // The cast below cuts decimals off, so 0.999 shows 99 and 100 appears only at a full
        // gauge.
        rate = Math.Clamp(rate, 0.01f, 1);
        _gauge.Filled = rate;
        _percent.Text = $"{(int)(rate * 100)}";
    }

    /// <summary>On a canvas that was kept, the figure and the timer of the dots run on.</summary>
    public void Restart(bool showGauge)
    {
        m_load_text_count = 0;
        _text.Text = GetLocaleText(LOAD_NOW_LOADING_ID);
        _gaugeSpace.Object.Active = showGauge;
        SetGauge(0);
    }

    protected override void Created()
    {
        Object.Add(new Canvas { Order = Order });
        SelfCanvasGroup = Object.Add(new CanvasGroup { Alpha = 0 });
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
        // The cast comes before the remainder, which keeps the offset on whole pictures: after 3.1
        // s, 15 % 14 gives picture 1, at 0.0703125.
        _walker.Uv = new Rect((int)(passed / CHIP_ANIM_TIME) % CHIP_RAW_COUNT * CHIP_RAW_W, 0, CHIP_RAW_W, 1);

        var changes = (int)(passed / LoadingManager.Instance.SelfData.LoadTextAnimationSpeed);
        if (changes == _textChanges)
            return;
        _textChanges = changes;
        // A slow frame that spans several intervals still advances by one step. The loop below
        // appends one dot more than this count, so after a restart the words stand bare, then show
        // 2, 3, 1, 2 dots and so on.
        m_load_text_count = (m_load_text_count + 1) % (LOAD_TEXT_MAX_COUNT + 1);
        m_load_text_string.Set(GetLocaleText(LOAD_NOW_LOADING_ID));
        for (var i = 0; i <= m_load_text_count; i++)
            m_load_text_string.Append(GetLocaleText(LOAD_NOW_LOADING_PERIOD_ID));
        _text.Text = m_load_text_string.ToString();
    }
}
