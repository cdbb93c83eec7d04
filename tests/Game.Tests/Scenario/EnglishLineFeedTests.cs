namespace Fernway.Tests.Scenario;

public sealed class EnglishLineFeedTests
{
    static readonly string[] Words = ["a", "of", "the", "lamp", "tower", "sheep,", "nobody", "<b>sleeps</b>", "wonderfully", "Mr. Hale", "yes"];

    static string Convert(string text) => EnglishLineFeedConverter.Convert(text, static _ => 10);

    [Theory]
    [InlineData("Come with me to the harbour. Follow me. Why?", "Come with me to the %rharbour. Follow me. %w%cWhy?")]
    [InlineData("I will come back before night. Yes. Run! Yes.", "I will come back before %rnight. Yes. %w%cRun! Yes. ")]
    [InlineData("Wait, Mr. Hale! The bridge is closed tonight.%w%cCome back tomorrow.%F",
        "Wait, Mr. Hale! The bridge is %rclosed tonight. %w%cCome back tomorrow.%w%F")]
    [InlineData("One line%Lanother line%rthird", "One line%ranother line third ")]
    public void Lines_break_where_sentences_like_it(string text, string broken) => Assert.Equal(broken, Convert(text));

    [Fact]
    public void A_long_sentence_goes_over_pages()
    {
        var pages = Convert(string.Join(' ', Enumerable.Repeat("abcdefghi", 20))).Split("%w%c");
        Assert.Equal(["2 3 3", "3 3", "3 3"], pages.Select(page =>
            string.Join(' ', page.Split("%r").Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length))));
    }

    [Theory]
    [InlineData("Now, the Far Tower... Which way was %rit?%w%F", "Now, the Far Tower...%rWhich way was it?%w%F")]
    [InlineData("We just have to call him from the %rmap. %w%cGood.", "We just have to call%rhim from the map.%w%cGood.")]
    public void No_word_is_left_alone(string lines, string even) => Assert.Equal(even, EvenLines.Of(lines, static text => 10 * text.Length));

    [Fact]
    public void No_word_is_lost_and_no_page_is_too_long()
    {
        var random = new Random(1);
        for (var i = 0; i < 3000; i++)
        {
            var text = string.Concat(Enumerable.Range(0, random.Next(1, 40)).Select(_ =>
                Words[random.Next(Words.Length)] + (random.Next(5) == 0 ? ".!?"[random.Next(3)] : "") + " ")).Trim() + ".";
            var broken = Convert(text + "%w%F");
            Assert.EndsWith("%w%F", broken);
            var even = EvenLines.Of(broken, static text => 10 * text.Length);
            Assert.Equal(Count(broken), Count(even));
            Assert.Equal(Joined(broken), Joined(even));
            Assert.All(broken.Split("%c"), page => Assert.InRange(page.Split("%r").Length, 1, 3));
            Assert.Equal(text, Joined(broken));
        }

        static string Count(string broken) => string.Join(' ', broken.Split("%c").Select(static page => page.Split("%r").Length));
        static string Joined(string broken) => string.Join(' ', broken.Replace("%w", "").Replace("%F", "").Replace("%c", " ").Replace("%r", " ")
            .Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }
}
