using Fernway.Script;

namespace Fernway.Ui;

/// <summary>Gives the label beside it a text, a size and a colour by their ids in the language of the run; -1 is none.</summary>
public sealed class LocaleText : Component
{
    public int m_textID { get; set; } = -1;

    /// <summary>Rows of <see cref="LocaleFontNames"/>.</summary>
    public int m_fontSizeID { get; init; } = -1;
    public int m_font_color_id { get; init; } = -1;

    /// <summary>For what was built before the language was known.</summary>
    public void UpdateLocale()
    {
        var label = Get<Label>()!;
        if (m_textID != -1)
            label.Text = LocaleTextNames.GetLocaleText(m_textID);
        if (m_fontSizeID != -1)
            label.Size = LocaleFontNames.GetLocaleFont_Size(m_fontSizeID);
        if (m_font_color_id != -1)
            label.Color = LocaleFontNames.GetLocaleFont_Color(m_font_color_id);
    }

    protected override void Created() => UpdateLocale();
}
