using System.Collections;

namespace Fernway.Frame;

/// <summary>
/// The loading screen. A run is set up with <see cref="InitAction"/> and <see cref="SetAction"/> and begun with <see cref="LoadStart"/>;
/// its work is then stepped once a frame. The work reports whole steps through <see cref="AddProgress"/> and yields the share of the
/// step under way, -1 for none.
/// </summary>
public sealed class LoadingManager : ManagerSingleton<LoadingManager>
{
    readonly record struct Order(bool ShowsGauge, bool KeepsCanvas, Func<IEnumerator<float>>? Work = null, int Steps = 1);

    readonly Queue<Order> _waiting = new();
    Order _next;
    ILoadingCanvas? CanvasData;
    bool m_now_loading;

    /// <summary>The last run left the canvas up, so the next one does not fade in.</summary>
    bool m_hide_cancel;
    int m_procCount, m_max_proc_count;

    public LoadingManagerObject SelfData { get; } = new();

    /// <summary>Builds the picture below the given object.</summary>
    public required Func<SceneObject, ILoadingCanvas> CanvasTemplate { get; init; }

    /// <summary>True when a run begins, false when the last one has ended. Pointer events are off in between.</summary>
    public event Action<bool>? LoadingChanged;

    public bool IsNowLoadingProc() => m_now_loading;
    public bool CheckCanvasExist() => CanvasData != null;

    /// <param name="isAfterHideCancel">The canvas stays up after the run, to cover the next scene's own run.</param>
    public void InitAction(bool isGaugeShow, bool isAfterHideCancel) => _next = new Order(isGaugeShow, isAfterHideCancel);

    /// <param name="loadCount">The steps that fill the gauge. Work that counts fewer leaves a rest, which is filled at the end.</param>
    public void SetAction(Func<IEnumerator<float>> action, int loadCount) => _next = _next with { Work = action, Steps = loadCount };

    /// <summary>Begins the run that was set up. While another run is under way or fading out, the new one waits for its end.</summary>
    public void LoadStart()
    {
        _waiting.Enqueue(_next);
        _next = default;
        if (!m_now_loading)
            Run(RunAll());
    }

    public void AddProgress() => m_procCount = Math.Min(m_procCount + 1, m_max_proc_count);

    IEnumerator RunAll()
    {
        SetLoading(true);
        while (_waiting.TryDequeue(out var order))
            for (var run = RunOne(order); run.MoveNext();)
                yield return null;
        SetLoading(false);
    }

    IEnumerator RunOne(Order order)
    {
        (m_procCount, m_max_proc_count) = (0, order.Steps);
        var canvas = CanvasData ??= CanvasTemplate(Object);
        canvas.Restart(order.ShowsGauge);
        if (!m_hide_cancel)
            for (var fade = Util.Fade(canvas.SelfCanvasGroup, 1, SelfData.FadeInTime); fade.MoveNext();)
                yield return null;

        if (order.Work?.Invoke() is { } work)
            for (var seen = m_procCount; work.MoveNext(); seen = m_procCount)
            {
                var share = Math.Max(work.Current, 0);
                if (order.ShowsGauge && (share > 0 || m_procCount != seen))
                    canvas.SetGauge((share + m_procCount) / m_max_proc_count);
                yield return null;
            }
        canvas.SetGauge(1);

        m_hide_cancel = order.KeepsCanvas;
        if (m_hide_cancel)
            yield break;
        for (var fade = Util.Fade(canvas.SelfCanvasGroup, 0, SelfData.FadeOutTime); fade.MoveNext();)
            yield return null;
        Release();
    }

    void Release()
    {
        CanvasData!.Object.Destroy();
        CanvasData = null;
    }

    void SetLoading(bool loading)
    {
        m_now_loading = loading;
        LoadingChanged?.Invoke(loading);
    }
}
