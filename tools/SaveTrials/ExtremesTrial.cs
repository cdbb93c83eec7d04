using Fernway.Tests;
using static Fernway.Save.SaveDataManager;

namespace Fernway.SaveTrials;

/// <summary>
/// Gives each setting and counter of the two files a very low and a very high value, one at a time. The file must be refused with a
/// reason, or the game must go on from it.
/// </summary>
static class ExtremesTrial
{
    const int Settings = 0, World = 1, Tower = 2;

    /// <summary>Where they lie in a file without names of the player's making.</summary>
    static readonly (string Name, int File, int Offset, int Width, int Count)[] Numbers =
    [
        ("setting", Settings, 44, 4, SYS_LENGTH), ("word of the game", World, 124, 4, USER_DATA_SIZE), ("material", World, 3004, 2, 2),
        ("value of a character", World, 3804, 2, CHARA_KIND_SH_LENGTH), ("experience", World, 4508, 4, 1),
        ("value of a quest", World, 4732, 1, QUEST_KIND_BY_LENGTH), ("word of the climb", Tower, 5332, 4, ROGUE_LENGTH),
        ("deed", World, 6136, 4, ACHIEVE_KIND_I_LENGTH),
    ];

    public static bool Run()
    {
        var taken = new List<(string Number, byte[] Settings, byte[] Slot)>();
        var refused = FindTaken(taken);
        var bad = 0;
        Parallel.ForEach(taken, file =>
        {
            if (RealGame.Play(file.Settings, file.Slot) is not { } fault)
                return;
            Interlocked.Increment(ref bad);
            Console.WriteLine($"  {file.Number}: {fault}");
        });
        Console.WriteLine($"{refused + taken.Count} settings and counters out of range: {refused} refused, {taken.Count} played, {bad} handled badly.");
        return bad == 0;
    }

    /// <returns>How many the loader refuses.</returns>
    static int FindTaken(List<(string, byte[], byte[])> taken)
    {
        var folder = Directory.CreateTempSubdirectory("save-trials-").FullName;
        using var game = new TrialGame(folder);
        byte[][] sound = [game.Save.Share.Write().Bytes, MakeWorld(game), MakeTower(game)];
        var refused = 0;
        foreach (var (name, file, offset, width, count) in Numbers)
            for (var i = 0; i < 2 * count; i++)
            {
                var changed = (byte[])sound[file].Clone();
                Put(changed.AsSpan(offset + i / 2 * width, width), low: i % 2 == 0);
                File.WriteAllBytes(Path.Combine(folder, file == Settings ? "SD_SHARE.sav" : "SD_PRIVATE_1.sav"), changed);
                if (!game.Save.SaveLoadProc(isSave: false, file == Settings ? FILE_SHARE : FILE_AUTO))
                    refused++;
                else
                    taken.Add(($"{name} {i / 2}, {(i % 2 == 0 ? "very low" : "very high")}",
                        file == Settings ? changed : sound[Settings], file == Settings ? sound[World] : changed));
            }
        Directory.Delete(folder, recursive: true);
        return refused;
    }

    /// <summary>On the world map, one step away from the enemy that keeps its wounds.</summary>
    static byte[] MakeWorld(TrialGame game)
    {
        Moment.GateOpen.Prepare();
        game.Events.Flags[game.Data.Enc_SP_GetFlag_Gold()] = true;
        game.Save.User_Enc_SP_AddCount_Keeper(game.Data.Enc_SP_GetCount_Keeper());
        return game.Save.Game.Write(game.Events.Flags).Bytes;
    }

    static byte[] MakeTower(TrialGame game)
    {
        MutationTrial.ClimbToTheBoss(game.Save);
        game.Save.User_SetMainPlayerData(LoadDataManager.RogueMapName, game.Save.Rogue_GetStartPos(), 0);
        return game.Save.Game.Write(game.Events.Flags).Bytes;
    }

    static void Put(Span<byte> number, bool low)
    {
        number.Fill(low ? byte.MinValue : byte.MaxValue);
        // Only a byte has no sign.
        if (number.Length > 1)
            number[0] ^= 0x80;
    }
}
