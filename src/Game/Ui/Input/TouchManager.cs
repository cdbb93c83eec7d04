using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

[Flags]
public enum eTouch
{
    None = 0,
    Began = 1,
    Touch_Move = 2,
    Touch_Stop = 4,
    Ended = 8,
    Click = 16,
    /// <summary>Set in the last frame of every touch, whether it was lifted or broken off.</summary>
    Cancel = 32,
    /// <summary>For queries only: Touch_Move or Touch_Stop.</summary>
    Touch = 64,
    /// <summary>For queries only: Ended or Cancel.</summary>
    Release = 128,
}

/// <summary>The one touch as the game asks for it: began, held, moved, ended, and whether it was a short tap in one place.</summary>
public sealed class TouchManager : ManagerSingleton<TouchManager>
{
    const float CLICK_TIME = 0.5f;
    const float CLICK_DISTANCE = 25;

    double _beganAt;

    /// <summary>On a button or the like, from the first frame there until the touch moves off: the field behind leaves it alone.</summary>
    bool _onUi;

    public eTouch m_state { get; private set; }
    public Vector2 Position { get; private set; }

    /// <summary>Where the touch began. The pad on the screen moves it to where its own centre is.</summary>
    public Vector2 InitPosition { get; set; }

    public bool CheckTouchIDActive() => m_state != 0;
    public Vector2 GetVectorToInitPosition() => Position - InitPosition;
    public float CalcDistanceToInitPosition() => GetVectorToInitPosition().Length();

    /// <summary>Whether the touch is in one of these states. <paramref name="uiTouchCancel"/>: never while it is on a button.</summary>
    public bool CheckTouch(eTouch e, bool uiTouchCancel) => (m_state & Asked(e)) != 0 && !(uiTouchCancel && _onUi);

    /// <summary>The same within a rectangle, which counts for where the touch is, or for where it began when it just did.</summary>
    public bool CheckTouch(eTouch e, Rect rect, bool uiTouchCancel) =>
        CheckTouch(e, uiTouchCancel) && rect.Contains(e == eTouch.Began ? InitPosition : Position);

    protected override void Step()
    {
        var touch = GamePadManager.Instance.Muted ? default : Engine.Current.Input.Touch;
        var overUi = Engine.Current.Ui.Pointer.OverUi;
        if (touch.Phase is TouchPhase.None or TouchPhase.Began)
            _onUi = false;
        if (touch.Phase == TouchPhase.Began)
        {
            InitPosition = touch.Position;
            _beganAt = Engine.Current.Time.Real;
        }
        _onUi = overUi || _onUi && touch.Phase != TouchPhase.Moved;
        Position = touch.Position;
        m_state = touch.Phase switch
        {
            TouchPhase.Began => eTouch.Began,
            TouchPhase.Moved => eTouch.Touch_Move,
            TouchPhase.Stationary => eTouch.Touch_Stop,
            TouchPhase.Ended when IsClick() => eTouch.Ended | eTouch.Cancel | eTouch.Click,
            TouchPhase.Ended or TouchPhase.Canceled => eTouch.Ended | eTouch.Cancel,
            _ => eTouch.None,
        };
    }

    bool IsClick() => Engine.Current.Time.Real - _beganAt <= CLICK_TIME && CalcDistanceToInitPosition() <= CLICK_DISTANCE;

    static eTouch Asked(eTouch state) => state switch
    {
        eTouch.Touch => eTouch.Touch_Move | eTouch.Touch_Stop,
        eTouch.Release => eTouch.Ended | eTouch.Cancel,
        _ => state,
    };
}
