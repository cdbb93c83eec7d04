/*
 * Checks scroll lists: how a few row objects stand for many entries, and how taps, keys and
 * scrolling reach the right one. Numbers is the list under test; it gives each row's button the
 * index of its entry, so a press can be read back through UIManager as a number, with -1 for none.
 * NewList steps one frame before a test goes on. Heights count upwards, so row 0 has its top at
 * 600 and later rows lie below it.
 */
using System.Numerics;

namespace Fernway.Tests.Ui;

public class ListTests : UiTest
{
    sealed class Numbers : ScrollListController
    {
        /// <summary>
        /// Counts by entry how often a row was filled with it, so needless refilling shows as a
        /// number above 1.
        /// </summary>
        public readonly Dictionary<int, int> Filled = [];

        /// <summary>
        /// The number given to CreateList serves as the length of the list itself.
        /// </summary>
        protected override int SetNodeCreateLength(int id) => id;
        protected override ListNode MakeNode(UiRect box) => new(box, box.RowButton());

        protected override void SetNodeUnique(int index, ListNode node)
        {
            // A node is used again for other entries, so its button needs the index at each
            // filling; otherwise a press would report the entry shown before.
            node.Button.SelectIndex = index;
            Filled[index] = Filled.GetValueOrDefault(index) + 1;
        }
    }

    /// <summary>Six rows of 100 pixels are in view.</summary>
    Numbers NewList(int length, int columns = 1)
    {
        var list = new Numbers { SelfData = new ScrollListSetting(new Vector2(100), columns) };
        SceneObject.Make(Canvas, "box", box => box.Rect.Pin(0, 0).Sized(400, 600).List(list));
        list.CreateList(length);
        Player.Step();
        return list;
    }

    int ReadSelect() => Latch.GetButtonEvent(eButtonActionType.Select, false);

    [Fact]
    public void Few_nodes_show_many_entries()
    {
        var list = NewList(200);
        list.Scroll.Scrolled = 12_345;
        Player.Step();
        // One child is not a row. The view of 600 pixels touches up to seven rows of 100, which
        // leaves one node to spare.
        Assert.Equal(8, list.Object.ChildCount - 1);
        Assert.Null(list.GetNode(0));
        // Entry 123 has its top at 12,345 + 600 - 12,300 = 645, so it is cut by the upper edge,
        // and the tap at 590 below still hits it.
        for (var visible = 123; visible <= 129; visible++)
            Assert.Equal(12_345 + 600 - visible * 100, list.GetNode(visible)!.Box.WorldBounds.Top, 0.01);
        Player.Tap(new Vector2(50, 590));
        Assert.Equal(123, ReadSelect());
    }

    [Fact]
    public void An_endless_sideways_list_shows_its_last_entry_before_the_first()
    {
        var setting = new ScrollListSetting(new Vector2(100))
        {
            ListType = ScrollListController.eListType.InfiniteScroll, ScrollDirection = ScrollListController.eScrollDirection.Horizontal,
        };
        var list = Canvas.Add("box").Rect.Pin(0, 0).Sized(400, 100).List(new Numbers { SelfData = setting });
        list.CreateList(20);
        var cursor = Canvas.Rect.Cursor(list);
        cursor.StartCursor(0);
        Player.Step();
        Push(cursor, Keys.Left);
        // Left from entry 0 goes one width back to -100 instead of running forward to 1900, where
        // entry 19 would otherwise stand.
        Assert.Equal((19, -100f), (ReadSelect(), list.Scroll.Scrolled));
        Player.Step(30);
        // At -100 the first 100 pixels belong to entry 19, so x = 150 lies on entry 0.
        Player.Tap(new Vector2(150, 50));
        Assert.Equal(0, ReadSelect());
    }

    [Fact]
    public void The_confirm_key_finds_its_row_after_the_wheel_has_moved_it_far_away()
    {
        var list = NewList(200);
        var cursor = Canvas.Rect.Cursor(list);
        cursor.StartCursor(2);
        // At 9000 no node shows entry 2 any more. Enter has to bring the list back to 200, where
        // that row is the top one, before its button can be pressed.
        list.Scroll.ScrollTo(9000);
        Push(cursor, Keys.Enter);
        Assert.Equal((2, 200f), (ReadSelect(), list.Scroll.Scrolled));
    }

    [Fact]
    public void A_row_is_filled_again_only_when_it_shows_another_entry()
    {
        var list = NewList(200);
        // One pixel of row 0 is still in view at 99, so no entry may be filled a second time.
        list.Scroll.Scrolled = 99;
        Player.Step(10);
        Assert.All(list.Filled, filled => Assert.Equal(1, filled.Value));
    }

