/*
 * Turns each .tiles file directly inside the folder into two outputs that share its base name: the
 * atlas as a PNG and a JSON description that points back at it.
 */
using Fernway.ContentBuilder.Pictures;
using Fernway.Field;

namespace Fernway.ContentBuilder.Tiles;

/// <summary>Writes every tile set of content/art/tiles with its texture, and a picture of the ids for map authors.</summary>
public static class TileSets
{
    public static void Write(string folder, Gallery gallery, Output output, Problems problems)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*.tiles"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var set = new TileSetFile(file, gallery, problems);
            output.Write($"Texture/{name}.png", set.Atlas.ToPng());
            // m_atlasTexture has to name the PNG written above, without its extension. The X and Y
            // of a page are pixels in that atlas, not tiles.
            output.Write($"TileSet/{name}.json", new
            {
                TileWidth = TileSetFile.Tile,
                TileHeight = TileSetFile.Tile,
                m_atlasTexture = "Texture/" + name,
                SubTilesets = TileSetFile.Pages.Select(static page => new { HasAutotiles = page.HasAreas, page.X, page.Y }),
                AutotileCollType = TileRuns.Write([.. set.Collision]),
            });
        }
    }
}
