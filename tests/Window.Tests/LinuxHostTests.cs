/*
 * Checks that the first variable with text decides the language, in the order LC_ALL, LC_MESSAGES,
 * then the rest: an empty LC_ALL is passed over, while "C.UTF-8" there overrules a Japanese
 * LC_MESSAGES.
 */
using Fernway.Desktop.Systems;

namespace Fernway.Tests;

public class LinuxHostTests
{
    [Theory]
    [InlineData(null, null, "ja_JP.UTF-8", true)]
    [InlineData(null, "en_GB.UTF-8", "ja_JP.UTF-8", false)]
    [InlineData("", "ja", "C", true)]
    [InlineData("C.UTF-8", "ja_JP", "ja_JP", false)]
    [InlineData(null, null, null, false)]
    public void The_language_is_the_one_of_the_system(string? all, string? messages, string? lang, bool japanese) =>
        Assert.Equal(japanese, LinuxHost.IsJapanese(name => name switch
        {
            "LC_ALL" => all,
            "LC_MESSAGES" => messages,
            _ => lang,
        }));
}
