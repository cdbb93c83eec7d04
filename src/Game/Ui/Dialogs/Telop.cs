using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>A framed text that a script puts anywhere on the screen. The player taps it away, or it goes by itself.</summary>
public sealed class Telop : Dialog
{
    const float TELOP_TAP_IMG_FLASH_SPEED = 1.9f, TELOP_FADE_TIME = 0.1f, TELOP_WAIT_TIME = 0.2f;

    UiRect _window = null!;
    Label _text = null!;
    Image _tapMark = null!;
    double? _hideTime;

    /// <summary>Whether a script opened the last one.</summary>
    public bool m_telop_now_evt { get; private set; }

    /// <summary>The player has to tap it away.</summary>
    public bool WaitsForTap => IsOpen && _hideTime == null;

    protected override int Order => FrontOrder.Caption;
    protected override bool Covers => false;

    protected override void Build(UiRect screen)
    {
        _window = screen.Box("window").Pin(0, 0).Window();
        _text = _window.Box("text").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin).Text("");
        var mark = _window.Box("tap_img").Sign("tap_next");
        mark.Pin(1, 0).At(-24, 20);
        _tapMark = mark.Object.Get<Image>()!;
    }

    /// <summary>Under the menu it is not seen.</summary>
    public void SetActive(bool active) => Group.Get<Canvas>()!.Enabled = active;

    /// <param name="area">As shares of the screen, counted from its lower left corner.</param>
    /// <param name="horizontalAlign">0 left, 2 centre, else right.</param>
    /// <param name="frameColor">Null keeps the colour of the last one.</param>
    public void Telop_Show(string text, Rect area, Color? frameColor, bool evt, int horizontalAlign)
    {
        m_telop_now_evt = evt;
        if (frameColor is { } color)
            _window.Object.Get<Image>()!.Color = color;
        _text.Text = SysMesController.WithLines(text);
        _text.Alignment = new Vector2(horizontalAlign switch { 0 => 0, 2 => 0.5f, _ => 1 }, 0.5f);
        _window.Size = area.Size * Screen.Size;
        _window.AnchorMin = _window.AnchorMax = area.Min;
        _tapMark.Color = Color.Clear;
        _hideTime = null;
        SetActive(true);
        Open(TELOP_FADE_TIME, TELOP_WAIT_TIME);
    }

    /// <summary>It goes by itself so many seconds from now, and taps do nothing.</summary>
    public void Telop_SetHideTime(float time) => _hideTime = Engine.Current.Time.Now + time;

    /// <summary>One frame of keys and taps.</summary>
    /// <returns>True when they close it.</returns>
    public bool Telop_Proc()
    {
        if (!TakesInput || !WaitsForTap || !Tapped())
            return false;
        _tapMark.Color = Color.Clear;
        Close(TELOP_FADE_TIME);
        return true;
    }

    protected override void Step()
    {
        if (TakesInput && Engine.Current.Time.Now > _hideTime)
            Close(TELOP_FADE_TIME);
    }

    bool Tapped()
    {
        _tapMark.Color = Color.White.WithAlpha(Util.PingPong(InputTime * TELOP_TAP_IMG_FLASH_SPEED, 1));
        return TouchManager.Instance.CheckTouch(eTouch.Click, true) || GamePadController.PUSH_CIRCLE_ONE();
    }
}
