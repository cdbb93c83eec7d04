using System.Numerics;

namespace Fernway.Frame;

/// <summary>
/// Helpers of the game's own world, a file for each topic. This one: where a map chip lies. A chip is 0.24 units wide, chip y counts
/// downwards, and a character placed on a chip stands in the middle of its lower edge.
/// </summary>
public static partial class Util_Game
{
    public const float MAP_CHIP_SIZE_UNIT = 0.24f;
    public const float MAP_CHIP_SIZE_UNIT_HALF = MAP_CHIP_SIZE_UNIT / 2;

    /// <summary>
    /// The place on a chip, or its upper left corner with <paramref name="centerCancel"/>. In map data a negative number means half a
    /// chip to the left, or up.
    /// </summary>
    public static Vector2 ConvertGridToMapCoordinate(int chipX, int chipY, bool centerCancel = false)
    {
        var x = Math.Abs(chipX) * MAP_CHIP_SIZE_UNIT + (centerCancel ? 0 : MAP_CHIP_SIZE_UNIT_HALF) - (chipX < 0 ? MAP_CHIP_SIZE_UNIT_HALF : 0);
        var y = -(Math.Abs(chipY) * MAP_CHIP_SIZE_UNIT) - (centerCancel ? 0 : MAP_CHIP_SIZE_UNIT) + (chipY < 0 ? MAP_CHIP_SIZE_UNIT_HALF : 0);
        return new Vector2(x, y);
    }

    /// <summary>Whole chips as world units, y as it is given. In map data a negative number lies a further half chip lower.</summary>
    public static Rect ConvertGridToMapRect(int x, int y, int width, int height)
    {
        return new Rect(Length(x), Length(y), Length(width), Length(height));

        static float Length(int chips) => chips * MAP_CHIP_SIZE_UNIT - (chips < 0 ? MAP_CHIP_SIZE_UNIT_HALF : 0);
    }

    /// <summary>Chips and their fractions as world units, y as it is given.</summary>
    public static Rect ConvertGridToMapRect(Rect chips) => new(chips.Min * MAP_CHIP_SIZE_UNIT, chips.Size * MAP_CHIP_SIZE_UNIT);

    /// <summary>
    /// The chip of a point. The last 40 % of a chip already count as the next one, so a finger that comes from the left or from above
    /// needs no aiming. Raise a character's position by half a chip to get the chip it stands on.
    /// </summary>
    public static (int X, int Y) ConvertMapCoordinateToGrid(Vector2 pos)
    {
        return (Chip(pos.X), Chip(-pos.Y));

        // Counted in ten thousandths, where a chip has 2,400.
        static int Chip(float at)
        {
            var fine = (int)(at * 10000);
            return fine / 2400 + (fine % 2400 >= 1440 ? 1 : 0);
        }
    }
}
