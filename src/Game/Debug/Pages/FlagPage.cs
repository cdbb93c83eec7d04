/*
 * Lists the event flags page by page, each as a switch that writes straight back to EventManager's
 * flags. The page number is kept in Choices, where the header's page turner changes it and Draw
 * reads it.
 */
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>The story's switches, a hundred to a page.</summary>
public sealed class FlagPage : DebugPage
{
    internal const int FLAG_DRAW_MAX_COUNT = 100, FLAG_DRAW_LINE_COUNT = 10;
    /// <summary>
    /// Rounds up so that a part-filled last page counts: 250 flags would give (250 + 99) / 100 = 3.
    /// </summary>
    internal const int Pages = (EventFlags.Count + FLAG_DRAW_MAX_COUNT - 1) / FLAG_DRAW_MAX_COUNT;

    /// <summary>
    /// The filter cuts the last page short; with 250 flags, page 2 holds 200 to 249.
    /// </summary>
    internal static int[] FlagsOf(int page) =>
        [.. Enumerable.Range(page * FLAG_DRAW_MAX_COUNT, FLAG_DRAW_MAX_COUNT).Where(flag => flag < EventFlags.Count)];

    protected override void DrawHeader() => PageTurner(Choices.m_flag_page_count, Pages, page => Choices.m_flag_page_count = page);

    protected override void Draw()
    {
        var (events, flags) = (EventManager.Instance, FlagsOf(Choices.m_flag_page_count));
        Rows(flags.Length, FLAG_DRAW_LINE_COUNT, i =>
            Switch(events.CheckFlag(flags[i]), $"{flags[i]}", on => events.Flags[flags[i]] = on, Tenth));
    }
}
