/*
 * Loads the drawings of content/art into one Gallery, then runs the writers of skin, built-in
 * pictures, icon pages, tile sets and sheet and effect groups in parallel. The writers share that
 * gallery and the same output. They ask for pictures by name, so one that several of them need is
 * painted once.
 */
using Fernway.ContentBuilder.Effects;
using Fernway.ContentBuilder.Tiles;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>Everything that is drawn: the skin, the pictures that come with the program, and the groups that are installed.</summary>
public static class ArtStep
{
    public static Step Create(string content, Problems problems) =>
        new("art", ["art", "effects"], [typeof(ArtStep)], output => Make(content, output, problems));

    static void Make(string content, Output output, Problems problems)
    {
        var art = Path.Combine(content, "art");
        var gallery = new Gallery(art, problems);
        // Painting relies on the gallery's check for missing and circular drawings, so no writer
        // starts once a problem is on record.
        if (problems.Any)
            return;
        Parallel.Invoke(
        [
            () => Skin.Write(Path.Combine(art, "ui"), gallery, output),
            () => WriteBuiltIn(Path.Combine(art, "builtin"), gallery, output),
            () => IconPages.Write(gallery, output),
            () => new TextureGroup(gallery).Write(output),
            () => TileSets.Write(Path.Combine(art, "tiles"), gallery, output, problems),
            .. SheetGroup.All(gallery).Select(group => (Action)(() => group.Write(output))),
            .. EffectNames.Groups.Select(table => (Action)(() => new EffectGroup(table, content, gallery, problems).Write(output))),
        ]);
    }

    /// <summary>Drawings of art/builtin keep their folder and name: builtin/ImgEff/wave.draw becomes Texture/ImgEff/wave.png.</summary>
    static void WriteBuiltIn(string folder, Gallery gallery, Output output)
    {
        foreach (var name in gallery.Names.Where(name => gallery[name].File.StartsWith(folder, StringComparison.Ordinal)).ToList())
        {
            var path = Engine2D.AssetPath.Relative(folder, Path.GetDirectoryName(gallery[name].File)!);
            // A dot marks a further part, such as wave.crest from wave.draw. Other drawings can
            // use it, but it gets no texture of its own here.
            if (!name.Contains('.'))
                output.Write($"Texture/{path}/{name}.png", gallery.Paint(name).ToPng());
        }
        output.Write("Texture/window_icon.ico", WindowsIcon.Of(gallery.Paint("window_icon_small"), gallery.Paint("window_icon")));
    }
}
