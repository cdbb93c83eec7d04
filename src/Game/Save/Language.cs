using Fernway.Save;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Script;

public sealed partial class LocaleManager
{
    /// <summary>
    /// Chooses the language of this run once the player's settings are there: the first time that of the system, later the one
    /// that was chosen last. That is later than the creation of the manager, whose hook of the same name this hides.
    /// </summary>
    public new void Initialize()
    {
        var words = SaveDataManager.Instance.Share.Sys.m_sys_i;
        if (words[SYS_LOCALE_INIT] == 0)
        {
            words[SYS_LOCALE_INIT] = 1;
            words[SYS_LOCALE] = (int)(m_selfObject.m_initPlayUseDeviceLanguage ? GetDeviceLanguage() : m_selfObject.m_defaultInitLanguage);
        }
        else if (words[SYS_LOCALE_NEXT_PLAY_SET] > 0)
        {
            words[SYS_LOCALE] = words[SYS_LOCALE_NEXT_PLAY_SET] - 1;
            words[SYS_LOCALE_NEXT_PLAY_SET] = 0;
        }
        if (words[SYS_LOCALE] is not ((int)eLocaleLanguage.JP or (int)eLocaleLanguage.EN))
            words[SYS_LOCALE] = (int)eLocaleLanguage.EN;
        m_now_language = CheckCanUseLanguage((eLocaleLanguage)words[SYS_LOCALE]);
    }

    /// <summary>The language of the next start.</summary>
    public eLocaleLanguage NextPlayLanguage =>
        SaveDataManager.Instance.Share.Sys.m_sys_i[SYS_LOCALE_NEXT_PLAY_SET] is > 0 and var next ? (eLocaleLanguage)(next - 1) : Language;

    /// <summary>A running game keeps its language: another one counts from the next start on.</summary>
    public void SetNextPlayLanguage(eLocaleLanguage e)
    {
        SaveDataManager.Instance.Share.Sys.m_sys_i[SYS_LOCALE_NEXT_PLAY_SET] = (int)e + 1;
        SaveDataManager.Instance.SaveLoadProc(true, FILE_SHARE);
    }
}
