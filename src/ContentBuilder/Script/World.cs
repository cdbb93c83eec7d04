using System.Text.RegularExpressions;
using Fernway.Battle;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>What there is in the story, so that nothing refers to what there is not.</summary>
public sealed partial class World(Symbols symbols)
{
    const string Skill = "skill", Passive = "passive", Item = "item", Character = "character", Job = "job", Enemy = "enemy",
        Map = "map", MapEffect = "map effect", Effect = "effect", Shop = "shop", Page = "page of the monster book", Eventer = "eventer",
        Picture = "drawing or .anim file for the key", Battle = "battle", Zone = "group with a battle that can always happen,";

    readonly HashSet<(string Kind, string Id)> _known = [];
    readonly Dictionary<int, string> _mapNames = [];
    readonly Dictionary<string, HashSet<int>> _locations = [];

    /// <summary>Learns what a table defines. Only rows of its own count, not the copies of the row "*".</summary>
    public void Learn(string table, TableSource source)
    {
        foreach (var (index, row) in (source.Find("")?.Rows ?? []).Index())
            switch (table)
            {
                case "SKILL": Add(Skill, row["KEY"]); break;
                case "PASSIVE": Add(Passive, row["KEY"]); break;
                case "WEAPON" or "ARMOR" or "RING" or "MATERIAL": Add(Item, row["KEY"]); break;
                case "CHARA_STATUS": Add(Character, row["KEY"]); break;
                case "JOB": Add(Job, $"{index}"); break;
                case "ENEMY": Add(Enemy, row["KEY"]); break;
                case "MAP_EFF": Add(MapEffect, row["KEY"]); break;
                case "EFFECT": Add(Effect, row["KEY"]); break;
                case "SHOP": Add(Shop, row["ID"]); break;
                case "MONSTER_ALBUM": Add(Page, row["ID"]); break;
                case "MAP_DATA":
                    _known.Add((Map, row["RES"] ?? ""));
                    if (Add(Map, row["ID"]) is { } map)
                        _mapNames.TryAdd(map, row["RES"] ?? "");
                    break;
                case "ENCOUNT":
                    Add(Battle, row["CTRL"]);
                    if ((row["FLAG"], row["SKIP_FLAG"]) is (null or "0", null or "0") && row["RATE"] is not (null or "0"))
                        Add(Zone, row["CTRL"]);
                    break;
            }
    }

    public void LearnEventer(string file, string eventer) => _known.Add((Eventer, $"{file} {eventer}"));

    /// <summary>The key of an effect, or of an enemy's figure.</summary>
    public void LearnPicture(string key) => _known.Add((Picture, key));

    /// <summary>The numbered places of a map at which one can arrive.</summary>
    public void LearnLocations(string map, IEnumerable<int> locations) => _locations[map] = [.. locations];

    /// <summary>Refuses a cell that refers to something unknown. -1 refers to nothing.</summary>
    public void CheckCell(string table, string list, string field, SourceRow row, int id)
    {
        if (field.StartsWith("RELEASE_", StringComparison.Ordinal) || Digits().Replace(field, "").TrimEnd('_').EndsWith("FLAG", StringComparison.Ordinal))
            CheckFlag(id);
        if ((table, field) is ("WARP", "LOCALE_ID") or ("ROGUE_LIKE", "GOTO_LOCATION"))
            CheckLocation(_mapNames.GetValueOrDefault(symbols.Number(row["MAP_ID"] ?? row["GOTO_MAP"] ?? "0"), ""), id);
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
            "control" => Battle,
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
        if (_locations.TryGetValue(map, out var known) && !known.Contains(location))
            throw new SourceFault($"{map} has no location {location}.");
    }

    /// <summary>What chests and scripts give away is of a type.</summary>
    static string? KindOfGift(int type) => type switch { 1 => Item, 2 => Passive, 3 => Character, 4 => Job, _ => null };

    int? Add(string kind, string? id)
    {
        try
        {
            var number = symbols.Number(id ?? "0");
            _known.Add((kind, $"{number}"));
            return number;
        }
        catch (SourceFault)
        {
            // The table's writer reports it with its line.
            return null;
        }
    }

    void Check(string kind, string id)
    {
        if (!_known.Contains((kind, id)))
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
