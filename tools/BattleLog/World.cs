/*
 * Sets up the game's managers without its screens, loads the tables and builds a save in memory to
 * match the options. The constructor keeps a strict order: load, check the ids against the tables,
 * set bonuses and tower, enter the party, and then hand out items. Afterwards Encounters turns a
 * name into table rows, and Encounter makes the battle's terms from one row. The engine belongs to
 * this object and goes with it.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.BattleLog;

/// <summary>The game's own tables, and a party as the options want it.</summary>
sealed class World : IDisposable
{
    readonly Engine _engine = new();

    /// <exception cref="FormatException">The options name something that the game doesn't have.</exception>
    public World(Options options)
    {
        var managers = _engine.Tree.Persistent;
        managers.Add<LocaleManager>().m_now_language = options.Japanese ? eLocaleLanguage.JP : eLocaleLanguage.EN;
        managers.Add<EventManager>();
        Data = managers.Add<LoadDataManager>();
        Save = managers.Add<SaveDataManager>();
        // Loading is a coroutine that does its work while it is stepped, so it is run to its end
        // before any table is read.
        for (var loading = Data.DataListLoading(); loading.MoveNext();) { }
        Check("character", options.Party, id => Has(Data.m_chara_s, id));
        // Equipment has the ids below MAT_ID_SUB and materials those from there on. The range is
        // tested first, so that the kind is looked up just for ids that can have one.
        Check("equipment", options.Wear, id => id is >= 0 and < MAT_ID_SUB
            && Item_GetKindAtID(id) is var kind && Has(Data.m_equip_s[kind], Equip_GetIndex(kind, id)));
        Check("material", options.Own, id => Has(Data.m_mat_s, id - MAT_ID_SUB));

        // The switch works in reverse: 0 leaves a bonus on, 1 turns it off.
        foreach (var bonus in (int[])[SYS_BONUS_EXP, SYS_BONUS_GOLD, SYS_BONUS_DAMAGE])
            Save.Sys_SetBonusSwitch(options.Bonus ? 0 : 1, bonus);
        if (options.Floor > 0)
            (Save.Rogue.m_rogue_i[ROGUE_ENABLE], Save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL]) = (1, options.Floor);
        foreach (var id in options.Party)
        {
            // A character needs an entry before a level can be set. The party keeps the order of
            // the option.
            Save.Chara_NewEntry(id, rogueLike: options.Floor > 0);
            Save.Chara_SetLevel(id, options.Level);
            Save.Party_Entry(id, overwrite: false);
        }
        foreach (var item in options.Own)
            Save.Item_NewAdd(ITEM_KIND_MATERIAL, item - MAT_ID_SUB);
        // Comes last, because it dresses characters that must already have their entries.
        Wear(options.Party, options.Wear);
    }

    public LoadDataManager Data { get; }
    public SaveDataManager Save { get; }

    static void Check(string what, int[] ids, Predicate<int> exists)
    {
        foreach (var id in ids)
            if (!exists(id))
                throw new FormatException($"There is no {what} {id}.");
    }

    /// <summary>
    /// A row with an empty first column counts as missing, just like one outside the table.
    /// </summary>
    static bool Has(string[,] names, int row) => row >= 0 && row < names.GetLength(0) && names[row, 0] != "";

    void Wear(int[] party, int[] items)
    {
        // Who has already got an item of which kind from this list.
        var dressed = new HashSet<(int Id, int Kind)>();
        foreach (var item in items)
        {
            var kind = Item_GetKindAtID(item);
            var category = Data.Equip_GetCategory(kind, Equip_GetIndex(kind, item));
            // The first in party order who may wear it and has none of that kind yet. With party
            // 0,1 and three swords that both may wear, the first goes to 0, the second to 1, and
            // the third finds nobody and throws.
            var place = Array.FindIndex(party, id => !dressed.Contains((id, kind)) && Data.Chara_CheckCanEquip(id, category));
            if (place < 0)
                throw new FormatException($"Nobody is left who may wear {Data.Item_GetName(item)} ({item}).");
            dressed.Add((party[place], kind));
            Save.Chara_SetEquip(party[place], CHARA_KIND_SH_WEAPON + kind, Save.Item_NewAdd(kind, item));
        }
    }

    /// <summary>The rows of the encounter table that the options name.</summary>
    /// <exception cref="FormatException">There is no such battle.</exception>
    public int[] Encounters(string name)
    {
        // Names are compared as text, so "7" finds row 7 but "07" does not. GROUP.ID can match
        // several rows, and all of them are returned.
        int[] found = [.. Enumerable.Range(0, Data.m_enc_tbl_i.GetLength(0)).Where(row => name == "all" || name == $"{row}"
            || name == $"{Data.m_enc_tbl_i[row, ENC_TBL_I_CTRL]}.{Data.m_enc_tbl_i[row, ENC_TBL_I_ID]}")];
        return found.Length > 0 ? found : throw new FormatException($"There is no battle {name}.");
    }

    public Encounter Encounter(int row) => new()
    {
        Row = row,
        RogueBoss = Save.Rogue_CheckEnable() && Save.Rogue_CheckBoss(),
        GoldSpecial = row == Data.m_enc_sp_gold[ENC_SP_GOLD_TBL],
        KeeperSpecial = Data.m_enc_sp_keeper.AsSpan(ENC_SP_KEEPER_TBL_1).Contains(row),
    };

    public void Dispose() => _engine.Dispose();
}
