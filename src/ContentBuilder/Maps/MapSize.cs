/*
 * Tests whether a rectangle of chips lies on a map: Holds gives the answer, and Check turns a no
 * into a SourceFault that is worded differently for a single chip.
 */
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>How large a map is, in chips.</summary>
readonly record struct MapSize(int Width, int Height)
{
    /// <summary>
    /// An area may reach the edge but not pass it: on a map 10 wide, X 8 with Width 2 fits, X 9
    /// with Width 2 does not.
    /// </summary>
    public bool Holds(ChipRect chips) => chips is { X: >= 0, Y: >= 0, Width: > 0, Height: > 0 }
        && chips.X + chips.Width <= Width && chips.Y + chips.Height <= Height;

    public void Check(ChipRect chips)
    {
        if (!Holds(chips))
            throw new SourceFault(chips is (var x, var y, 1, 1) ? $"{x} {y} is not on the map of {Width} x {Height}"
                : $"{chips.X} {chips.Y} {chips.Width} {chips.Height} is no area of the map of {Width} x {Height}");
    }
}
