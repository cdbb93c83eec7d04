/*
 * Builds its window once and then only takes rates from 0 to 1; the caller fades it in and out
 * through Group.
 */
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Roads;

/// <summary>How far the installing is, in percent and as a bar. It never goes back.</summary>
sealed class InstallPanel
{
    readonly Image _bar;
    readonly Label _percent;
    float _shown;

    public InstallPanel(SceneObject parent)
    {
        var screen = Kit.Screen(parent, "Installing", 0, _ => { });
        Group = screen.Object.Get<CanvasGroup>()!;
        var window = screen.Box("window").Sized(1100, 300).DarkWindow();
        window.Box("text").Sized(1000, 60).At(0, 70).Text(LOAD_DL_GAUGE_NOW_ID, color: Kit.Paper);
        _bar = window.Box("bar").Sized(900, 36).Gauge("gauge_hp");
        _percent = window.Box("percent").Sized(300, 60).At(0, -70).Text("", color: Kit.Paper);
        // Goes past Rate, which would ignore a 0 and leave the percent label empty.
        Show(0);
    }

    public CanvasGroup Group { get; }

    public float Rate
    {
        set
        {
            if (value > _shown)
                Show(value);
        }
    }

    void Show(float rate)
    {
        _shown = rate;
        _bar.Filled = rate;
        // Cut off, not rounded: 0.375 shows 37%, and 100% appears only when the rate reaches 1.
        _percent.Text = $"{Math.Clamp((int)(rate * 100), 0, 100)}%";
    }
}
