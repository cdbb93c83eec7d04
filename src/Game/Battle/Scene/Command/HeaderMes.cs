/*
 * Shows one line of text in a box pinned to the top centre of the screen. The constructor builds
 * it hidden; Show only queues work, so the box changes when the queue reaches that step.
 */
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>The strip across the top that tells that an enemy has left.</summary>
public sealed class HeaderMes
{
    const float HEADER_MES_MIN_W = 800, HEADER_MES_ADD_W = 300, Height = 92;

    readonly UiRect _strip;
    readonly Label _text;
    readonly CanvasGroup m_header_mes_group;

    public HeaderMes(UiRect screen)
    {
        _strip = screen.Box("header").Sized(HEADER_MES_MIN_W, Height);
        _strip.Pin(0.5f, 1).At(0, -BattleLayout.TopHeight - 3 * BattleLayout.TopMargin);
        _strip.DarkWindow();
        m_header_mes_group = _strip.Object.Add<CanvasGroup>();
        _text = _strip.Box("text").Fill().Text("", 40, Kit.Paper);
        _strip.Object.Active = false;
    }

    /// <summary>Appears in its turn, and stays.</summary>
    public void Show(ViewQueue queue, string text, float fade, float stay)
    {
        // The text is set in the begin step, not at the call, so a message still waiting in the
        // queue does not overwrite the one on show.
        queue.Over(fade, alpha => m_header_mes_group.Alpha = alpha, begin: () =>
        {
            _text.Text = text;
            // The strip grows with its text but keeps a minimum: a text 400 wide leaves it at 800,
            // one 600 wide makes it 900.
            _strip.Size = new(Math.Max(HEADER_MES_MIN_W, _text.Measure(text).X + HEADER_MES_ADD_W), Height);
            _strip.Object.Active = true;
        }, next: false);
        queue.Wait(stay);
    }
}
