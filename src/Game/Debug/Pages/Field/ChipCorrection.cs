using System.Numerics;
using Fernway.Field;

namespace Fernway.Debug;

/// <summary>
/// How far the tile map moves the four edges of each chip's picture inwards, against seams between chips. The vectors hold u0, u1, v0
/// and v1.
/// </summary>
public sealed class ChipCorrection
{
    const int MostDigits = 10;

    /// <summary>What the first tile map had; null until one was found.</summary>
    Vector4? _initial;

    /// <summary>What was applied last, whichever map has come since.</summary>
    public Vector4 Now { get; private set; }

    /// <summary>Every change rebuilds the tiles.</summary>
    public bool m_map_auto_setting { get; set; }

    public int m_map_cor_digit_count { get; set => field = Math.Clamp(value, 0, MostDigits); } = 4;

    static FieldTileMap? TileMap => FieldTileMap.InstanceOrNull;

    public static void Map_MapDataSetting() => TileMap?.RefreshAllTiles();

    public long Map_GetDigitValue() => (long)Math.Pow(10, m_map_cor_digit_count);

    public void Map_Chip_Initialize()
    {
        if (_initial == null && TileMap is { } map)
            _initial = Now = new Vector4(
                map.GetTileMeshCorrect_u0(), map.GetTileMeshCorrect_u1(), map.GetTileMeshCorrect_v0(), map.GetTileMeshCorrect_v1());
    }

    /// <summary>Moves one of the four values by a step of the chosen precision.</summary>
    public void Map_Chip_PushBtn(int edge, int way) =>
        Map_SetChipCorrect(Now.WithElement(edge, Now[edge] + way * (1f / Map_GetDigitValue())));

    public void Reset()
    {
        if (_initial is { } initial)
            Map_SetChipCorrect(initial);
    }

    void Map_SetChipCorrect(Vector4 values)
    {
        if (TileMap is not { } map)
            return;
        Now = values;
        map.SetTileMeshCorrect_u0(values.X);
        map.SetTileMeshCorrect_u1(values.Y);
        map.SetTileMeshCorrect_v0(values.Z);
        map.SetTileMeshCorrect_v1(values.W);
        if (m_map_auto_setting)
            Map_MapDataSetting();
    }
}
