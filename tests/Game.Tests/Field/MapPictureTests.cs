using System.Numerics;

namespace Fernway.Tests.Field;

public class MapPictureTests
{
    [Fact]
    public void A_map_is_shown_whole_and_a_leader_where_he_stands()
    {
        var grid = Maps.Draw(40, 30, 128);
        Array.Fill(grid.Atlas.Set.m_atlasTexture.Pixels, new Color32(10, 200, 30));
        var map = MapPicture.Draw(grid);
        Assert.Equal((new Vector2(240, 180), new Color32(10, 200, 30)), (map.Size, map.Texture.Pixels[0]));
        Assert.Equal(new Vector2(164, -120), new Vector2(320, 240) * map.PointOf(new Vector2(4.92f, -3.6f)), (a, b) => Vector2.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void Of_a_world_only_the_islands_are_shown()
    {
        var grid = Maps.Draw(100, 80, 128);
        Array.Fill(grid.m_tiles_step, TileMapData.STEP_UMI);
        grid.m_tiles_step[60 + 40 * 100] = grid.m_tiles_step[69 + 49 * 100] = 7;
        var map = MapPicture.Draw(grid);
        Assert.Equal(new ChipRect(55, 35, 20, 20), map.Area);
        Assert.Equal(new Vector2(0, 0), map.PointOf(new Vector2(1, -1)));
    }
}
