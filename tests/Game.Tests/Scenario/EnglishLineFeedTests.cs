/*
 * Checks how English text is broken into lines and pages by EnglishLineFeedConverter_2, where %r
 * starts a line and %w%c waits and starts a page. Fixed examples show single rules, one long
 * sentence shows the count of words per line, and random texts show that nothing is lost.
 */
namespace Fernway.Tests.Scenario;

public sealed class EnglishLineFeedTests
{
    /// <summary>
    /// The words include a comma, markup and a name with a full stop inside, at which no sentence
    /// ends.
    /// </summary>
    static readonly string[] Words = ["a", "of", "the", "lamp", "tower", "sheep,", "nobody", "<b>sleeps</b>", "wonderfully", "Mr. Hale", "yes"];

    /// <summary>
    /// Each character is 10 wide, so line lengths depend on the number of characters alone.
    /// </summary>
    static string Convert(string text) => EnglishLineFeedConverter_2.Convert(text, static _ => 10);

    /// <summary>
    /// Of the marks in the text, %L becomes a new line and %R a new page, while %r and %j turn into
    /// spaces. A wait is put before %F after a full sentence.
    /// </summary>
    [Theory]
    [InlineData("Come with me to the harbour. Follow me. Why?", "Come with me to the %rharbour. Follow me. %w%cWhy?")]
    [InlineData("I will come back before night. Yes. Run! Yes.", "I will come back before %rnight. Yes. %w%cRun! Yes. ")]
    [InlineData("Wait, Mr. Hale! The bridge is closed tonight.%w%cCome back tomorrow.%F",
        "Wait, Mr. Hale! The bridge is %rclosed tonight. %w%cCome back tomorrow.%w%F")]
    [InlineData("One line%Lanother line%rthird", "One line%ranother line third ")]
    [InlineData("Wanted:%La lamp that does not go out", "Wanted:%ra lamp that does not go out ")]
    [InlineData("One page%Ranother page", "One page%w%canother page ")]
    [InlineData("A very long way to go and%jstill a longer way back", "A very long way to go and still a longer way back ")]
    [InlineData("Run for it%N%w%F", "Run for it%F")]
    public void Lines_break_where_sentences_like_it(string text, string broken) => Assert.Equal(broken, Convert(text));

    [Fact]
    public void A_long_sentence_goes_over_pages()
    {
        var pages = Convert(string.Join(' ', Enumerable.Repeat("abcdefghi", 20))).Split("%w%c");
        // A word and its space take 100, and the lines hold 2 + 3 + 3, 3 + 3 and 3 + 3 words,
        // which makes the 20.
        Assert.Equal(["2 3 3", "3 3", "3 3"], pages.Select(page =>
            string.Join(' ', page.Split("%r").Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length))));
    }

    [Fact]
    public void No_word_is_lost_and_no_page_is_too_long()
    {
        // The fixed seed gives the same 3000 texts in each run.
        var random = new Random(1);
        for (var i = 0; i < 3000; i++)
        {
            var text = string.Concat(Enumerable.Range(0, random.Next(1, 40)).Select(_ =>
                Words[random.Next(Words.Length)] + (random.Next(5) == 0 ? ".!?"[random.Next(3)] : "") + " ")).Trim() + ".";
            var broken = Convert(text + "%w%F");
            Assert.EndsWith("%w%F", broken);
            // %c stands only between pages, and %r between lines, so one more part than marks is
            // counted: at most two breaks on a page.
            Assert.All(broken.Split("%c"), page => Assert.InRange(page.Split("%r").Length, 1, 3));
            Assert.Equal(text, Joined(broken));
        }

        // Breaks turn into spaces and doubled spaces collapse, so the comparison is about the
        // words and their order.
        static string Joined(string broken) => string.Join(' ', broken.Replace("%w", "").Replace("%F", "").Replace("%c", " ").Replace("%r", " ")
            .Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }
}
