/*
 * Tests that saved files survive failed writes, that a folder has one holder at a time, and how
 * missing files are reported. Each test uses the storage of a fresh engine; failures come back as
 * false with a fault text, not as exceptions.
 */
namespace Engine2D.Tests;

public class StorageTests
{
    [Fact]
    public void A_write_that_fails_leaves_the_old_file()
    {
        using var engine = new Engine();
        var storage = engine.Storage;
        Assert.True(storage.Write("game", [1, 2, 3], out _));
        // A folder in the way of the temporary file: creating it fails, as on a full disk.
        Directory.CreateDirectory(Path.Combine(storage.Folder, "game.new"));

        Assert.False(storage.Write("game", [4], out var fault));
        Assert.Contains("game", fault);
        // The old content is intact because the new bytes go to "game.new" first and never touch
        // "game" if that fails.
        Assert.True(storage.Read("game", out var bytes, out _));
        Assert.Equal([1, 2, 3], bytes);
    }

    [Fact]
    public void Only_one_at_a_time_holds_the_folder()
    {
        using var engine = new Engine();
        // A second storage on the same folder stands in for another running game. Its Lock gives
        // null while the first is held and succeeds once the using block has released it.
        var other = new Storage(engine.Storage.Folder);
        using (engine.Storage.Lock())
            Assert.Null(other.Lock());
        using var free = other.Lock();
        Assert.NotNull(free);
    }

    [Fact]
    public void A_missing_file_reads_as_a_fault_and_deletes_without_one()
    {
        using var engine = new Engine();
        Assert.False(engine.Storage.Exists("game"));
        Assert.False(engine.Storage.Read("game", out _, out var fault));
        Assert.NotEmpty(fault);
        Assert.True(engine.Storage.Delete("game", out _));
    }
}
