/*
 * Checks cursors that find the next button by its position instead of by links, and the hand that
 * points at it. The search is tested directly with lists of points, then through RequestProc with
 * real keys, and finally the hand is watched frame by frame. A result is always an index into the
 * given points or buttons.
 */
using System.Numerics;
using static Fernway.Ui.GamePadManager;

namespace Fernway.Tests.Ui;

public class FreeCursorTests : UiTest
{
    /// <summary>Two rows of three; the results are for up, down, left and right.</summary>
    [Theory]
    [InlineData(0, false, -1, "0301"), InlineData(4, false, -1, "1435"), InlineData(5, false, -1, "2545")]
    [InlineData(0, true, -1, "3321"), InlineData(5, true, -1, "2243")]
    [InlineData(1, true, 4, "1102"), InlineData(3, true, 4, "0055")]
    public void The_next_button_is_found_by_its_place(int from, bool wraps, int unusable, string expected)
    {
        // Buttons 0 to 2 form the upper row and 3 to 5 the lower. An unusable one becomes null, so
        // the others keep their index. From 4 without wrapping, "1435" means up to 1, down stays
        // on 4, left to 3 and right to 5.
        var places = Enumerable.Range(0, 6).Select(i => i == unusable ? null : (Vector2?)new(i % 3 * 400, i < 3 ? 250 : 0)).ToArray();
        var found = Enumerable.Range(0, 4)
            .Select(dir => NearPointSearchScript.ButtonNearPoint(places, from, places[from]!.Value, dir, wraps));
        Assert.Equal(expected, string.Concat(found));
    }

    /// <summary>
    /// The point (30, 95) is slightly nearer than (0, 100) but off the line, so it wins only with
    /// rows. For two equal points the later one wins normally and the first one with rows.
    /// </summary>
    [Theory]
    [InlineData(30, 95, false, 1), InlineData(0, 100, false, 2), InlineData(30, 95, true, 2), InlineData(0, 100, true, 1)]
    public void Being_in_line_wins_unless_the_layout_is_one_of_rows(float x, float y, bool rows, int expected) =>
        Assert.Equal(
            expected, NearPointSearchScript.ButtonNearPoint([Vector2.Zero, new(0, 100), new(x, y)], 0, default, KYE_DIC_U, false, rows));

    [Fact]
    public void Keys_and_taps_move_a_free_cursor_and_Circle_clicks()
    {
        var buttons = Enumerable.Range(0, 3).Select(i => Canvas.Add("button").Rect.At(i * 300, 0).Row().Surface(i)).ToArray();
        var cursor = Canvas.Rect.FreeCursor(buttons);
        Player.Step();
        Assert.Equal((KYE_DIC_L, 2), (Push(Keys.Left), cursor.GetCursorNo()));
        Assert.Equal((KeyConfirmed, 2), (Push(Keys.Enter), Latch.GetButtonEvent(eButtonActionType.Select, false)));
        Player.Tap(buttons[1].Object);
        Assert.Equal(1, cursor.GetCursorNo());

        int Push(Keys key)
        {
            Player.Hold(key);
            Player.Step();
            Player.Release(key);
            // The key is already released, but the query still sees the state of the last step.
            return cursor.RequestProc();
        }
    }

    [Theory]
    [InlineData(2, 1, 500, 100), InlineData(2, 1, 500, 16), InlineData(1, 4, 4, 16), InlineData(3, 3, 20, 8)]
    public void The_hand_keeps_off_other_buttons_and_the_edge(int columns, int rows, float left, float gap)
    {
        var boxes = Enumerable.Range(0, columns * rows)
            .Select(i => Canvas.Add("button").Rect.Pin(0, 0).Sized(300, 90)
                .At(left + i % columns * (300 + gap), 4 + i / columns * (90 + gap)))
            .ToArray();
        foreach (var box in boxes)
            box.Surface(0);
        var hand = Canvas.Rect.Hand();
        hand.Hand.Sized(78, 60);
        hand.Appear();
        // Every frame is checked, so the hand may not brush another button on its way either. It
        // may cover its own target, which it needs where the gaps are narrower than the hand.
        foreach (var target in boxes)
            for (var frame = 0; frame < 30; frame++)
            {
                hand.Target = target;
                Player.Step();
                var area = hand.Hand.WorldBounds;
                Assert.DoesNotContain(boxes, box => box != target && box.WorldBounds.Overlaps(area));
                Assert.True(area is { X: > 0, Y: > 0 });
            }
    }
}
