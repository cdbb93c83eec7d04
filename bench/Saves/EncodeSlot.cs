/*
 * Compares the game's own slot writer with a bare loop that puts out similar data. SetUp copies
 * the tables of a played game into flat arrays by width, so the baseline has no tables to walk
 * through, while SlotFile works from the live game. Both hand back the bytes they wrote.
 */
using System.Buffers.Binary;
using System.Text;

namespace Fernway.Bench.Saves;

/// <summary>Laying out a slot file, against writing the same numbers and names one after the other into an array.</summary>
[MemoryDiagnoser]
public class EncodeSlot
{
    SaveDataManager _save = null!;
    EventFlags _flags = null!;
    short[] _shorts = null!;
    int[] _ints = null!;
    byte[] _bytes = null!;
    Encoding _shiftJis = null!;

    [GlobalSetup]
    public void SetUp()
    {
        _save = PlayedGame.Make();
        _flags = EventManager.Instance.Flags;
        // .NET does not know this encoding by itself, so a code pages provider must be registered
        // by now.
        _shiftJis = Encoding.GetEncoding("shift_jis");
        var game = _save.Game;
        _shorts = [.. All(game.Items.m_weapon_sh), .. All(game.Items.m_armor_sh), .. All(game.Items.m_ring_sh), .. All(game.Items.m_skill_sh),
            .. All(game.Items.m_mat_sh), .. All(game.Characters.m_chara_sh), .. All(game.Party.m_party_sh),
            .. All(game.Achievements.m_achieve_enemy), .. All(game.Achievements.m_achieve_skill)];
        // The leading 31 zeros take up 124 bytes of the file.
        _ints = [0, .. new int[30], .. game.User.m_user_i, .. _flags.m_ef.Select(word => (int)word), .. All(game.Characters.m_chara_i),
            .. game.Marks.m_treasure_i, .. game.Rogue.m_rogue_i, .. All(game.Rogue.m_rogue_obj), .. game.Achievements.m_achieve_i,
            .. All(game.Achievements.m_achieve_bit), .. game.Marks.m_monster_i];
        _bytes = [.. All(game.Quests.m_quest_by), .. game.Jobs.m_job_i];
    }

    /// <summary>
    /// Cast walks a two-dimensional array row by row, with the last index running fastest. It boxes
    /// each value, which costs nothing in the results because it happens during set-up.
    /// </summary>
    static IEnumerable<T> All<T>(T[,] table) => table.Cast<T>();

    [Benchmark(Baseline = true)]
    public byte[] NumbersIntoAnArray()
    {
        // The size is fixed: data beyond 8140 bytes would throw, and bytes not reached stay zero.
        var file = new byte[8140];
        var at = 0;
        foreach (var value in _ints)
        {
            BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(at), value);
            at += 4;
        }
        foreach (var value in _shorts)
        {
            BinaryPrimitives.WriteInt16BigEndian(file.AsSpan(at), value);
            at += 2;
        }
        foreach (var value in _bytes)
            file[at++] = value;
        foreach (var name in _save.Characters.m_chara_s)
        {
            // The length is known only after encoding, so the text goes in two bytes further on
            // and its length is filled in before it. "ワラビ" takes six bytes: the prefix is 00 06
            // and the position moves on by eight.
            var count = _shiftJis.GetBytes(name, file.AsSpan(at + 2));
            BinaryPrimitives.WriteInt16BigEndian(file.AsSpan(at), (short)count);
            at += count + 2;
        }
        return file;
    }

    [Benchmark]
    public byte[] SlotFile() => _save.Game.Write(_flags).Bytes;
}
