using System.Collections;

namespace Fernway.Roads;

/// <summary>
/// The loading screen. It is given work that is spread over frames, does a piece of it each frame and shows how far it is. Whole
/// steps are told through <see cref="AddProgress"/>; what the work yields is the share of the step under way, -1 for none.
/// </summary>
public sealed class LoadingManager : ManagerSingleton<LoadingManager>
{
    const float FadeTime = 0.1f;

    LoadingCanvas? _canvas;
    int _done, _declared;

    public void AddProgress() => _done = Math.Min(_done + 1, _declared);

    /// <summary>
    /// Does some work behind the loading screen. A screen that is kept stays up for the next scene's own work, which then goes on
    /// behind it.
    /// </summary>
    /// <param name="steps">How many steps make the whole; work that counts fewer leaves a rest that is filled at the end.</param>
    public void LoadStart(Func<IEnumerator<float>> work, int steps, bool showGauge = true, bool keepScreen = false)
    {
        (_done, _declared) = (0, steps);
        var kept = _canvas != null;
        _canvas ??= Object.Add("Loading", o => o.Add<LoadingCanvas>()).Get<LoadingCanvas>()!;
        _canvas.Restart(showGauge);
        Run(Load(_canvas, work, showGauge, fadeIn: !kept, keepScreen));
    }

    IEnumerator Load(LoadingCanvas canvas, Func<IEnumerator<float>> start, bool showGauge, bool fadeIn, bool keepScreen)
    {
        SetBusy(true);
        if (fadeIn)
            yield return Run(Util.Fade(canvas.Group, 1, FadeTime));

        var work = start();
        for (var seen = _done; work.MoveNext(); seen = _done)
        {
            var share = Math.Max(work.Current, 0);
            if (showGauge && (share > 0 || _done != seen))
                canvas.SetGauge((share + _done) / _declared);
            yield return null;
        }
        canvas.SetGauge(1);

        if (!keepScreen)
        {
            yield return Run(Util.Fade(canvas.Group, 0, FadeTime));
            canvas.Object.Destroy();
            _canvas = null;
        }
        SetBusy(false);
    }

    static void SetBusy(bool busy)
    {
        UserSceneManager.Instance.IsNowLoadingProc = busy;
        UIManager.Instance.SetEventSystemEnable(!busy);
    }
}
