using static Fernway.Save.SaveDataManager;
using static Fernway.Script.eLocaleLanguage;

namespace Fernway.Tests.Ui;

public class LanguageTests : UiTest
{
    readonly LocaleManager _locale;
    readonly int[] _words;

    public LanguageTests()
    {
        _words = Engine.Tree.Persistent.Add<SaveDataManager>().Share.Sys.m_sys_i;
        _locale = Engine.Tree.Persistent.Add<LocaleManager>();
    }

    [Theory]
    [InlineData(true, JP)]
    [InlineData(false, EN)]
    public void The_first_run_speaks_as_the_system_does(bool japanese, eLocaleLanguage spoken)
    {
        Engine.Device.IsJapanese = japanese;
        _locale.Initialize();
        Assert.Equal(spoken, _locale.m_now_language);
        Engine.Device.IsJapanese = !japanese;
        _locale.Initialize();
        Assert.Equal(spoken, _locale.m_now_language);
    }

    [Fact]
    public void A_chosen_language_waits_for_the_next_run()
    {
        Engine.Device.IsJapanese = false;
        _locale.Initialize();
        _locale.SetNextPlayLanguage(JP);
        Assert.Equal(EN, _locale.m_now_language);
        _locale.Initialize();
        Assert.Equal(JP, _locale.m_now_language);
        Assert.Equal(0, _words[SYS_LOCALE_NEXT_PLAY_SET]);
    }

    [Fact]
    public void A_language_that_does_not_exist_is_English()
    {
        (_words[SYS_LOCALE_INIT], _words[SYS_LOCALE]) = (1, 7);
        _locale.Initialize();
        Assert.Equal(EN, _locale.m_now_language);
    }
}
