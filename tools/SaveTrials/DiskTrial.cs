/*
 * Proves that a failed save costs nothing. Try saves a game with mark 1, lets the given function
 * spoil the folder, saves again with mark 2 and then loads: mark 1 must come back. The spoiling
 * function returns the action that undoes it, which has to run before the folder is cleaned up.
 */
using System.Runtime.InteropServices;
using static Fernway.Save.SaveDataManager;

namespace Fernway.SaveTrials;

/// <summary>Saves to a full disk and into a folder that cannot be written: the player is told, and the old file stays.</summary>
static partial class DiskTrial
{
    const uint Nobody = 65534, ReadOnly = 0x16D /* r-xr-xr-x */, Writable = 0x1ED /* rwxr-xr-x */;

    public static bool Run()
    {
        var full = Try("a full disk", folder =>
        {
            // Whatever is written there meets a disk without space.
            File.CreateSymbolicLink(Path.Combine(folder, "SD_PRIVATE_1.sav.new"), "/dev/full");
            // Nothing to undo: deleting the folder removes the link and leaves its target alone.
            return () => { };
        });
        var readOnly = Try("a read-only folder", folder =>
        {
            chmod(folder, ReadOnly);
            // An administrator may write everywhere.
            var self = geteuid();
            // The rights are taken away first, because this user would not own the folder and
            // could not change them.
            if (self == 0)
                seteuid(Nobody);
            // Only the effective user was switched, so root can come back; for others this changes
            // nothing.
            return () => seteuid(self);
        });
        return full & readOnly;
    }

    static bool Try(string what, Func<string, Action> spoil)
    {
        var folder = Directory.CreateTempSubdirectory("save-trials-").FullName;
        using var game = new TrialGame(folder);
        game.Mark = 1;
        game.Save.Auto_All(slot: true, share: true);
        game.Mark = 2;
        var mend = spoil(folder);
        game.Save.Auto_All(slot: true, share: true);
        // Read before the load below, so that both belong to the failed save.
        var (fault, toast) = (game.Save.Fault, game.Engine.Tree.First<Toast>()?.Text ?? "");
        game.Save.SaveLoadProc(isSave: false, FILE_AUTO);
        mend();

        // The mark was 2 in memory, so a 1 can only come from the old file.
        var passed = toast != "" && game.Mark == 1 && game.IsWhole && game.Save.Slot_GetGold(0) == 1;
        Console.WriteLine($"{what}: {(passed ? "the old game stays, and the player is told" : "FAILED")}. ({fault})");
        // Without write permission the files inside could not be deleted.
        chmod(folder, Writable);
        Directory.Delete(folder, recursive: true);
        return passed;
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int chmod(string path, uint mode);

    [LibraryImport("libc")]
    private static partial uint geteuid();

    [LibraryImport("libc")]
    private static partial int seteuid(uint id);
}
