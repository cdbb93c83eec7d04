using Fernway.Frame;

namespace Fernway.Script;

public enum eLocaleLanguage { JP, EN }

public static class eLocaleLanguageExtension
{
    /// <summary>The ending of the files with this language's texts.</summary>
    public static string GetEventName(this eLocaleLanguage language) => language == eLocaleLanguage.JP ? "_jp" : "_en";
}

/// <summary>Which languages the game offers, and how the first start chooses among them.</summary>
public sealed record LocaleManagerObject
{
    /// <summary>Off, the game is always Japanese.</summary>
    public bool m_localeEnable { get; init; } = true;

    /// <summary>By language.</summary>
    public bool[] m_languageEnables { get; init; } = [true, true];

    /// <summary>Off, the first start takes <see cref="m_defaultInitLanguage"/> in place of the system's language.</summary>
    public bool m_initPlayUseDeviceLanguage { get; init; } = true;
    public eLocaleLanguage m_defaultInitLanguage { get; init; }
}

/// <summary>Knows the language of this run. It is chosen once, before anything with a text in it is loaded.</summary>
public sealed partial class LocaleManager : ManagerSingleton<LocaleManager>
{
    public eLocaleLanguage m_now_language;

    public LocaleManagerObject m_selfObject { get; set; } = new();

    /// <summary>Whether the settings offer a choice of language.</summary>
    public bool CheckEnable() => m_selfObject.m_localeEnable;

    /// <summary>The language that the game speaks when this one is asked for.</summary>
    public eLocaleLanguage CheckCanUseLanguage(eLocaleLanguage wanted) =>
        !CheckEnable() ? eLocaleLanguage.JP : m_selfObject.m_languageEnables.ElementAtOrDefault((int)wanted) ? wanted : eLocaleLanguage.EN;

    public eLocaleLanguage GetDeviceLanguage() =>
        CheckCanUseLanguage(Engine.Current.Device.IsJapanese ? eLocaleLanguage.JP : eLocaleLanguage.EN);

    /// <summary>The current language; Japanese until the settings have been read.</summary>
    public static eLocaleLanguage Language => InstanceOrNull?.m_now_language ?? eLocaleLanguage.JP;
}
