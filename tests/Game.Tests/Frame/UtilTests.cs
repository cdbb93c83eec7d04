/*
 * Checks small helpers: codes in texts that stand for character names, the parting of thousands,
 * and delays run by a host in the tree.
 */
namespace Fernway.Tests;

public class UtilTests
{
    /// <summary>
    /// A letter counts from A as 0, and two digits are the number itself. One digit is no code, and
    /// after an unknown code such as NAME_X the rest stays as it is.
    /// </summary>
    [Theory]
    [InlineData("NAME_A and NAME_07, NAME_A!", "<0> and <7>, <0>!")]
    [InlineData("NAME_B NAME_X NAME_A", "<1> NAME_X NAME_A")]
    [InlineData("NAME_1", "NAME_1")]
    [InlineData("nobody", "nobody")]
    public void Codes_stand_for_names(string text, string result) =>
        Assert.Equal(result, Util_Game.ConvertCharacterName(text, id => $"<{id}>"));

    /// <summary>
    /// An inserted name is not searched again; otherwise this one would be replaced without end.
    /// </summary>
    [Fact]
    public void A_name_that_looks_like_a_code_is_only_a_name() =>
        Assert.Equal("Hello NAME_A.", Util_Game.ConvertCharacterName("Hello NAME_A.", _ => "NAME_A"));

    /// <summary>
    /// Negative numbers get no separator.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1,000")]
    [InlineData(1234567, "1,234,567")]
    [InlineData(-5000, "-5000")]
    public void Thousands_are_parted(int value, string text) => Assert.Equal(text, Util.ConvertSeparator_1000(value));

    [Fact]
    public void Delays_end_after_their_frames_or_their_time()
    {
        using var engine = new Engine();
        var host = engine.Tree.Persistent.Add<FPSManager>();
        var done = new List<string>();
        // A delay of no frames runs inside Run itself, before any step.
        host.Run(Util.DelayMethodFrame(0, () => done.Add("now")));
        host.Run(Util.DelayMethodFrame(2, () => done.Add("frames")));
        // At half speed, one second of real time is over after two steps of 0.5, and one second of
        // game time after four.
        engine.Time.Scale = 0.5f;
        host.Run(Util.DelayMethodTime(1, false, () => done.Add("game time")));
        host.Run(Util.DelayMethodTime(1, true, () => done.Add("real time")));
        Assert.Equal(["now"], done);
        for (var i = 0; i < 4; i++)
            engine.Step(0.5);
        Assert.Equal(["now", "frames", "real time", "game time"], done);
    }
}
