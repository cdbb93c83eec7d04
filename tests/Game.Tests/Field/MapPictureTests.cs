/*
 * Checks that a map is painted into one small picture, kept until another map needs one, and that
 * icon numbers find their cell.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

public sealed class MapPictureTests : IDisposable
{
    readonly Engine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void The_whole_map_is_drawn_once_and_released_for_the_next()
    {
        var grid = Maps.Draw(40, 30, 128);
        Array.Fill(grid.Atlas.Set.m_atlasTexture.Pixels, new Color32(10, 200, 30));
        Array.Fill(grid.m_tiles_step, TileMapData.STEP_UMI);
        var picture = MapPicture.Of(grid);
        // 40 by 30 chips give 240 by 180 pixels, six to a chip.
        Assert.Equal((new Vector2(240, 180), new Color32(10, 200, 30)), (picture.Size, picture.Pixels[0]));
        Assert.Same(picture, MapPicture.Of(grid));

        MapPicture.Of(Maps.Draw(5, 5, 128));
        Assert.True(picture.Disposed);
    }

    /// <summary>
    /// With four cells to a row, icon 5 is the second in the second row: x is 0.25, and y is 0
    /// because v counts from the bottom.
    /// </summary>
    [Fact]
    public void Icon_cells_run_row_by_row_from_the_top() =>
        Assert.Equal(new Rect(0.25f, 0, 0.25f, 0.5f), MapView.IconUv(5, new Vector2(128, 64)));
}
