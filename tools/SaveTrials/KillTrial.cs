/*
 * Run starts this same program again as a writer, which saves game after game with a rising mark
 * and prints each mark once both files are written. The writer is killed after a random moment,
 * and the reader loads what is left in the folder and compares it with the last mark printed. All
 * rounds share one folder, so each writer goes on from the game that the last one left.
 */
using System.Diagnostics;
using static Fernway.Save.SaveDataManager;

namespace Fernway.SaveTrials;

/// <summary>Kills a game at any moment while it saves, again and again. The file must hold the last game or the one before, whole.</summary>
static class KillTrial
{
    public const string WriterCommand = "write";

    /// <summary>
    /// In milliseconds, counted from the first finished save; the random wait is 0 to 39.
    /// </summary>
    const int LongestLife = 40;

    public static bool Run(int kills)
    {
        var folder = Directory.CreateTempSubdirectory("save-trials-").FullName;
        using var reader = new TrialGame(folder);
        var (repaired, halfWritten, bad) = (0, 0, 0);
        for (var kill = 0; kill < kills; kill++)
        {
            var saved = WriteAndKill(folder);
            // Counted before the reader touches the folder.
            halfWritten += Directory.GetFiles(folder, "*.new").Length;

            var save = reader.Save;
            var loaded = save.SaveLoadProc(isSave: false, FILE_AUTO) && save.SaveLoadProc(isSave: false, FILE_SHARE);
            // The slot file is written before the shared one, so a kill between them leaves the
            // shared file with the older gold.
            var behind = save.Slot_GetGold(0) != reader.Mark;
            save.Slot_AllRepair();
            repaired += behind ? 1 : 0;
            // With 57 printed last, 57 is right, and so is 58 when the kill came before its line
            // was printed; 56 would be a lost save.
            if (loaded && reader.IsWhole && reader.Mark - saved is 0 or 1 && save.Slot_GetGold(0) == reader.Mark)
                continue;
            bad++;
            Console.WriteLine($"  kill {kill}: saved {saved}, found {reader.Mark}, whole: {reader.IsWhole}. {save.Fault}");
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{kills} kills while saving: {kills - bad} whole games; "
            + $"{halfWritten} died in the middle of a file, {repaired} between the two files.");
        return bad == 0;
    }

    /// <summary>Returns the number of the last game that was saved for certain.</summary>
    static int WriteAndKill(string folder)
    {
        using var writer = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [WriterCommand, folder]) { RedirectStandardOutput = true })!;
        // Waits for one complete save, so that there is a game to find.
        var saved = int.Parse(writer.StandardOutput.ReadLine()!);
        Thread.Sleep(Random.Shared.Next(LongestLife));
        writer.Kill();
        // Lines printed before the kill still wait in the pipe, and the last number among them
        // counts.
        while (writer.StandardOutput.ReadLine() is { } line)
            if (int.TryParse(line, out var number))
                saved = number;
        // The writer must be gone before the reader opens its files.
        writer.WaitForExit();
        return saved;
    }

    public static void WriteForEver(string folder)
    {
        using var game = new TrialGame(folder);
        game.Save.SaveLoadProc(isSave: false, FILE_AUTO);
        for (var mark = game.Mark + 1; ; mark++)
        {
            game.Mark = mark;
            if (!game.SaveBoth())
                throw new IOException(game.Save.Fault);
            // Printed only after both files are saved; the check in Run relies on this order.
            Console.WriteLine(mark);
        }
    }
}
