namespace Fernway.Script;

public enum eLocaleLanguage { JP, EN }

public static class eLocaleLanguageExtension
{
    /// <summary>The ending of the files with this language's texts.</summary>
    public static string GetEventName(this eLocaleLanguage language) => language == eLocaleLanguage.JP ? "_jp" : "_en";
}

/// <summary>Knows the language of this run. It is chosen once, before anything with a text in it is loaded.</summary>
public sealed partial class LocaleManager : ManagerSingleton<LocaleManager>
{
    public eLocaleLanguage m_now_language;

    /// <summary>The current language; Japanese as long as nobody has chosen.</summary>
    public static eLocaleLanguage Language => InstanceOrNull?.m_now_language ?? eLocaleLanguage.JP;
}
