/*
 * Checks where Line and Grid put the children of a box, either through a frame step or by calling
 * Arrange directly. Positions are compared by upper left corner in world units, with y growing
 * upwards, so a list that runs downwards has falling y values.
 */
using System.Numerics;

namespace Engine2D.Tests.Ui;

public class LayoutTests : UiTest
{
    static Vector2 UpperLeft(SceneObject child) => new(child.Rect.WorldBounds.X, child.Rect.WorldBounds.Top);

    [Fact]
    public void Rebuilt_rows_find_their_place_before_they_start()
    {
        var list = Box(Canvas, "list", 0, 0, 300, 500);
        list.Add(new Line { Downwards = true, Padding = new Padding(10), Spacing = 5 });
        for (var i = 0; i < 3; i++)
            Box(list, "old", 0, 0, 100, 40);
        Step();
        // Destroyed children keep their index until the step, so 0, 1 and 2 still name the three
        // old rows here.
        for (var i = 0; i < 3; i++)
            list.Child(i).Destroy();
        Box(list, "hidden", 0, 0, 100, 40).Active = false;
        var first = Box(list, "first", 0, 0, 100, 40);
        var second = Box(list, "second", 0, 0, 100, 40).Add<NotesPlaceAtStart>();
        Step();
        // The padding gives 500 - 10 = 490 and the next row 490 - 40 - 5 = 445; neither the
        // destroyed rows nor the inactive one takes up room.
        Assert.Equal(new Vector2(10, 490), UpperLeft(first));
        Assert.Equal(new Vector2(10, 445), UpperLeft(second.Object));
        // The place noted in Started is already the final one, so the layout has to run before new
        // components start.
        Assert.Equal(second.Object.WorldPosition, second.Place);
    }

    sealed class NotesPlaceAtStart : Component
    {
        public Vector3 Place;
        protected override void Started() => Place = Object.WorldPosition;
    }

    [Fact]
    public void A_row_lies_where_it_is_aligned()
    {
        var bar = Box(Canvas, "bar", 0, 0, 300, 100);
        var row = bar.Add(new Line { Spacing = 20, Alignment = new Vector2(0.5f, 0) });
        var (a, b) = (Box(bar, "a", 0, 0, 60, 30), Box(bar, "b", 0, 0, 100, 50));
        // The row is 60 + 20 + 100 = 180 wide, and half of the 120 left over puts a at 60 and b at
        // 140.
        row.Arrange();
        Assert.Equal(new Vector2(60, 30), UpperLeft(a));
        Assert.Equal(new Vector2(140, 50), UpperLeft(b));
    }

    /// <summary>
    /// The fifth cell is in the second line of three, at x 110 and top 300 - 60 = 240, whether
    /// three columns are given or follow from two rows. With neither given, two cells of 100 fit
    /// into 220, so it opens the third line at 300 - 120 = 180.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 110, 240)]
    [InlineData(0, 2, 110, 240)]
    [InlineData(0, 0, 0, 180)]
    public void A_grid_fills_line_by_line(int columns, int rows, float leftOfFifth, float topOfFifth)
    {
        var box = Box(Canvas, "grid", 0, 0, 220, 300);
        var grid = box.Add(new Grid { CellSize = new Vector2(100, 50), Spacing = new Vector2(10), Columns = columns, Rows = rows });
        for (var i = 0; i < 5; i++)
            Box(box, "cell", 0, 0, 1, 1);
        grid.Arrange();
        Assert.Equal(new Vector2(100, 50), box.Child(4).Rect.Size);
        Assert.Equal(new Vector2(leftOfFifth, topOfFifth), UpperLeft(box.Child(4)));
    }
}
