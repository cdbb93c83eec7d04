using System.Collections;
using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

public sealed record ImageSelectSetting(float MoveTime = 0.25f);

/// <summary>A marker that stands on one of a fixed set of boxes and glides to another.</summary>
public sealed class ImageSelectAnimation : Component
{
    Routine? m_stop_routine;

    public ImageSelectSetting AnimData { get; init; } = new();
    public required UiRect[] m_targetRects { get; init; }

    /// <summary>From a target's place to the marker's.</summary>
    public Vector2 m_correctAnchor { get; init; }

    public int m_now_select_number { get; private set; }

    /// <param name="over">A number beyond an end comes in at the other one; else it stops at the end.</param>
    /// <param name="setMax">Only so many of the targets count; -1 for all.</param>
    /// <returns>The target to which the marker goes.</returns>
    public int RequestMove(int number, bool over = false, int setMax = -1)
    {
        var count = setMax == -1 ? m_targetRects.Length : setMax;
        number = over ? (number % count + count) % count : Math.Clamp(number, 0, count - 1);
        if (number == m_now_select_number)
            return number;
        m_now_select_number = number;
        m_stop_routine?.Stop();
        if (Live)
            m_stop_routine = Run(Glide());
        return number;
    }

    public int RequestMoveNext(int add, bool over, int setMax = -1) => RequestMove(m_now_select_number + add, over, setMax);
    public int RequestMovePrev(int sub, bool over) => RequestMove(m_now_select_number - sub, over);

    /// <summary>Stands on a target at once, for a screen that opens.</summary>
    public void JumpTo(int number)
    {
        m_stop_routine?.Stop();
        m_now_select_number = number;
        Object.WorldPosition = m_targetRects[number].Object.WorldPosition;
        Object.Rect.AnchoredPosition += m_correctAnchor;
    }

    protected override void Shown() => JumpTo(m_now_select_number);

    IEnumerator Glide()
    {
        var (time, from) = (Engine.Current.Time, Object.Rect.AnchoredPosition);
        JumpTo(m_now_select_number);
        var to = Object.Rect.AnchoredPosition;
        for (var end = time.Now + AnimData.MoveTime; time.Now < end;)
        {
            Object.Rect.AnchoredPosition = Vector2.Lerp(to, from, Util.Remaining(end, time.Now, AnimData.MoveTime));
            yield return null;
        }
        Object.Rect.AnchoredPosition = to;
    }
}
