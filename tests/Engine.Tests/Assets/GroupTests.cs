/*
 * Tests the installing of asset groups: copying a bundle from the content folder into an install
 * folder piece by piece while the engine steps. Each test gets its own content folder holding one
 * group, Music, whose song of 3,000,000 bytes is large enough that one step does not finish the
 * copy. Install starts the copy and steps the engine until it reports Done, whether it succeeded
 * or failed, so the tests check the outcome themselves.
 */
namespace Engine2D.Tests;

public sealed class GroupTests : IDisposable
{
    readonly ContentFolder _content = new();
    readonly string _bundle;

    public GroupTests() => _bundle = _content.AddGroup("Music", ("song.bytes", new string('a', 3_000_000)));

    public void Dispose() => _content.Dispose();

    AssetGroups Groups => _content.Engine.Assets.Groups;
    AssetGroup Music => Groups.Find("Music")!;

    /// <summary>
    /// Fractions, if given, gets the progress after each step, so its last entry belongs to the
    /// finished install.
    /// </summary>
    GroupInstall Install(List<float>? fractions = null)
    {
        var install = Groups.Install(Music);
        while (!install.Done)
        {
            _content.Engine.Step(0.01);
            fractions?.Add(install.Fraction);
        }
        return install;
    }

    [Fact]
    public void A_group_is_installed_in_pieces_and_takes_the_place_of_its_old_version()
    {
        Directory.CreateDirectory(Groups.Folder);
        var old = Path.Combine(Groups.Folder, $"music_assets_all_{new string('0', 32)}.bundle");
        // Shares the beginning "music_" with the group's own files but belongs to another group,
        // so clearing out old versions must not match on that prefix alone.
        var other = Path.Combine(Groups.Folder, $"music_box_assets_all_{new string('0', 32)}.bundle");
        File.WriteAllText(old, "old");
        File.WriteAllText(old + ".part", "broken off");
        File.WriteAllText(other, "other");
        var fractions = new List<float>();

        Assert.False(Groups.IsInstalled(Music));
        Assert.True(Install(fractions).Succeeded);

        // The pattern needs at least two entries: the first step must leave the copy unfinished
        // and the last must report exactly 1.
        Assert.True(fractions is [> 0 and < 1, .., 1]);
        Assert.True(Groups.IsInstalled(Music));
        Assert.Equal(new HashSet<string> { other, Path.Combine(Groups.Folder, Music.Bundle) }, [.. Directory.GetFiles(Groups.Folder)]);
        Assert.Equal(Music.Size + "other".Length, Groups.BytesUsed);
        Groups.Clear();
        Assert.False(Groups.IsInstalled(Music));
    }

    [Fact]
    public void A_damaged_copy_makes_way_for_the_source()
    {
        Assert.True(Install().Succeeded);
        var copy = Path.Combine(Groups.Folder, Music.Bundle);
        // Zeros of the right length, so the size alone does not give the damage away.
        File.WriteAllBytes(copy, new byte[Music.Size]);
        var song = _content.Engine.Assets.Load<byte[]>("song");
        _content.Engine.Step(0.01);
        Assert.Equal(3_000_000, song.Result?.Length);
        Assert.False(Groups.IsInstalled(Music));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_missing_or_damaged_source_fails_and_leaves_nothing_behind(bool missing)
    {
        // Reads Groups while the bundle is still intact, so that the damage comes after this first
        // access.
        _ = Groups;
        if (missing)
            File.Delete(_bundle);
        else
            File.AppendAllText(_bundle, "x");

        var install = Install();

        Assert.False(install.Succeeded);
        Assert.Contains(Path.GetFileName(_bundle), install.Fault);
        // EnumerateFiles throws on a missing folder, hence the check before it; no folder at all
        // also counts as nothing left behind.
        Assert.False(Directory.Exists(Groups.Folder) && Directory.EnumerateFiles(Groups.Folder).Any());
    }

    [Fact]
    public void A_game_closed_in_the_middle_leaves_the_copy_to_the_next_one()
    {
        var folder = _content.Engine.ContentFolder;
        var installed = _content.Engine.InstallFolder = Path.Combine(folder, "installed");
        Groups.Install(Music);
        _content.Engine.Step(0.01);
        // One step has copied only part of the song, so the engine is disposed in the middle of
        // the install.
        _content.Engine.Dispose();

        using var next = new Engine { ContentFolder = folder, InstallFolder = installed };
        var install = next.Assets.Groups.Install(next.Assets.Groups.All[0]);
        while (!install.Done)
            next.Step(0.01);
        Assert.Null(install.Fault);
    }
}
