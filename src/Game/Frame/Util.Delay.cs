using System.Collections;

namespace Fernway.Frame;

// Things to do later: run these as routines.
public static partial class Util
{
    public static IEnumerator DelayMethodFrame(int delayFrame, Action action)
    {
        for (; delayFrame > 0; delayFrame--)
            yield return null;
        action();
    }

    /// <summary>Waits in game time, or in real time.</summary>
    public static IEnumerator DelayMethodTime(float delayTime, bool isRealTime, Action action)
    {
        var time = Engine.Current.Time;
        for (var end = Now() + delayTime; delayTime > 0 && Now() < end;)
            yield return null;
        action();

        double Now() => isRealTime ? time.Real : time.Now;
    }

    /// <summary>Makes everything below a group appear (1) or disappear (0) evenly, in real time or in that of the game.</summary>
    public static IEnumerator Fade(CanvasGroup group, float to, float seconds, bool realTime = true)
    {
        var time = Engine.Current.Time;
        for (var end = Now() + seconds; Now() < end;)
        {
            group.Alpha = Math.Abs(to - Remaining(end, Now(), seconds));
            yield return null;
        }
        group.Alpha = to;

        double Now() => realTime ? time.Real : time.Now;
    }
}
