/*
 * Checks how DebugCursor moves over a page that Draw reports to it widget by widget. Position 0 is
 * the back button; the others are the row, from 0, times 100 plus the column, from 1. The page is
 * drawn before the cursor moves.
 */
using Fernway.Debug;

namespace Fernway.Tests.Debug;

public class DebugCursorTests
{
    readonly DebugCursor _cursor = new();

    /// <summary>The back button, then rows of so many widgets.</summary>
    void Draw(params int[] rows)
    {
        _cursor.BeginPass();
        _cursor.Pass();
        foreach (var widgets in rows)
        {
            for (var i = 0; i < widgets; i++)
                _cursor.Pass();
            _cursor.EndRow();
        }
    }

    /// <summary>
    /// The moves run only while the assertion reads the sequence, and a second call goes on from
    /// where the first one ended.
    /// </summary>
    static IEnumerable<int> After(int times, Action move, DebugCursor cursor)
    {
        for (; times > 0; times--)
        {
            move();
            yield return cursor.At;
        }
    }

    [Fact]
    public void Up_and_down_stay_in_their_column()
    {
        Draw(2, 2, 2, 2, 1, 2, 2, 2, 2);
        _cursor.ToFirst();
        _cursor.Right();
        // The fifth row has a single widget. Down from 302 therefore goes to 802 in the last row,
        // while Up does count through 402.
        Assert.Equal([102, 202, 302, 802, 802], After(5, _cursor.Down, _cursor));
        Assert.Equal([702, 602, 502, 402, 302, 202, 102, 2, 0], After(9, _cursor.Up, _cursor));
    }

    [Fact]
    public void Left_and_right_run_on_over_the_ends_of_rows()
    {
        Draw(2, 2, 1);
        _cursor.ToFirst();
        Assert.Equal([2, 101, 102, 201, 201], After(5, _cursor.Right, _cursor));
        Assert.Equal([102, 101, 2, 1, 0, 0], After(6, _cursor.Left, _cursor));
    }
}
