namespace Fernway.Tests.Ui;

public class LineBreakTests
{
    /// <summary>Every sign is one wide, tags are nothing.</summary>
    [Theory]
    [InlineData("あいうえおかき", "あいう|えおか|き")]
    [InlineData("あいうっえ。", "あい|うっえ。")]
    [InlineData("あい「う」え", "あい|「う」|え")]
    [InlineData("あいう\nえ", "あいう|え")]
    [InlineData("<b>あい</b>うえ", "<b>あい</b>う|え")]
    public void Lines_end_where_Japanese_lets_them(string text, string broken) =>
        Assert.Equal(broken.Replace('|', '\n'), LineBreakText.GetFormattedText(text, 3, Width));

    [Fact]
    public void English_words_stay_whole() =>
        Assert.Equal("the old\nlamp is\nout.", LineBreakText.GetFormattedText("the old lamp is out.", 8, Width));

    static float Width(string text) => System.Text.RegularExpressions.Regex.Replace(text, "<.*?>|\n", "").Length;
}
