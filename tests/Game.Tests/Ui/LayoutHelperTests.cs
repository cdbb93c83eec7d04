/*
 * Checks the helpers that place things on a canvas: rows around an anchor, columns and grids that
 * size themselves, the marker that glides between boxes, and the marks that touches leave. The
 * expected numbers follow from boxes of 100 x 50 pixels and the gaps and paddings that a test
 * passes in. Rows and columns are computed by a direct call, while the marker and the marks are
 * watched over stepped frames.
 */
using System.Numerics;

namespace Fernway.Tests.Ui;

public class LayoutHelperTests : UiTest
{
    UiRect[] Boxes(UiRect parent, int count) => [.. Enumerable.Range(0, count).Select(_ => parent.Box("box").Sized(100, 50))];

    [Theory]
    [InlineData(UtilLayout.eHorizontalAnchor.Center, 3, -110), InlineData(UtilLayout.eHorizontalAnchor.Center, 4, -165)]
    [InlineData(UtilLayout.eHorizontalAnchor.Left, 3, 0), InlineData(UtilLayout.eHorizontalAnchor.Right, 3, -220)]
    public void A_row_stands_by_its_anchor_and_leaves_no_place_for_hidden_boxes(UtilLayout.eHorizontalAnchor anchor, int count, float first)
    {
        var boxes = Boxes(Canvas.Rect, count + 1);
        // The second of count + 1 boxes is hidden; a place kept for it would show as a step of 220
        // instead of 110.
        boxes[1].Object.Active = false;
        UtilLayout.DoHorizontalLayout(boxes, Canvas.WorldPosition, 10, anchor);
        var places = boxes.Where(box => box.Object.Active).Select(box => box.AnchoredPosition.X);
        // A step is 100 of width and 10 of gap. Three centred boxes begin one step left of the
        // middle, at -110, and four begin one and a half steps left, at -165.
        Assert.Equal(Enumerable.Range(0, count).Select(i => first + i * 110), places);
    }

    [Fact]
    public void A_column_is_as_high_as_its_children_and_those_are_sized_first()
    {
        var column = Canvas.Rect.Box("column");
        var size = column.Column(10, new Padding(5));
        Boxes(column, 2)[1].Object.Active = false;
        var grid = column.Box("grid");
        grid.Grid(new Vector2(100, 50), 3, new Vector2(10));
        Boxes(grid, 7);
        size.CalcProc();
        // Seven boxes in three columns make three rows: 3 x 100 + 2 x 10 = 320 wide and 3 x 50 + 2
        // x 10 = 170 high. The column's sum holds only if the grid has its size first.
        Assert.Equal((new Vector2(320, 170), 5 + 50 + 10 + 170 + 5f), (grid.Size, column.Size.Y));
    }

    [Fact]
    public void A_marker_glides_and_wraps_only_when_asked_to()
    {
        var boxes = Boxes(Canvas.Rect, 3);
        UtilLayout.DoHorizontalLayout(boxes, Canvas.WorldPosition, 0, UtilLayout.eHorizontalAnchor.Left);
        var marker = Canvas.Rect.Box("marker").Marker(boxes);
        Assert.Equal((0, 2), (marker.RequestMovePrev(1, false), marker.RequestMovePrev(1, true)));
        Player.Step(5);
        // Five frames bring the marker about a third of the way to the last box, 200 pixels on; a
        // jump would already be there.
        Assert.InRange(marker.Object.Rect.AnchoredPosition.X, 60, 70);
        // Three steps on from the last box without wrapping stay on it, and the glide under way
        // still has to end there.
        Assert.Equal(2, marker.RequestMoveNext(3, false));
        Player.Step(11);
        Assert.Equal(boxes[2].WorldBounds.Center, marker.Object.Rect.WorldBounds.Center);
    }

    [Fact]
    public void Marks_follow_taps_and_drags_unless_they_are_switched_off()
    {
        var settings = Engine.Tree.Persistent.Add<SaveDataManager>();
        var marks = Canvas.Add("marks").Add<TouchEffect>().Object.Child(0);
        for (var frame = 0; frame < 60; frame++)
        {
            Player.FingerDown(new Vector2(100 + frame * 5, 100));
            Player.Step();
        }
        Player.FingerUp();
        Player.Step(18);
        // Marks that have run out stay behind as hidden children, and 60 frames of dragging leave
        // no more than 18 of them.
        Assert.InRange(marks.ChildCount, 16, 18);
        Assert.Null(marks.Below<Image>(withHidden: false));

        Player.Tap(Canvas);
        Assert.Equal(Screen.Size / 2, marks.Below<Image>(withHidden: false)!.Object.Rect.WorldBounds.Center);
        Player.Step(18);
        settings.Share.Sys.m_sys_i[SaveDataManager.SYS_TAP_EFFECT] = 1;
        Player.Tap(Canvas);
        Assert.Null(marks.Below<Image>(withHidden: false));
    }
}
