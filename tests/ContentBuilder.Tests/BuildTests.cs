/*
 * Tests the built content and the steps that build it. Two tests read the "content" folder beside
 * the test assembly, so the content must have been built there before they run. The others work on
 * a temporary folder or on pictures in memory. xUnit creates a new instance for each test, so each
 * has its own folder, which Dispose deletes.
 */
using System.IO.Compression;
using System.Text;
using Engine2D;
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Effects;
using Fernway.ContentBuilder.Pictures;
using Fernway.ContentBuilder.Tiles;
using Fernway.Effects;
using Fernway.Frame;
using Picture = Fernway.ContentBuilder.Pictures.Picture;

namespace Fernway.Tests;

public sealed class BuildTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("build-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Every_key_of_the_game_can_be_loaded()
    {
        using var engine = new Engine { ContentFolder = Path.Combine(AppContext.BaseDirectory, "content") };
        var log = new List<string>();
        // Whatever the engine logs is collected, and a single message fails the test. That is how
        // a texture is judged, as it has no check of its own in Load.
        engine.Device.Log = log.Add;
        foreach (var table in AssetNames.All)
            foreach (var key in table.Where(id => !table.CheckRes(id)).Select(table.GetFileName))
                Load(engine.Assets, table.Label, key);
        // The log is read only after a step, so messages from that step count too.
        engine.Step(0, new InputFrame());
        Assert.Empty(log);
    }

    [Fact]
    public void Archives_keep_the_names_of_all_built_files()
    {
        var files = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content"), "*", SearchOption.AllDirectories);
        var inGroups = files.Where(static file => file.EndsWith(".bundle")).SelectMany(static bundle =>
        {
            using var zip = ZipFile.OpenRead(bundle);
            // ToArray reads the names while the archive is open; a lazy Select would run only
            // after the using has closed it.
            return zip.Entries.Select(static entry => entry.FullName).ToArray();
        });
        Assert.All(files.Select(Path.GetFileName).Concat(inGroups), static name => Assert.True(Ascii.IsValid(name), name));
    }

    /// <summary>
    /// The table's label decides the type to load. Any label that matches none of the first three
    /// is taken for an effect, so a new kind of table needs its own branch here.
    /// </summary>
    static void Load(Assets assets, string label, string key)
    {
        if (label == "Texture")
            assets.Load<Texture>(key);
        else if (label.StartsWith("Audio"))
            assets.Load<AudioClip>(key, clip => Assert.True(clip!.Seconds > 0));
        else if (label.StartsWith("XmlAnim"))
            assets.Load<XmlAnim_Data>(key, CheckSheet);
        else
            assets.Load<EffectRecord>(key, effect => Assert.All(effect!.Animations, CheckEffect));
    }

    /// <summary>It has a length, and zooms back after it has zoomed in.</summary>
    static void CheckEffect(EffectAnimation animation)
    {
        Assert.True(animation.Length > 0);
        var zooms = animation.Cues.Where(cue => cue.Number is SpriteEffectManager.USER_DATA_ZOOM_ON or SpriteEffectManager.USER_DATA_ZOOM_OFF);
        // Only the last zoom cue counts: on at frame 10 and off at 30 passes, on alone fails.
        // Without zoom cues the number is null, which passes as well.
        Assert.NotEqual(SpriteEffectManager.USER_DATA_ZOOM_ON, zooms.MaxBy(cue => cue.Frame)?.Number);
    }

    /// <summary>Every tick of every animation leads to a picture on the texture.</summary>
    static void CheckSheet(XmlAnim_Data? sheet)
    {
        for (var animation = 0; animation < sheet!.AnimationCount; animation++)
            for (var tick = 0; tick < sheet.GetAnimLength(animation); tick++)
                foreach (var sprite in sheet.SpritesOf(sheet.GetFrameID(animation, tick)))
                    Assert.InRange(sprite.Uv.Right, 0, 1);
    }

    [Fact]
    public void A_step_runs_again_only_when_a_source_changed_and_clears_what_it_no_longer_makes()
    {
        var (source, target, made) = (Path.Combine(_folder, "in"), Path.Combine(_folder, "out"), 0);
        Directory.CreateDirectory(source);
        var file = Path.Combine(source, "word.txt");
        var step = new Step("words", ["word.txt"], [typeof(Step)], output =>
        {
            made++;
            // The source's text becomes the output's name, so a change of content also changes
            // which file is made.
            output.Write(File.ReadAllText(file) + ".txt", Array.Empty<byte>());
        });
        File.WriteAllText(file, "fern");
        step.Run(source, target, new Problems());
        step.Run(source, target, new Problems());
        // The second run finds the same source and must not call the action again.
        Assert.Equal(1, made);

        File.WriteAllText(file, "moss");
        step.Run(source, target, new Problems());
        // The whole list is compared, so fern.txt from the first run must be gone.
        Assert.Equal(["moss.txt"], Directory.GetFiles(target).Select(Path.GetFileName));
    }

    [Fact]
    public void The_outline_of_an_area_meets_itself_at_every_tile_border()
    {
        var fill = new Picture(24, 24);
        fill.Pixels.AsSpan().Fill(Palette.Colour('p'));
        var island = new Patch(fill, "q", "q", Wild: 4, Round: 7).Island();
        // One tile is 24 wide, so columns 12 to 16 must have their shore at the same height as
        // columns 36 to 40.
        for (var x = 12; x < 17; x++)
            Assert.Equal(Shore(island, x), Shore(island, x + 24));
        // A straight shore would pass the loop above without proving anything, so two columns
        // within a tile must differ.
        Assert.NotEqual(Shore(island, 12), Shore(island, 20));
    }

    /// <summary>
    /// The smallest y with a pixel that is not 0. First throws if the column has none in rows 0 to
    /// 23.
    /// </summary>
    static int Shore(Picture island, int x) => Enumerable.Range(0, 24).First(y => island[x, y] != 0);
}
