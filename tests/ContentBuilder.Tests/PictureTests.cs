/*
 * Checks how drawing sources become pixels. A test writes .draw files, and sometimes figures.tsv,
 * into a temporary folder before it creates a Gallery, then compares pixels or the exact messages
 * in Problems. Folder and messages belong to the test instance, which xUnit creates anew for each
 * test, so nothing carries over.
 */
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Pictures;

namespace Fernway.Tests;

public sealed class PictureTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("art-").FullName;
    readonly Problems _problems = new();

    /// <summary>
    /// Gives a Gallery an empty list of figures to start from; the tests about people overwrite it
    /// before they create theirs.
    /// </summary>
    public PictureTests() => File.WriteAllText(Path.Combine(_folder, "figures.tsv"), "");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Light_falls_from_the_upper_left_and_ink_runs_round_the_shape()
    {
        // The square reaches from 5 to 35: 7,7 near its upper left takes the last letter, i, and
        // 32,32 takes the first, g. At the left edge the ink covers x=4, and x=3 is empty again.
        var ball = Paint("size 40 40\nshape ghi 6 M5,5 H35 V35 H5 Z");
        Assert.Equal(
            [Palette.Colour('i'), Palette.Colour('h'), Palette.Colour('g'), Palette.Colour('a'), 0u],
            [ball[7, 7], ball[20, 20], ball[32, 32], ball[4, 20], ball[3, 20]]);
    }

    [Fact]
    public void A_mirrored_shape_keeps_the_light_on_its_left()
    {
        // A plain reflection would put the lit edge of the copy on its right. Equal pixels at x
        // and x + 30 show that only the outline is mirrored.
        var pair = Paint("size 60 20\nmirror 30\nshape ghi 4 M5,2 H25 V18 H5 Z");
        for (var x = 0; x < 30; x++)
            Assert.Equal(pair[x, 10], pair[x + 30, 10]);
    }

    [Fact]
    public void A_drawing_is_used_by_others_in_their_own_colours()
    {
        Write("stone.draw", "size 2 1\nflat x M0,0 h1 v1 h-1 Z\nflat y M1,0 h1 v1 h-1 Z");
        // The flip turns x y into y x, x=s then recolours the last pixel, and the offset of 1
        // leaves the first one empty.
        var picture = Paint("size 3 1\nuse stone 1 0 flip x=s");
        Assert.Equal([0u, Palette.Colour('y'), Palette.Colour('s')], picture.Pixels);
    }

    [Fact]
    public void Every_mistake_of_a_drawing_is_named_with_its_line()
    {
        Write("bad.draw", "size 8 8\nshape gh! 3 M0,0 H8 Z\nflat a\nuse nobody 0 0\nblur 3\nuse bad.half 0 0\npart half 4 4\nuse bad 0 0");
        _ = new Gallery(_folder, _problems);
        var file = Path.Combine(_folder, "bad.draw");
        Assert.Equal(
            [
                $"{file}(2): error CONTENT: \"!\" is no colour of the palette",
                $"{file}(3): error CONTENT: this is no path: \"\"",
                $"{file}(4): error CONTENT: there is no drawing named nobody",
                $"{file}(5): error CONTENT: unknown line \"blur\"",
                $"{file}(6): error CONTENT: bad.half is itself made of bad",
                $"{file}(8): error CONTENT: bad is itself made of bad.half",
            ], _problems.Lines);
    }

    [Fact]
    public void A_person_wears_layers_in_other_colours_and_sinks_a_little_with_each_step()
    {
        Write("hat.draw", "size 1 1\npart down 1 3\nflat s M0,0 h1 v1 h-1 Z");
        Write("feet.draw", "size 1 1\npart down_0 1 3\nflat k M0,2 h1 v1 h-1 Z\npart down_1 1 3\nflat l M0,2 h1 v1 h-1 Z");
        File.WriteAllText(Path.Combine(_folder, "figures.tsv"), "moe\tfeet\that s=u\n");
        var gallery = new Gallery(_folder, _problems);
        // The hat has one pose, down, for both steps: in down_1 its pixel sinks from row 0 to row
        // 1, while the feet bring a drawing for each step.
        Assert.Equal([Palette.Colour('u'), 0u, Palette.Colour('k')], gallery.Paint("moe.down_0").Pixels);
        Assert.Equal([0u, Palette.Colour('u'), Palette.Colour('l')], gallery.Paint("moe.down_1").Pixels);
    }

    [Fact]
    public void Who_is_drawn_without_a_pose_is_not_replaced_by_somebody_else()
    {
        Write("coat.draw", "size 1 1\npart down 1 3\nflat s M0,0 h1 v1 h-1 Z");
        // This drawing has down0 where down_0 is asked for. The pattern chara_npc* serves 21, but
        // must not step in for 20.
        Write("chara_npc_20.draw", "size 1 1\npart down0 1 3\nflat s M0,0 h1 v1 h-1 Z");
        File.WriteAllText(Path.Combine(_folder, "figures.tsv"), "chara_npc*\tcoat\n");
        var gallery = new Gallery(_folder, _problems);
        gallery.Paint("chara_npc_21.down_0");
        Assert.Empty(_problems.Lines);
        gallery.Paint("chara_npc_20.down_0");
        Assert.Contains("the game needs chara_npc_20.down_0", Assert.Single(_problems.Lines));
    }

    Picture Paint(string source)
    {
        Write("it.draw", source);
        var picture = new Gallery(_folder, _problems).Paint("it");
        Assert.Empty(_problems.Lines);
        return picture;
    }

    void Write(string name, string source) => File.WriteAllText(Path.Combine(_folder, name), source);
}
