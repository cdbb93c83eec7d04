namespace Fernway.Ui;

/// <summary>Gives the label beside it an interface text in the language of the run.</summary>
public sealed class LocaleText : Component
{
    public int m_textID { get; set; } = -1;

    /// <summary>For what was built before the language was known.</summary>
    public void UpdateLocale() => Get<Label>()!.Text = LocaleTextNames.GetLocaleText(m_textID);

    protected override void Created() => UpdateLocale();
}
