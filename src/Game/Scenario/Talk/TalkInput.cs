using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Scenario;

/// <summary>
/// Keys and taps while balloons are up. A tap goes on; holding writes faster, and after a moment at the end of a page turns it.
/// </summary>
sealed class TalkInput
{
    const float MES_TOUCH_HOLD_TIME = 0.5f, MES_TOUCH_HOLD_END_WAIT_TIME = 0.3f;

    float m_mes_touch_hold_time, m_mes_touch_end_wait_time;
    bool m_backkey_repeat_cancel;

    /// <summary>One frame. <paramref name="uiTouchCancel"/>: taps on buttons are not meant for the balloons.</summary>
    public void Step(HukidashiManager balloons, bool uiTouchCancel)
    {
        if (!balloons.CheckRegistered)
            return;
        var back = GamePadController.GetNowKey_Android_Back();
        if (back && !m_backkey_repeat_cancel)
            Toast.Show(LocaleTextNames.GetLocaleText(LocaleTextNames.UTIL_ANDROID_NON_BACKKEY_ID));
        m_backkey_repeat_cancel = back;

        var touch = TouchManager.Instance;
        var fast = Hurries(touch.CheckTouch(eTouch.Touch, uiTouchCancel) || GamePadController.PRESS_CIRCLE(), balloons.CheckNowWaiting());
        if (!fast && (touch.CheckTouch(eTouch.Click, uiTouchCancel) || GamePadController.PUSH_CIRCLE_ONE()))
            balloons.RequestNextMessage();
        balloons.SetFastMode(fast);
    }

    bool Hurries(bool held, bool waiting)
    {
        if (!held)
        {
            m_mes_touch_hold_time = m_mes_touch_end_wait_time = 0;
            return false;
        }
        var passed = Engine.Current.Time.Delta;
        m_mes_touch_hold_time += passed;
        if (m_mes_touch_hold_time <= MES_TOUCH_HOLD_TIME)
            return false;
        if (waiting && (m_mes_touch_end_wait_time += passed) <= MES_TOUCH_HOLD_END_WAIT_TIME)
            return false;
        m_mes_touch_end_wait_time = 0;
        return true;
    }
}
