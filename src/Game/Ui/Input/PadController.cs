using System.Numerics;
using Fernway.Save;
using static Fernway.Frame.ConstNames;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Ui;

/// <summary>
/// A pad on the screen for finger or mouse. It comes up under a touch, or lies in the lower left corner all the time, as the player has
/// set it. The way is full as soon as the lever leaves its middle; only running takes a longer pull.
/// </summary>
public sealed class PadController : Component
{
    const float BASE_PAD_SIZE = 256, BASE_LEVER_SIZE = 172;

    /// <summary>In millimetres.</summary>
    const float SizeStep = 10;

    CanvasGroup SelfGroup = null!;
    UiRect SelfRect = null!, LeverRect = null!;
    Vector2 m_lever_vec;
    bool m_now_dash, m_fade_in_out, _held;

    /// <summary>The way that the lever points, of length 1 or 0.</summary>
    public Vector2 GetLeverVector() => m_lever_vec;
    public bool GetDash() => m_now_dash;

    static SaveDataManager Settings => SaveDataManager.Instance;

    /// <summary>The pad is always shown. With the setting "touch to move" there is none.</summary>
    static bool IsFixed => Settings.Sys_CheckMoveType(SYS_MOVE_TYPE_PAD) && Settings.Sys_CheckPadKind(SYS_PAD_E_FIXED);

    /// <summary>Never quite 0, even at the lowest setting.</summary>
    static float FullAlpha => Math.Min(1, Settings.Sys_GetPadAlpha() / 100f + 0.01f);

    /// <summary>One frame of the touch. Touches on buttons are none of its business.</summary>
    public void MainProc()
    {
        var touch = TouchManager.Instance;
        var touched = _held
            ? touch.CheckTouch(eTouch.Touch, false)
            : touch.CheckTouch(eTouch.Began, true) || IsFixed && touch.CheckTouch(eTouch.Touch, true);
        if (touched)
        {
            if (!_held)
                TakeTouch(touch);
            MoveLever(touch);
        }
        else if (_held)
            RequestFadeProc(false, false);
    }

    /// <summary>Fades the pad in, or lets go of the touch and fades it out. An always-shown pad goes only while the field rests.</summary>
    public void RequestFadeProc(bool inProc, bool timeCancel)
    {
        if (!inProc)
            Release();
        m_fade_in_out = inProc;
        if (timeCancel)
            SelfGroup.Alpha = IsWanted ? FullAlpha : 0;
    }

    void Release()
    {
        _held = m_now_dash = false;
        m_lever_vec = Vector2.Zero;
        LeverRect.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>The field has something else to do. Afterwards the pad is as the settings are by then.</summary>
    public bool Rests
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (!value)
                ChangePadScale();
            RequestFadeProc(false, false);
        }
    }

    bool IsWanted => m_fade_in_out || IsFixed && !Rests;

    /// <summary>Takes over the player's settings.</summary>
    public void SettingChange()
    {
        ChangePadScale();
        RequestFadeProc(false, true);
    }

    void ChangePadScale()
    {
        var size = Device.Pixels((Settings.Sys_GetPadSize() + 1) * SizeStep);
        SelfRect.Sized(size, size);
        LeverRect.Size = SelfRect.Size * (BASE_LEVER_SIZE / BASE_PAD_SIZE);
        SelfRect.AnchoredPosition = new Vector2(Device.Pixels(PAD_FIX_EDGE_DIS_W) + size * 0.75f);
    }

    protected override void Created()
    {
        var screen = Kit.Screen(Object, "Pad", 0, _ => { });
        SelfGroup = screen.Object.Get<CanvasGroup>()!;
        SelfRect = screen.Box("pad");
        SelfRect.AnchorMin = SelfRect.AnchorMax = Vector2.Zero;
        SelfRect.Object.Add(new Image { Sprite = Skin.Current["pad"] });
        LeverRect = SelfRect.Box("lever");
        LeverRect.Object.Add(new Image { Sprite = Skin.Current["lever"] });
        SettingChange();
    }

    protected override void Step()
    {
        var step = Engine.Current.Time.Delta / (IsWanted ? PAD_FADE_IN_TIME : PAD_FADE_OUT_TIME) * FullAlpha;
        SelfGroup.Alpha = Math.Clamp(SelfGroup.Alpha + (IsWanted ? step : -step), 0, FullAlpha);
    }

    void TakeTouch(TouchManager touch)
    {
        _held = true;
        RequestFadeProc(true, false);
        if (IsFixed)
            touch.InitPosition = SelfRect.AnchoredPosition;
        else
        {
            // Near an edge the pad stays whole, while the lever still measures from the finger.
            var margin = SelfRect.Size * 0.75f;
            SelfRect.AnchoredPosition = Vector2.Clamp(touch.InitPosition, margin, Screen.Size - margin);
        }
    }

    void MoveLever(TouchManager touch)
    {
        var (range, distance) = (Device.Pixels(PAD_LEVER_DIS_MAX), touch.CalcDistanceToInitPosition());
        if (distance <= Device.Pixels(PAD_LEVER_DIS_MIN))
            return;
        m_lever_vec = Vector2.Normalize(touch.GetVectorToInitPosition());
        LeverRect.AnchoredPosition = m_lever_vec * Math.Min(distance, range);
        m_now_dash = distance >= range * PAD_LEVER_DASH_DIS;
    }
}
