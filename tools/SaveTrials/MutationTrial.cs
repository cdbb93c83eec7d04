using System.Diagnostics;
using static Fernway.Save.SaveDataManager;

namespace Fernway.SaveTrials;

/// <summary>
/// Gives damaged files to the loader. Each must be refused with a reason while the running game stays as it was, or be taken: then
/// it must not have been cut, must write back what it held, and be fit to play and to save. Some of those are played in the real game.
/// </summary>
static class MutationTrial
{
    static readonly TimeSpan Hang = TimeSpan.FromSeconds(1);

    /// <summary>The version and the table of sizes; the settings, or the leader's place, come right behind.</summary>
    const int HeadOfSlot = 124, MostPlayed = 200;

    /// <summary>Where the slot and the shared file hold such amounts, four bytes each.</summary>
    static readonly HashSet<int>[] Amounts =
    [
        [
            .. Words(HeadOfSlot, USER_PLAY_TIME, USER_GOLD, USER_ENC_SP_GOLD_COUNT, USER_ENC_SP_KEEPER_COUNT, USER_ENC_SP_KEEPER_HP,
                USER_ENC_SP_KEEPER_KILL_COUNT),
            .. Words(4508, [.. Enumerable.Range(0, LoadDataManager.CHARA_MAX)]),
            .. Words(5332 + 4, ROGUE_ENCOUNTER_COUNT, ROGUE_SCORE_ENEMY, ROGUE_SCORE_BOSS, ROGUE_ESCAPE), // behind a name of four letters
        ],
        [
            .. Words(44, SYS_POINT, SYS_BGM_VOLUME, SYS_SE_VOLUME, SYS_MINIMAP_ALPHA, SYS_PAD_ALPHA, SYS_PAD_SIZE, SYS_SAVE_SLOT_INDEX,
                SYS_ROGUE_HIGHSCORE),
        ],
    ];

    static IEnumerable<int> Words(int block, params int[] words) => words.Select(word => block + 4 * word);

    public static bool Run(int files)
    {
        // In memory where there is such a folder: this is about the loader, not about the disk.
        var folder = Path.Combine(Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath(), $"save-trials-{Environment.ProcessId}");
        using var game = new TrialGame(folder);
        var random = new Random(1);
        game.Save.User_SetMainPlayerData("T01_Taperton", Util_Game.ConvertGridToMapCoordinate(20, 15), 0);
        ClimbToTheBoss(game.Save);
        game.Mark = 1234;
        game.SaveBoth();
        string[] names = ["SD_PRIVATE_1.sav", "SD_SHARE.sav"];
        byte[][] sound = [.. names.Select(name => File.ReadAllBytes(Path.Combine(folder, name)))];

        int[] used = [game.Save.Game.Write(game.Events.Flags).Used, game.Save.Share.Write().Used];
        var soundNames = NamesOf(game.Save);
        var toPlay = new List<byte[][]>();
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
                    var again = number == 0 ? game.Save.Game.Write(game.Events.Flags) : game.Save.Share.Write();
                    if (damaged.Length < used[number] && sound[number].AsSpan().StartsWith(damaged))
                        Report("taken, though it is cut inside its data");
                    else if (NamesOf(game.Save) == soundNames && !WritesBack(damaged, sound[number], again, Amounts[number]))
                        Report("taken, but it writes back other numbers");
                    if (toPlay.Count < MostPlayed && damaged.AsSpan().CommonPrefixLength(sound[number]) < 2 * HeadOfSlot)
                        toPlay.Add(number == 0 ? [damaged, sound[1]] : [sound[0], damaged]);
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
        foreach (var pair in toPlay)
            if (RealGame.Play(pair[1], pair[0]) is { } fault)
            {
                bad++;
                Console.WriteLine($"  a file that was taken cannot be played: {fault}");
            }
        Console.WriteLine($"{files} damaged files: {taken} taken ({toPlay.Count} of them played), "
            + $"{files - taken} refused for {reasons.Count} reasons, {bad} handled badly.");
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

    /// <summary>With its sizes unharmed, a file must come back number for number, but for amounts that were out of their range.</summary>
    static bool WritesBack(byte[] damaged, byte[] sound, SaveStream again, HashSet<int> amounts) =>
        damaged.Length != sound.Length || damaged.AsSpan().CommonPrefixLength(sound) < HeadOfSlot
        || Enumerable.Range(0, again.Used).All(i => again.Bytes[i] == damaged[i] || amounts.Contains(i / 4 * 4));

    /// <summary>Broken letters are replaced when they are read, so a file with other names than the sound one may write back other bytes.</summary>
    static string NamesOf(SaveDataManager save) =>
        string.Join('|', save.Characters.m_chara_s.Concat(save.Share.Slots.SelectMany(static slot => slot.m_slot_chara_name)));

    /// <summary>Inside the tower most of a save is in use.</summary>
    public static void ClimbToTheBoss(SaveDataManager save)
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
        switch (random.Next(6))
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
            case 4:
                file[HeadOfSlot + random.Next(HeadOfSlot)] ^= (byte)(1 << random.Next(8));
                return file;
            default:
                for (var flips = random.Next(1, 10); flips > 0; flips--)
                    file[random.Next(file.Length)] ^= (byte)(1 << random.Next(8));
                return file;
        }
    }
}
