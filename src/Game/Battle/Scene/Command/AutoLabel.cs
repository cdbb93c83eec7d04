/*
 * Fades a strip of text in, holds it and fades it out again. Show sets the text and picks the
 * phase to start from, and AutoLabel_Proc, called from BattleScene.Step, moves the phases on. Both
 * share one timer, which counts the time within the current phase and is not scaled by the battle
 * speed.
 */
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>The strip that tells a change of the auto mode, for two seconds. It hangs below the auto button.</summary>
public sealed class AutoLabel
{
    const float AUTO_LABEL_TIME_FAD = 0.13f, AUTO_LABEL_TIME_WAIT = 2, AUTO_LABEL_ADD_W = 200;

    /// <summary>
    /// The order matters: AutoLabel_Proc reaches the next phase by adding 1.
    /// </summary>
    enum Phase { AUTO_LABEL_OFF, AUTO_LABEL_ON_SHOW, AUTO_LABEL_ON_WAIT, AUTO_LABEL_ON_HIDE }

    readonly UiRect m_auto_label_img;
    readonly Label m_auto_label_text;
    readonly CanvasGroup _group;
    Phase m_auto_label_proc;
    float m_auto_label_timer;

    public AutoLabel(UiRect screen)
    {
        m_auto_label_img = screen.Box("auto_label").Sized(0, 64).Pin(1, 1)
            .At(-Kit.Gap, -BattleLayout.TopHeight - 2 * BattleLayout.TopMargin);
        _group = m_auto_label_img.DarkWindow().Object.Add<CanvasGroup>();
        m_auto_label_text = m_auto_label_img.Box("text").Fill().Text("", Kit.TextSmall, Kit.Paper);
        m_auto_label_img.Object.Active = false;
    }

    /// <summary>A label that stands only starts its wait anew.</summary>
    public void Show(AutoMode mode)
    {
        if (m_auto_label_proc == Phase.AUTO_LABEL_OFF)
            _group.Alpha = 0;
        // A label that is fading keeps its timer. Called 0.039 seconds into the fade-out, at alpha
        // 0.7, Show turns it back to ON_SHOW; the alpha stays at 0.7 until the new fade passes
        // that at 0.091 seconds, so it never drops.
        if (m_auto_label_proc is Phase.AUTO_LABEL_OFF or Phase.AUTO_LABEL_ON_WAIT)
            m_auto_label_timer = 0;
        if (m_auto_label_proc != Phase.AUTO_LABEL_ON_WAIT)
            m_auto_label_proc = Phase.AUTO_LABEL_ON_SHOW;
        m_auto_label_text.Text = GetLocaleText(mode switch
        {
            AutoMode.AUTO_ON => BTL_AUTO_LABEL_ON_ID,
            AutoMode.AUTO_ON_NORMAL_ONLY => BTL_AUTO_LABEL_ON_NORMAL_ID,
            _ => BTL_AUTO_LABEL_OFF_ID,
        });
        // The strip is as wide as its text plus 200; the height stays as built.
        m_auto_label_img.Size = m_auto_label_img.Size with { X = m_auto_label_text.Measure(m_auto_label_text.Text).X + AUTO_LABEL_ADD_W };
        m_auto_label_img.Object.Active = true;
    }

    public void AutoLabel_Proc()
    {
        if (m_auto_label_proc == Phase.AUTO_LABEL_OFF)
            return;
        m_auto_label_timer += Engine.Current.Time.Delta;
        var faded = Math.Min(m_auto_label_timer / AUTO_LABEL_TIME_FAD, 1);
        if (m_auto_label_proc != Phase.AUTO_LABEL_ON_WAIT)
            _group.Alpha = m_auto_label_proc == Phase.AUTO_LABEL_ON_SHOW ? Math.Max(_group.Alpha, faded) : 1 - faded;
        if (m_auto_label_timer < (m_auto_label_proc == Phase.AUTO_LABEL_ON_WAIT ? AUTO_LABEL_TIME_WAIT : AUTO_LABEL_TIME_FAD))
            return;
        // Each phase starts from 0, and time beyond the limit is dropped. After ON_HIDE comes
        // AUTO_LABEL_OFF, which also deactivates the strip.
        m_auto_label_timer = 0;
        m_auto_label_proc = m_auto_label_proc == Phase.AUTO_LABEL_ON_HIDE ? Phase.AUTO_LABEL_OFF : m_auto_label_proc + 1;
        m_auto_label_img.Object.Active = m_auto_label_proc != Phase.AUTO_LABEL_OFF;
    }
}
