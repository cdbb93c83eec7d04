namespace Fernway.Script;

/// <summary>
/// The texts that the program itself shows: labels, questions, help pages. Callers replace what stands in 【】. Texts of the story
/// and of the tables come with the event files.
/// </summary>
public static partial class LocaleTextNames
{
    public static string GetLocaleText(int id) => GetLocaleText(id, LocaleManager.Language);

    /// <summary>The text of an id, "" for ids that have none.</summary>
    public static string GetLocaleText(int id, eLocaleLanguage language)
    {
        var texts = InterfaceTexts.Of(Engine.Current)[language];
        return (uint)id < texts.Length ? texts[id] : "";
    }
}