    [Fact]
    public void Keys_go_round_and_scroll_only_when_they_must()
    {
        var list = NewList(20);
        var cursor = Canvas.Rect.Cursor(list);
        cursor.StartCursor(0);
        var scrolled = new List<int>();
        for (var i = 1; i <= 20; i++)
        {
            Push(cursor, Keys.Down);
            Assert.Equal(i % 20, ReadSelect());
            scrolled.Add((int)list.Scroll.Scrolled);
        }
        // Entries 1 to 5 are in view from the start. Entry 6 needs 100, entry 19 needs 20 x 100 -
        // 600 = 1400, and the twentieth press goes round to entry 0.
        Assert.Equal([0, 0, 0, 0, 0, 100, 200, 300, 400, 500, 600, 700, 800, 900, 1000, 1100, 1200, 1300, 1400, 0], scrolled);
        Push(cursor, Keys.Up);
        Assert.Equal((19, 1400f), (ReadSelect(), list.Scroll.Scrolled));
    }

    void Push(HardkeyCursorEntry cursor, Keys key)
    {
        Player.Hold(key);
        Player.Step();
        // The cursor is asked while the key is still down. The frame after the release lets the
        // next push count as a new press.
        cursor.RequestListProc();
        Player.Release(key);
        Player.Step();
    }

    [Theory]
    [InlineData(6, Keys.Down, 0)]
    [InlineData(1, Keys.Up, 5)]
    [InlineData(0, Keys.Up, 6)]
    [InlineData(4, Keys.Left, 5)]
    [InlineData(5, Keys.Right, 4)]
    public void In_a_grid_keys_stay_in_their_row_or_column(int from, Keys key, int to)
    {
        // Seven entries fill the rows 0-1, 2-3, 4-5 and 6. Up from 1 leads to 5, since the right
        // column has nothing beside 6, while Up from 0 reaches 6.
        var cursor = Canvas.Rect.Cursor(NewList(7, columns: 2));
        cursor.StartCursor(from);
        Push(cursor, key);
        Assert.Equal(to, cursor.GetCursorNo());
    }

    [Fact]
    public void A_short_slide_is_a_click_and_a_long_one_scrolls()
    {
        var list = NewList(20);
        // Row 3 lies between 200 and 300. A slide of 40 pixels still clicks it, while the one of
        // 60 below scrolls instead.
        Player.Drag(new Vector2(50, 250), new Vector2(50, 290));
        Assert.Equal(3, ReadSelect());
        Player.Step(60);
        Player.Drag(new Vector2(50, 250), new Vector2(50, 310));
        Assert.Equal(-1, ReadSelect());
        Assert.True(list.Scroll.Scrolled > 50);
    }

    [Fact]
    public void A_slide_that_is_broken_off_clicks_nothing()
    {
        NewList(20);
        Player.FingerDown(new Vector2(50, 250));
        Player.Step();
        Player.FingerDown(new Vector2(50, 270));
        Player.Step();
        // The pointer goes while the finger is still down. The slide of 20 pixels was short enough
        // for a click, so only the breaking off may prevent it.
        Engine.Ui.Pointer.Enabled = false;
        Assert.Equal(-1, ReadSelect());
    }

    [Fact]
    public void The_guide_glides_to_the_pressed_row_and_scrolls_with_it()
    {
        var list = NewList(20);
        var control = list.Get<ButtonItemListControl>()!;
        control.ResetData();
        var guide = control.TrackingTarget;
        Assert.Equal(600, guide.WorldBounds.Top, 0.01);
        // The height 350 lies in row 2, whose top is at 400; the guide has to be on its way there
        // after two frames.
        Player.Tap(new Vector2(50, 350));
        Player.Step(2);
        Assert.InRange(guide.WorldBounds.Top, 401, 599);
        Player.Step(5);
        Assert.Equal(400, guide.WorldBounds.Top, 0.01);
        list.Scroll.Scrolled = 1000;
        Player.Step();
        // The guide moves with the rows: 400 and the scrolled 1000 make 1400.
        Assert.Equal(1400, guide.WorldBounds.Top, 0.01);
    }

    [Fact]
    public void A_list_filled_anew_starts_at_its_top()
    {
        var list = NewList(20);
        list.Scroll.Scrolled = 1400;
        // Three rows are 300 high and fit into the 600 of the view, so the old 1400 must go and
        // scrolling must be off.
        list.CreateList(3);
        Player.Step();
        Assert.Equal(0, list.Scroll.Scrolled);
        Assert.False(list.Scroll.Vertical);
        Assert.Null(list.GetNode(3));
        Player.Tap(new Vector2(50, 350));
        Assert.Equal(2, ReadSelect());
    }
}
