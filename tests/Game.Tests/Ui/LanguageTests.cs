/*
 * Checks how LocaleManager settles the language of a run from the device and from the integer
 * settings of the save. The constructor keeps a reference to the settings array, so the tests read
 * and write the same words that Initialize works with. Each call of Initialize stands for the
 * start of a run, so whatever a test puts into the device or the array must be there before that
 * call.
 */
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
        // The device is turned round before the second start, so the same answer shows that the
        // first run's language was kept.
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
        // The mark of a waiting choice must be back at 0 once a run has taken the choice over.
        Assert.Equal(0, _words[SYS_LOCALE_NEXT_PLAY_SET]);
    }

    [Theory]
    [InlineData(true, 320, 42, 0.13f)]
    [InlineData(false, 400, 28, 0)]
    public void Boxes_and_letters_take_only_the_values_they_name_in_the_language_of_the_run(
        bool japanese, float width, float letters, float pivot)
    {
        Engine.Device.IsJapanese = japanese;
        _locale.Initialize();
        var box = Canvas.Rect.Box("box").Sized(10, 20).At(3, 4);
        var label = box.Text("kept");
        box.Object.Add(new LocaleText { m_fontSizeID = LocaleFontNames.MENU_ITEM_TAB_ID });
        box.Object.Add(new LocaleRectTransform
        {
            m_size_w_id = LocaleRectNames.MENU_TOP_SYS_SEL_BTN_ID, m_pivot_id = LocaleRectNames.MENU_CHARA_EQU_HEADER_ID,
        });
        // Width and pivot are the two values named by an ID, so the height 20 and the place (3, 4)
        // must stay as they were set.
        Assert.Equal((new(width, 20), new(3, 4), pivot), (box.Size, box.AnchoredPosition, box.Pivot.X));
        Assert.Equal(("kept", letters), (label.Text, label.Size));
    }

    [Fact]
    public void A_language_that_does_not_exist_is_English()
    {
        (_words[SYS_LOCALE_INIT], _words[SYS_LOCALE]) = (1, 7);
        // The words say that a language is already settled and that it is number 7, which does not
        // exist.
        _locale.Initialize();
        Assert.Equal(EN, _locale.m_now_language);
    }
}
