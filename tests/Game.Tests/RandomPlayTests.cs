using Fernway.RandomPlayer;

namespace Fernway.Tests;

/// <summary>A taste of <c>tools/RandomPlayer</c>, which plays many more seeds.</summary>
public sealed class RandomPlayTests
{
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Nothing_that_a_player_presses_breaks_the_game(int seed)
    {
        using var session = new Session(seed);
        if (session.Play(frames: 8000) is { } fault)
            Assert.Fail(fault);
    }
}
