using System.Diagnostics;
using static Fernway.Save.SaveDataManager;

namespace Fernway.SaveTrials;

/// <summary>
/// Gives damaged files to the loader. Each must be taken whole, and then be fit to play and to save, or be refused with a reason
/// while the running game stays as it was.
/// </summary>
static class MutationTrial
{
    static readonly TimeSpan Hang = TimeSpan.FromSeconds(1);

    public static bool Run(int files)
    {
        // In memory where there is such a folder: this is about the loader, not about the disk.
        var folder = Path.Combine(Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath(), $"save-trials-{Environment.ProcessId}");
        using var game = new TrialGame(folder);
        var random = new Random(1);
        ClimbToTheBoss(game.Save);
        game.Mark = 1234;
        game.SaveBoth();
        string[] names = ["SD_PRIVATE_1.sav", "SD_SHARE.sav"];
        byte[][] sound = [.. names.Select(name => File.ReadAllBytes(Path.Combine(folder, name)))];

        var (taken, bad) = (0, 0);
        var reasons = new HashSet<string>();
        for (var i = 0; i < files; i++)
        {
            var number = i % 2;
            var damaged = Damage(sound[number], random);
            File.WriteAllBytes(Path.Combine(folder, names[number]), damaged);
            game.Log.Clear();
            var clock = Stopwatch.StartNew();
            try
            {
                if (game.Save.SaveLoadProc(isSave: false, number == 0 ? FILE_AUTO : FILE_SHARE))
                {
                    taken++;
                    Play(game);
                }
                else if (game.Save.Fault.StartsWith(names[number]) && IsUnchanged())
                {
                    reasons.Add(string.Concat(game.Save.Fault.Where(c => !char.IsAsciiDigit(c))));
                    continue;
                }
                else
                    Report($"refused, but not cleanly: \"{game.Save.Fault}\"");
            }
            catch (Exception e)
            {
                Report(e.ToString());
            }
            if (clock.Elapsed > Hang)
                Report($"took {clock.Elapsed}");
            Restore();

            void Report(string what)
            {
                bad++;
                var kept = Path.Combine(Path.GetTempPath(), $"save-trial-{i}.sav");
                File.WriteAllBytes(kept, damaged);
                Console.WriteLine($"  {kept}: {what}");
            }
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{files} damaged files: {taken} taken whole, {files - taken} refused for {reasons.Count} reasons, {bad} handled badly.");
        return bad == 0;

        bool IsUnchanged() => game.Save.Game.Write(game.Events.Flags).Bytes.AsSpan().SequenceEqual(sound[0])
            && game.Save.Share.Write().Bytes.AsSpan().SequenceEqual(sound[1]);

        void Restore()
        {
            for (var number = 0; number < names.Length; number++)
                File.WriteAllBytes(Path.Combine(folder, names[number]), sound[number]);
            game.Save.SaveLoadProc(isSave: false, FILE_AUTO);
            game.Save.SaveLoadProc(isSave: false, FILE_SHARE);
        }
    }

    /// <summary>Inside the tower most of a save is in use.</summary>
    static void ClimbToTheBoss(SaveDataManager save)
    {
        var random = new SeededRandom(1);
        for (var floor = 1; floor <= ROGUE_BOSS_LEVEL; floor++)
            save.Rogue_Setup(nextLevel: true, random);
        const int Side = 12;
        var ground = new short[Side * Side];
        Array.Fill(ground, (short)4);
        save.Rogue_Create(new FloorGrid(Side, ground, _ => true), random);
    }

    /// <summary>Asks the loaded game what menus, battles and the next save would ask.</summary>
    static void Play(TrialGame game)
    {
        var save = game.Save;
        Span<int> ids = stackalloc int[LoadDataManager.CHARA_MAX];
        var count = save.Chara_GetEntryAllIDs(ids, activeOnly: false);
        foreach (var id in ids[..count])
        {
            for (var status = STATUS_HP; status <= STATUS_AVOID; status++)
                save.Chara_GetStatus(id, status);
            game.Data.Chara_GetName(id, true);
            save.Chara_GetJobText(id, needLevel: false);
        }
        for (var kind = 0; kind < ITEM_KIND_LENGTH; kind++)
            for (var row = 0; row < save.Item_GetArraySize(kind); row++)
                save.Item_GetName(kind, row);
        save.Quest_AllUpdate();
        save.Party_Align();
        if (save.Rogue_CheckEnable())
            AskTheTower(save, game.Data);
        SaveAgain();
        save.Rogue_Reset();
        SaveAgain();

        void SaveAgain()
        {
            if (!game.SaveBoth())
                throw new InvalidDataException($"It cannot be saved again: {save.Fault}");
        }
    }

    static void AskTheTower(SaveDataManager save, LoadDataManager tables)
    {
        _ = (save.Rogue_GetTileSet(), save.Rogue_GetTileMap(), save.Rogue_GetMapID(), save.Rogue_GetEnemyLevel(), save.Rogue_GetBossLevel());
        if (save.Rogue_AliveBoss())
            tables.Enc_Tbl_GetEnemyIDs(save.Rogue_GetBossTableIndex(), new SeededRandom(1));
    }

    static byte[] Damage(byte[] sound, Random random)
    {
        var file = (byte[])sound.Clone();
        switch (random.Next(5))
        {
            case 0:
                return file[..random.Next(file.Length)];
            case 1:
                var noise = new byte[random.Next(20_000)];
                random.NextBytes(noise);
                return noise;
            case 2:
                // The sizes at the front steer everything behind them.
                file[4 + random.Next(120)] = (byte)random.Next(256);
                return file;
            case 3:
                random.NextBytes(file.AsSpan(random.Next(file.Length - 64), random.Next(64)));
                return file;
            default:
                for (var flips = random.Next(1, 10); flips > 0; flips--)
                    file[random.Next(file.Length)] ^= (byte)(1 << random.Next(8));
                return file;
        }
    }
}
