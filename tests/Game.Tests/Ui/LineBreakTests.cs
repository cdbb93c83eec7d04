/*
 * Checks where LineBreakText ends its lines, by Japanese and by English rules. Width stands in for
 * the measure of a font, so the limits 3 and 8 count letters, and a | in the expected texts marks
 * a break. Each theory sets the language first, because the rules depend on it.
 */
namespace Fernway.Tests.Ui;

public sealed class LineBreakTests : IDisposable
{
    readonly Engine _engine = new();
    readonly LocaleManager _locale;

    public LineBreakTests() => _locale = _engine.Tree.Persistent.Add<LocaleManager>();

    public void Dispose() => _engine.Dispose();

    /// <summary>Every sign is one wide, tags are nothing.</summary>
    [Theory]
    [InlineData("あいうえおかき", "あいう|えおか|き")]
    [InlineData("あいうっえ。", "あい|うっえ。")]
    [InlineData("あい「う」え", "あい|「う」|え")]
    [InlineData("あいう。」と", "あいう。」|と")]
    [InlineData("あいう\n え", "あいう| え")]
    [InlineData("<b>あい</b>うえ", "<b>あい</b>う|え")]
    public void Lines_end_where_Japanese_lets_them(string text, string broken)
    {
        _locale.m_now_language = eLocaleLanguage.JP;
        // In あいうっえ。 the small っ may not begin a line, so う goes down with it, and 。 hangs out as a
        // fourth sign for the same reason.
        Assert.Equal(broken.Replace('|', '\n'), LineBreakText.GetFormattedText(text, 3, Width));
    }

    [Theory]
    [InlineData("the old lamp is out.", "the old|lamp is|out.")]
    [InlineData("wonderfully so", "wonderfully|so")]
    public void English_words_stay_whole(string text, string broken)
    {
        _locale.m_now_language = eLocaleLanguage.EN;
        // The word "wonderfully" is 11 wide and passes the limit of 8 rather than be cut.
        Assert.Equal(broken.Replace('|', '\n'), LineBreakText.GetFormattedText(text, 8, Width));
    }

    [Fact]
    public void A_box_that_gets_narrower_breaks_its_text_anew()
    {
        var box = SceneObject.Make(null, "text", o => o.Add<Label>());
        box.Rect.Sized(2000, 100);
        box.Add<LineBreakText>().SetText("the old lamp");
        box.Rect.Sized(1, 100);
        _engine.Step(0.1);
        // No two words fit into one pixel, so each gets a line. SetText is not called again: the
        // frame itself has to notice the new width.
        Assert.Equal(3, box.Get<Label>()!.Text.Split('\n').Length);
    }

    static float Width(string text) => System.Text.RegularExpressions.Regex.Replace(text, "<.*?>|\n", "").Length;
}
