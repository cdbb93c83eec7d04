/*
 * Makes one PNG for each entry of the texture table and writes them as a group. Write paints the
 * entries in parallel and has them all before WriteGroup is called; Paint takes the gallery's
 * drawing or else lays the digits of the name on a plain colour.
 */
using Fernway.Frame;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>The large pictures: portraits of battles, backgrounds, the title. One that nobody has drawn yet shows its number.</summary>
public sealed class TextureGroup(Gallery gallery)
{
    const string Colours = "bcghklopr";

    public void Write(Output output) => output.WriteGroup(AssetNames.Texture_Names.Label,
        AssetNames.Texture_Names.AsParallel().Select(id => (AssetNames.Texture_Names.GetFileName(id) + ".png", Paint(id).ToPng())).ToList());

    Picture Paint(int id)
    {
        var name = AssetNames.Texture_Names.GetDataName(id);
        if (gallery.Has(name))
            return gallery.Paint(name);
        var (width, height) = name.StartsWith("btl_char", StringComparison.Ordinal) ? (96, 192)
            : name.StartsWith("menu_bg", StringComparison.Ordinal) ? (490, 276) : (480, 270);
        var picture = new Picture(width, height);
        // The nine colours go round by id: 10 gives index 1, "c".
        picture.Pixels.AsSpan().Fill(Palette.Colour(Colours[id % Colours.Length]));
        var number = string.Concat(name.Where(char.IsAsciiDigit));
        // Two digits on a width of 480 start at 232 and 240; a name without digits stays plain.
        for (var i = 0; i < number.Length; i++)
            picture.Lay(gallery.Paint($"digits.{number[i]}"), width / 2 - 8 + 8 * i, height / 2 - 5);
        return picture;
    }
}
