/*
 * Keeps a single toast under the persistent root, made at the first call of Show and reused by
 * later ones. Show sets text, size, alpha and end time; Step hides the strip by its alpha once
 * that time has come. Hide only moves the end to 0, so the strip goes with the next Step.
 */
using System.Numerics;

namespace Engine2D;

/// <summary>A strip of text over everything, for a moment. The same text again only keeps it longer.</summary>
public sealed class Toast : Component
{
    const double Seconds = 2;
    const int Order = 1000;
    static readonly Vector2 Margin = new(40, 20);

    CanvasGroup _group = null!;
    Label _label = null!;
    double _end;

    public static void Show(string text)
    {
        var root = Engine.Current.Tree.Persistent;
        // Created must have run before Add returns, because the lines below use its label and
        // group.
        var toast = root.Below<Toast>() ?? root.Add("Toast", o => o.Add<Toast>()).Get<Toast>()!;
        toast._label.Text = text;
        // The margin counts on both sides: a text of 300 by 40 gets a strip of 380 by 80.
        toast._label.Object.Parent!.Rect.Size = toast._label.Measure(text) + 2 * Margin;
        toast._group.Alpha = 1;
        toast._end = Engine.Current.Time.Real + Seconds;
    }

    /// <summary>Something else says it now.</summary>
    public static void Hide() => Engine.Current.Tree.Persistent.Below<Toast>()?._end = 0;

    public string Text => _group.Alpha > 0 ? _label.Text : "";

    protected internal override void Created()
    {
        Object.Add<Canvas>(canvas => canvas.Order = Order);
        _group = Object.Add<CanvasGroup>(group => (group.Alpha, group.TakesHits) = (0, false));
        Object.Add("strip", strip =>
        {
            strip.Rect.Pin(0.5f, 0).At(0, 120);
            strip.Add<Image>(image => image.Color = new Color(0, 0, 0, 0.75f));
            strip.Add("text", text =>
            {
                text.Rect.Fill();
                _label = text.Add<Label>(label => (label.Size, label.Alignment) = (36, new Vector2(0.5f)));
            });
        });
    }

    protected internal override void Step()
    {
        if (Engine.Current.Time.Real >= _end)
            _group.Alpha = 0;
    }
}
