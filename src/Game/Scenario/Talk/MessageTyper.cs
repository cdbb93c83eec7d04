using System.Collections;
using System.Numerics;
using Fernway.Save;

namespace Fernway.Scenario;

/// <summary>Writes a message into a label, letter by letter, as fast as the player likes to read.</summary>
public sealed class MessageTyper : Component
{
    const float PRINT_DEFAULT_SETTING = 0.02f;

    /// <summary>Held down, the delays get so much shorter, and pages turn by themselves.</summary>
    const float FastRate = 0.9f;

    Routine? m_type_text_routine;
    bool m_waiting, m_skipping, m_fast_mode;

    /// <summary>Everything is written. True: the balloons are to close.</summary>
    public Action<bool>? PrintCompleted { get; set; }

    /// <summary>A tap is waited for, or no longer.</summary>
    public Action<bool>? TapWaitImageSetActive { get; set; }

    public void TypeText(Label label, string message, int lines)
    {
        StopTyping();
        m_type_text_routine = Run(Type(label, new VisibleText(message, lines, Engine.Current.Device.Log)));
    }

    public void StopTyping()
    {
        m_type_text_routine?.Stop();
        m_waiting = m_skipping = m_fast_mode = false;
    }

    /// <summary>A tap: goes on behind a wait, or writes at once what is left before the next one.</summary>
    public void ReleaseWaiting()
    {
        m_skipping = !m_waiting;
        m_waiting = false;
    }

    /// <summary>The player holds the screen.</summary>
    public void SetFastMode(bool active)
    {
        m_fast_mode = active;
        m_waiting &= !active;
    }

    public bool CheckNowWaiting() => m_waiting;

    static float UsualDelay => SaveDataManager.Instance.Sys_GetTalkSpeed() switch
    {
        0 => PRINT_DEFAULT_SETTING / 2,
        2 => PRINT_DEFAULT_SETTING * 2,
        _ => PRINT_DEFAULT_SETTING,
    };

    IEnumerator Type(Label label, VisibleText text)
    {
        var usual = UsualDelay;
        var time = Engine.Current.Time;
        label.Text = "";
        for (var next = 0.0; !text.AtEnd;)
        {
            while (time.Now < next)
                yield return null;
            switch (text.Next())
            {
                case MessageStep.Letter:
                    label.Alignment = new Vector2(0, text.FromBottom ? 0 : 1);
                    label.Text = text.Shown;
                    next = m_skipping ? 0 : time.Now + (text.Delay ?? usual * (m_fast_mode ? FastRate : 1));
                    break;
                case MessageStep.Wait:
                    (m_waiting, m_skipping) = (true, false);
                    TapWaitImageSetActive?.Invoke(true);
                    while (m_waiting)
                        yield return null;
                    TapWaitImageSetActive?.Invoke(false);
                    break;
                case MessageStep.AllAtOnce:
                    m_skipping = true;
                    break;
            }
        }
        PrintCompleted?.Invoke(text.Closes);
    }
}
