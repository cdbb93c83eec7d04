using System.Text.RegularExpressions;
using Fernway.Battle;
using Fernway.ContentBuilder.Effects;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>What there is in the story, by kind, so that nothing refers to what there is not.</summary>
public sealed partial class World(Symbols symbols)
{
    const string Skill = "skill", Passive = "passive", Item = "item", Character = "character", Job = "job", Enemy = "enemy",
        Map = "map", MapEffect = "map effect", Effect = "effect", Shop = "shop", Page = "page of the monster book", Eventer = "eventer",
        Picture = "drawing or .anim file for the key", Group = "group of battles",
        Zone = "group with a battle that can always happen,", Flag = "flag";

    /// <summary>By kind. What belongs to something else stands behind its owner, as "T01_Taperton 2".</summary>
    readonly Dictionary<string, HashSet<string>> _known = CodeKinds.All();
    readonly Dictionary<string, string> _mapFiles = [];

    public static World Read(string content, Problems problems)
    {
        var world = new World(Symbols.Read(content, problems));
        foreach (var group in EffectNames.Groups)
            foreach (var name in EffectNames.Of(group, content))
                world.Add(Picture, EffectNames.KeyOf(group, name));
        foreach (var table in LoadDataManager.Tables)
            if (Path.Combine(content, "tables", table.Name + ".tsv") is var file && File.Exists(file))
                world.Learn(table.Name, TableSource.Read(file, File.ReadAllLines(file), problems), problems);
            else
                problems.Add(file, 1, "The table is missing.");
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, "scripts"), "*.ev"))
            foreach (var line in File.ReadLines(file))
                if (line.Split(' ') is ["eventer", var eventer])
                    world.Add(Eventer, $"{Path.GetFileNameWithoutExtension(file)} {eventer}");
        world.CheckHeadings(problems);
        return world;
    }

    public Symbols Symbols => symbols;
    public IReadOnlyDictionary<string, TableSource> Tables => _tables;
    readonly Dictionary<string, TableSource> _tables = [];

    /// <summary>Learns what the rows of a table are.</summary>
    public void Learn(string table, TableSource source, Problems problems)
    {
        _tables.Add(table, source);
        LoadDataManager.Tables.First(known => known.Name == table).Visit(new LoadDataManager(), new TableScout(source, symbols, (row, kind, id) =>
        {
            if (!Add(kind, id) && row["KEY"] == null)
                problems.Add(row.File, row.Line, $"There are two rows for {kind} {id}.");
            if (kind == Map)
            {
                Add(Map, row["RES"] ?? "");
                _mapFiles.TryAdd(id, row["RES"] ?? "");
            }
            if (kind == "battle")
            {
                var group = id.Split(' ')[0];
                Add(Group, group);
                if ((row["FLAG"], row["SKIP_FLAG"]) is (null or "0", null or "0") && row["RATE"] is not (null or "0"))
                    Add(Zone, group);
            }
        }));
    }

    /// <summary>Tells that there is something. False when there was already.</summary>
    public bool Add(string kind, string id)
    {
        if (!_known.TryGetValue(kind, out var ids))
            _known.Add(kind, ids = []);
        return ids.Add(id);
    }

    /// <summary>The number for which a word stands, when it is of that kind.</summary>
    /// <param name="owner">What the owner says that the kind names: for "location of MAP_ID" the map.</param>
    public int Number(string word, Kind kind, string owner = "")
    {
        var number = symbols.Number(word, kind);
        Check(number, kind, owner);
        return number;
    }

    /// <summary>Refuses a number that is not of a kind.</summary>
    public void Check(int number, Kind kind, string owner = "")
    {
        if (number == -1 && kind.OrNone || kind.Name == "number")
            return;
        if (kind.Name == "condition" && Math.Abs(number) < EventFlags.Count)
            return;
        if (kind.IsRange)
        {
            if (number < kind.Least || number > kind.Most)
                throw new SourceFault(kind.Least == int.MinValue ? $"{number} is above {kind.Most}."
                    : kind.Most == int.MaxValue ? $"{number} is below {kind.Least}."
                    : $"{number} is not from {kind.Least} to {kind.Most}.");
        }
        else if (!Knows(kind.Name, owner == "" ? $"{number}" : $"{_mapFiles.GetValueOrDefault(owner, owner)} {number}"))
            throw new SourceFault(owner == "" ? $"There is no {kind.Name} {number}." : $"{_mapFiles.GetValueOrDefault(owner, owner)} has no {kind.Name} {number}.");
    }

    public bool Knows(string kind, string id) => _known.TryGetValue(kind, out var ids) && ids.Contains(id);

    void CheckHeadings(Problems problems)
    {
        foreach (var (kind, file, line) in symbols.Headings.Where(heading => !_known.ContainsKey(heading.Kind)))
            problems.Add(file, line, $"Nothing in the game is a \"{kind}\".");
    }

    /// <summary>Refuses a cell that refers to something unknown. -1 refers to nothing.</summary>
    public void CheckCell(string table, string list, string field, SourceRow row, int id)
    {
        if (field.StartsWith("RELEASE_", StringComparison.Ordinal) || Digits().Replace(field, "").TrimEnd('_').EndsWith("FLAG", StringComparison.Ordinal))
            CheckFlag(id);
        if ((table, field) is ("WARP", "LOCALE_ID") or ("ROGUE_LIKE", "GOTO_LOCATION"))
            CheckLocation(_mapFiles.GetValueOrDefault($"{symbols.Number(row["MAP_ID"] ?? row["GOTO_MAP"] ?? "0")}", ""), id);
        if (id != -1 && KindOf(list == "" ? table : $"{table} {list}", field, row) is { } kind)
            Check(kind, $"{id}");
    }

    /// <summary>Refuses a text that names an eventer of the battle scripts, or a picture, that there is not.</summary>
    public void CheckText(string table, string field, string text)
    {
        switch (text == "" ? default : (table, field))
        {
            case ("PASSIVE", "EV"): Check(Eventer, $"{ConstantName.BTL_EV_NAME} {text}"); break;
            case ("ENEMY", "EFFECT") or ("MONSTER_ALBUM", "EFF") or ("MAP_EFF", "NAME"): Check(Picture, BattleScene.Effect_GetPath(text)); break;
            case ("EFFECT", "PREFAB"): Check(Picture, text.Replace('/', '_')); break;
        }
    }

    /// <summary>Refuses an operand that refers to something unknown. Its name says to what, sometimes with another one before it.</summary>
    public void CheckOperand(string name, IReadOnlyDictionary<string, string> said)
    {
        var id = said[name];
        if (name == "eventer")
            Check(Eventer, $"{said["file"]} {id}");
        else if (name == "location")
            CheckLocation(said["map"], int.Parse(id));
        else if (name is "flag" or "flags" or "first" or "last")
            CheckFlag(int.Parse(id));
        else if (id != "-1" && name switch
        {
            "chara" or "charas" => Character,
            "item" => Item,
            "job" => Job,
            "shop" => Shop,
            "map" => Map,
            "effect" => Effect,
            "control" => Group,
            "gift" => KindOfGift(int.Parse(said["type"])),
            _ => null,
        } is { } kind)
            Check(kind, id);
    }

    /// <summary>Refuses a number that no flag has. Negative ones ask for a flag that is clear.</summary>
    public static void CheckFlag(int flag)
    {
        if (Math.Abs(flag) >= EventFlags.Count)
            throw new SourceFault($"There is no flag {flag}.");
    }

    void CheckLocation(string map, int location)
    {
        if (!Knows("location", $"{map} {location}"))
            throw new SourceFault($"{map} has no location {location}.");
    }

    /// <summary>What chests and scripts give away is of a type.</summary>
    static string? KindOfGift(int type) => type switch { 1 => Item, 2 => Passive, 3 => Character, 4 => Job, _ => null };

    void Check(string kind, string id)
    {
        if (!Knows(kind, id))
            throw new SourceFault($"There is no {kind} {id}.");
    }

    string? KindOf(string table, string field, SourceRow row) => (table, Digits().Replace(field, "")) switch
    {
        ("CHARA_STATUS", "DEF_ATTACK") or ("CHARA_STATUS" or "JOB" or "ENEMY", "SKILL.ID") or ("ENEMY", "NORMAL_SKILL_ID")
            or ("SKILL", "DERIVE_ID") => Skill,
        ("CHARA_STATUS", "SKILL_") or ("CHARA_STATUS" or "JOB", "PSV.ID") or ("ENEMY", "PSV" or "DROP_PSV")
            or ("MONSTER_ALBUM", "PSV_" or "DROP_PSV") or ("ROGUE_LIKE passives", "ID") => Passive,
        ("CHARA_STATUS", "WEAPON" or "ARMOR" or "RING") or ("JOB", "MAT_") or ("ENEMY" or "ENCOUNT", "DROP_ID") or ("MONSTER_ALBUM", "DROP_ITEM")
            or ("SHOP", "ITEMS") or ("ROGUE_LIKE weapons" or "ROGUE_LIKE armour" or "ROGUE_LIKE rings" or "ROGUE_LIKE materials", "ID") => Item,
        ("ROGUE_LIKE companions", "ID") => Character,
        ("ROGUE_LIKE jobs", "ID") or ("JOB", "OVERWRITE_ID") => Job,
        ("ENCOUNT", "ENEMY.ENEMY_ID") => Enemy,
        ("TREASURE" or "MAP_TEXT" or "WARP", "MAP_ID") or ("ENC_LIST" or "IMG_EFF" or "LIGHT", "MAP") or ("MAP_ICON", "ID")
            or ("ROGUE_LIKE areas", "MAP_ID") or ("ROGUE_LIKE exit", "GOTO_MAP") => Map,
        ("MAP_DATA", "EFFS") => MapEffect,
        ("SKILL", "EFF_ID" or "EFF.EFF_SUB_ID") or ("PASSIVE", "EFF.EFF_ID") => Effect,
        ("ENC_LIST", "TABLE") or ("ROGUE_LIKE areas", "BOSS" or "ENEMY") => Zone,
        ("ENEMY", "MONSTER_ID" or "MONSTER_RELEASE_ID") => Page,
        ("TREASURE", "ITEM_ID") => KindOfGift(symbols.Number(row["ITEM_TYPE"] ?? "0")),
        ("QUEST", "REWARD.VALUE") => symbols.Number(row[field.Replace("VALUE", "KIND")] ?? "0") switch { 1 => Item, 4 => Passive, _ => null },
        _ => null,
    };

    [GeneratedRegex(@"\d")]
    private static partial Regex Digits();
}
