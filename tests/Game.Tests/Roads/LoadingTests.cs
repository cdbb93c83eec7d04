/*
 * Drives the loading manager on a bare engine, without a played game, by stepping time by hand. A
 * run is always set up in the same order: InitAction, SetAction with the work and its declared
 * step count, then LoadStart. The work is an enumerator that is advanced while the engine steps,
 * and the tests watch the canvas, its opacity and whether input is enabled.
 */
using Fernway.Roads;

namespace Fernway.Tests.Roads;

public sealed class LoadingTests : IDisposable
{
    readonly Engine _engine = new();
    readonly LoadingManager _loading;

    public LoadingTests()
    {
        GameStart.AddManagers(_engine);
        _loading = LoadingManager.Instance;
    }

    public void Dispose() => _engine.Dispose();

    string Percent => _engine.Tree.First<LoadingCanvas>()!.Object.FindChild("gauge")!.FindChild("percent")!.Get<Label>()!.Text;

    [Fact]
    public void The_gauge_counts_whole_steps_and_the_share_of_the_next()
    {
        var seen = new List<string>();
        _loading.InitAction(isGaugeShow: true, isAfterHideCancel: false);
        _loading.SetAction(Work, loadCount: 65);
        _loading.LoadStart();
        // Steps until the canvas is gone and notes a text only when it changes. Percent may be
        // read only while a canvas exists.
        for (var last = ""; _engine.Tree.First<LoadingCanvas>() != null; _engine.Step(0.05))
            if (Percent != last)
                seen.Add(last = Percent);

        // Of 65 steps, 10 give 15, 11 give 16, 21 give 32 and 50 give 76, each rounded down. After
        // 52 the gauge reads 80, and half a step more, 52.5 of 65, is still 80.
        Assert.Equal(["1", "15", "16", "32", "76", "78", "80", "100"], seen);
        Assert.False(LoadingManager.Instance.IsNowLoadingProc());

        IEnumerator<float> Work()
        {
            foreach (var steps in (int[])[0, 10, 1, 10, 29, 1, 1])
            {
                for (var i = 0; i < steps; i++)
                    _loading.AddProgress();
                yield return -1;
            }
            yield return 0.5f;
        }
    }

    [Fact]
    public void A_run_that_starts_while_the_last_one_fades_out_waits_for_it_and_is_covered()
    {
        var alphas = new List<float>();
        Start(static () => Enumerable.Empty<float>().GetEnumerator());
        // At 100 the first run is done but its canvas is still there, so the second starts during
        // the fade.
        while (Percent != "100")
            _engine.Step(0.02);
        Start(Work);
        for (; _loading.IsNowLoadingProc(); _engine.Step(0.02))
            Assert.False(UIManager.Instance.GetEventSystemEnable());
        // All 20 frames of the work ran under a fully opaque screen, so it did not begin in the
        // half-faded one.
        Assert.Equal(Enumerable.Repeat(1f, 20), alphas);

        void Start(Func<IEnumerator<float>> work)
        {
            _loading.InitAction(isGaugeShow: true, isAfterHideCancel: false);
            _loading.SetAction(work, loadCount: 1);
            _loading.LoadStart();
        }

        IEnumerator<float> Work()
        {
            for (var i = 0; i < 20; i++)
            {
                alphas.Add(_engine.Tree.First<LoadingCanvas>()!.SelfCanvasGroup.Alpha);
                yield return -1;
            }
        }
    }

    [Fact]
    public void A_kept_screen_covers_the_next_work_too()
    {
        _loading.InitAction(isGaugeShow: false, isAfterHideCancel: true);
        _loading.SetAction(Nothing, loadCount: 1);
        _loading.LoadStart();
        while (LoadingManager.Instance.IsNowLoadingProc())
            _engine.Step(0.05);
        // With isAfterHideCancel the run ends without hiding the canvas, yet input is enabled
        // again. The next run takes over the same canvas and locks input.
        var screen = _engine.Tree.First<LoadingCanvas>()!;
        Assert.Equal(1, screen.SelfCanvasGroup.Alpha);
        Assert.True(UIManager.Instance.GetEventSystemEnable());

        _loading.InitAction(isGaugeShow: true, isAfterHideCancel: false);
        _loading.SetAction(Nothing, loadCount: 1);
        _loading.LoadStart();
        _engine.Step(0.05);
        Assert.Same(screen, _engine.Tree.First<LoadingCanvas>());
        Assert.False(UIManager.Instance.GetEventSystemEnable());

        static IEnumerator<float> Nothing()
        {
            yield break;
        }
    }
}
