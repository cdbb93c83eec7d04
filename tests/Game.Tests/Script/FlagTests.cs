/*
 * Checks how scripts ask about flags, by one signed reference through CheckFlag or by several
 * joined in a FlagChecker. A positive number asks for a flag that is on, a negative one for a flag
 * that is off, and 0 holds without any flag.
 */
namespace Fernway.Tests.Script;

public class FlagTests
{
    [Theory]
    [InlineData(0, true)]
    [InlineData(31, true), InlineData(-31, false)]
    [InlineData(32, false), InlineData(-32, true)]
    public void Reference_reads_set_and_clear(int reference, bool holds)
    {
        using var engine = new Engine();
        var events = new EventManager();
        events.Flags[31] = true;
        Assert.Equal(holds, events.CheckFlag(reference));
    }

    /// <summary>
    /// With flag 7 on, -8 holds because flag 8 is off. An empty list fails for And too, unlike the
    /// usual rule that "all of nothing" is true.
    /// </summary>
    [Theory]
    [InlineData(FlagChecker.eCheckType.And, new[] { 7, -8 }, true)]
    [InlineData(FlagChecker.eCheckType.And, new[] { 7, 8 }, false)]
    [InlineData(FlagChecker.eCheckType.Or, new[] { 8, 7 }, true)]
    [InlineData(FlagChecker.eCheckType.And, new int[0], false)]
    [InlineData(FlagChecker.eCheckType.Or, new int[0], false)]
    public void Several_references_make_one_condition(FlagChecker.eCheckType type, int[] references, bool holds)
    {
        using var engine = new Engine();
        var events = new EventManager();
        events.Flags[7] = true;
        Assert.Equal(holds, new FlagChecker(type, references).Check(events));
    }
}
