/*
 * Collects what the content defines, as sets of ids by kind, and checks references against them.
 * Read fills the sets from the files first and then from each table, whose rows a TableScout
 * reports to Learn; names are checked last, when the sets are full. After that, Number, Hundredths
 * and Check take a word and its kind, find the owner if the kind has one, and throw a SourceFault
 * when the word doesn't fit.
 */
using Fernway.ContentBuilder.Effects;
using Fernway.ContentBuilder.Maps;
using Fernway.ContentBuilder.Pictures;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>What there is in the story, by kind, so that nothing refers to what there is not.</summary>
public sealed class World(Symbols symbols)
{
    const string Item = "item", Map = "map", Battle = "battle";

    /// <summary>Stands for all that belong to something that only the running game knows.</summary>
    public const string Any = "*";

    /// <summary>Stands for all that belong to something that has none.</summary>
    public const string Nothing = "-";

    /// <summary>By kind. What belongs to something else stands behind its owner, as "T01_Taperton 2".</summary>
    readonly Dictionary<string, HashSet<string>> _known = CodeKinds.All();
    readonly Dictionary<string, TableSource> _tables = [];
    /// <summary>
    /// The first gives a map's file by the map's number, the second the KEY of an NPC_RES row by
    /// its id. OwnerOf uses both, so that an owner given by number finds what is known under its
    /// name.
    /// </summary>
    readonly Dictionary<string, string> _mapFiles = [], _sheets = [];

    public Symbols Symbols => symbols;
    public IReadOnlyDictionary<string, TableSource> Tables => _tables;

    /// <summary>False when some table could not be read: nobody knows then what there is.</summary>
    public bool IsWhole { get; private set; } = symbols.IsWhole;

    public static World Read(string content, Gallery gallery, Problems problems)
    {
        var world = new World(Symbols.Read(content, problems));
        world.LearnFiles(content, gallery, problems);
        foreach (var table in LoadDataManager.Tables)
        {
            var file = new SourceFile(Path.Combine(content, "tables", table.Name + ".tsv"), problems);
            world.Learn(table.Name, TableSource.Read(file.Path, file.Lines(), problems), problems);
        }
        // With a table unread, names of things that do exist would be refused.
        if (world.IsWhole)
            world.CheckNames(problems);
        return world;
    }

    /// <summary>A name stands for something that there is.</summary>
    void CheckNames(Problems problems)
    {
        // A heading of an unknown kind is one problem; the rows of that kind are left out below,
        // since each would only repeat it.
        var unknown = symbols.Headings.Where(heading => !_known.ContainsKey(heading.Kind)).ToList();
        foreach (var (kind, file, line) in unknown)
            problems.Add(file, line, $"Nothing in the game is of the kind \"{kind}\".");
        foreach (var (kind, row) in symbols.Rows.Where(named => !unknown.Exists(heading => heading.Kind == named.Kind)))
            problems.Try(row.File, row.Line, () =>
            {
                if (Number(row["name"]!, kind) is var number && kind == "flag" && ConstantName.IsOwnFlag(number))
                    throw new SourceFault($"{number} is a flag that the game uses itself.");
            });
    }

    /// <summary>Learns what the rows of a table are.</summary>
    public void Learn(string table, TableSource source, Problems problems)
    {
        _tables.Add(table, source);
        var battles = new List<(string Group, int[] Flags)>();
        // The first function makes a kind known even when its table has no rows; the second gets
        // each row that counts, with its id.
        var scout = new TableScout(source, symbols, problems, kind => Members(kind), (row, kind, id) =>
        {
            // Two rows with the same KEY are left to TableWriter.ByKey, which reports them itself.
            if (!Add(kind, id) && row["KEY"] == null)
                problems.Add(row.File, row.Line, $"There is another {kind} {id.Replace(' ', '.')}.");
            switch (kind)
            {
                case "weapon" or "armour" or "ring" or "material":
                    Add(Item, id);
                    if (row["BUY"] is not (null or "-1"))
                        Add("item with a price (BUY)", id);
                    break;
                case "enemy" when row["QUEST"] == "1": Add("enemy with QUEST 1", id); break;
                case "skill": Add("skill or passive + 1000", id); break;
                case "passive": Add("skill or passive + 1000", $"{int.Parse(id) + LoadDataManager.QUEST_PSV_ID_ADD}"); break;
                case Map:
                    Add(Map, row["RES"] ?? "");
                    _mapFiles.TryAdd(id, row["RES"] ?? "");
                    break;
                case "text of a map": Add("map with a text", id.Split(' ')[0]); break;
                case "row of NPC_RES": _sheets.TryAdd(id, row["KEY"] ?? ""); break;
                case Battle:
                    // The count is taken before the new entry goes in, so these rows are numbered
                    // from 0, across all groups.
                    Add("row of battles", $"{Members("row of battles").Count}");
                    var group = id.Split(' ')[0];
                    Add("group of battles", group);
                    // A battle without a RATE can't make its group certain. FLAG 12 with SKIP_FLAG
                    // 30 becomes [12, -30]; a battle that asks for neither becomes an empty list.
                    if (row["RATE"] is not (null or "0"))
                        battles.Add((group, [.. new[] { Flag(row["FLAG"]), -Flag(row["SKIP_FLAG"]) }.Where(static flag => flag != 0)]));
                    break;
            }
        });
        LoadDataManager.Tables.First(known => known.Name == table).Visit(new LoadDataManager(), scout);
        IsWhole &= scout.CanRead;
        foreach (var group in battles.GroupBy(static battle => battle.Group, static battle => battle.Flags))
            if (OneAlwaysHolds([.. group]))
                Add("group with a battle that can always happen", group.Key);

        int Flag(string? word) => symbols.Number(word ?? "0");
    }

    /// <summary>Whether one of the conditions holds however the flags stand. Each asks for all of its flags, below zero for clear ones.</summary>
    static bool OneAlwaysHolds(int[][] conditions)
    {
        // An empty condition asks for nothing and holds. Otherwise the first flag is tried both
        // set and clear, and both must succeed. [[5], [-5]] is true: with 5 set the first
        // condition becomes empty, with 5 clear the second does. [[5]] alone is false, because
        // with 5 clear no condition is left.
        return conditions.Any(static flags => flags.Length == 0)
            || conditions is [[var flag, ..], ..] && OneAlwaysHolds(Given(flag)) && OneAlwaysHolds(Given(-flag));

        // What is left once the flag stands as given: conditions that ask for the opposite fall
        // away, and the others need not ask for it any more. Each step removes a flag, so the
        // recursion ends.
        int[][] Given(int flag) => [.. conditions.Where(flags => !flags.Contains(-flag)).Select(flags => flags.Except([flag]).ToArray())];
    }

    void LearnFiles(string content, Gallery gallery, Problems problems)
    {
        // The number between the fixed start and end is parsed and written anew, so 007 is known
        // as 7.
        foreach (var (kind, start, end) in CodeKinds.Drawn)
            foreach (var name in gallery.Names.Where(name => name.StartsWith(start, StringComparison.Ordinal) && name.EndsWith(end, StringComparison.Ordinal)))
                if (int.TryParse(name[start.Length..^end.Length], out var number))
                    Add(kind, $"{number}");
        foreach (var group in EffectNames.Groups)
            foreach (var name in EffectNames.Of(group, content))
            {
                var key = EffectNames.KeyOf(group, name);
                Add("effect file", name);
                Add("asset", key);
                // The test lowers the count before the body runs, so three animations give 2, 1
                // and 0.
                for (var animation = new EffectGroup(group, content, gallery, problems).Animations(name).Count; animation-- > 0;)
                    _ = Add("animation", $"{name} {animation}") && Add("animation", $"{key} {animation}");
            }
        foreach (var sheet in SheetGroup.All(gallery).SelectMany(static group => group.Sheets))
        {
            Add("asset", sheet.Key);
            for (var animation = 0; animation < sheet.Animations.Count; animation++)
                Add("animation", $"{sheet.Key} {animation}");
        }
        Add("map file", LoadDataManager.RogueMapName);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, "maps"), "*.map"))
            Add("map file", Path.GetFileNameWithoutExtension(file));
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, "art", "tiles"), "*.tiles"))
            Add("tile set", Path.GetFileNameWithoutExtension(file));
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, "scripts"), "*.ev"))
        {
            var script = Path.GetFileNameWithoutExtension(file);
            Add("script", script);
            foreach (var line in File.ReadLines(file))
                if (Words.Split(line) is ["eventer", var eventer])
                {
                    Add("eventer", $"{script} {eventer}");
                    if (script == ConstantName.BTL_EV_NAME)
                        Add("eventer of battles", eventer);
                }
        }
    }

    /// <summary>Tells that there is something. False when it was known.</summary>
    public bool Add(string kind, string id) => Members(kind).Add(id);

    HashSet<string> Members(string kind)
    {
        // Asking creates the set, and with it the kind. Knows and HasKind look into _known
        // directly, so that a mere question doesn't make a kind exist.
        if (!_known.TryGetValue(kind, out var members))
            _known.Add(kind, members = []);
        return members;
    }

    /// <summary>The name of a map's file, by the map's number.</summary>
    public string? FileOfMap(int id) => _mapFiles.GetValueOrDefault($"{id}");

    /// <summary>Whether a declaration names a kind that there is.</summary>
    public bool HasKind(Kind kind) =>
        kind.Range != null || _known.ContainsKey(kind.Name) || kind.Owner != null && CodeKinds.Of(kind.Name, 0) != null;

    public bool Knows(string kind, string id) => _known.TryGetValue(kind, out var ids) && ids.Contains(id);

    /// <summary>The number for which a word stands. Refuses one that is not of the kind.</summary>
    /// <param name="said">What a kind's owner says: another column of the row, or another operand of the command.</param>
    public int Number(string word, Kind kind, Func<string, string>? said = null)
    {
        // For some kinds the owner's number decides what the word means. CodeKinds then gives the
        // kind that is meant, and Number starts again with that one; none is allowed if either of
        // the two kinds allows it.
        var owner = OwnerOf(kind, said);
        var isNumber = int.TryParse(owner, out var type);
        if (owner != null && CodeKinds.Of(kind.Name, type) is { } meant)
            // Where the owner is no number, that is refused already.
            return isNumber ? Number(word, (Kind)meant with { OrNone = kind.OrNone || ((Kind)meant).OrNone }, said) : symbols.Number(word);
        var number = symbols.Number(word, kind);
        // The value for none need not be a known id or lie in the range, so it is let through
        // before either check.
        if (kind.IsNone(number))
            return number;
        if (kind.Range is var (least, most))
            CheckRange(Written(word, $"{number}"), number, least, most, kind);
        else
            Check($"{number}", kind, owner, word);
        return number;
    }

    /// <summary>A fraction as hundredths.</summary>
    public int Hundredths(string word, Kind kind)
    {
        var number = symbols.Hundredths(word);
        var (least, most) = kind.Range ?? throw NoSuchKind(kind);
        // A range of 0 to 5 becomes 0 to 500, or 1 to 500 when the lower bound itself is excluded.
        // Counting in long keeps a range up to int.MaxValue from overflowing.
        CheckRange(word, number, 100L * least + (kind.Above ? 1 : 0), 100L * most, kind);
        return number;
    }

    /// <summary>Refuses a speech that calls somebody who is not there.</summary>
    public void CheckNamesIn(string speech)
    {
        // Names that are understood are replaced by nothing, so a NAME_ that remains is badly
        // written.
        var rest = Util_Game.ConvertCharacterName(speech, id => Knows("character", $"{id}") ? "" : throw new SourceFault($"NAME_{id:00} is no character."));
        if (rest.Contains("NAME_"))
            throw new SourceFault("Behind NAME_ stands A, B, or the number of a character in two digits.");
    }

    /// <summary>Refuses a text that should name something that there is not.</summary>
    public void Check(string text, Kind kind, Func<string, string>? said = null)
    {
        var id = text.Replace('/', '_');
        if (kind.Name != "words" && !(kind.OrNone && text == ""))
            Check(id, kind, OwnerOf(kind, said), id);
    }

    string? OwnerOf(Kind kind, Func<string, string>? said)
    {
        if (kind.Owner == null)
            return null;
        // A kind with an owner can only be checked when the caller passes said. Below, map numbers
        // become file names and NPC_RES ids become keys; an owner not found there stays as it is.
        var owner = said!(kind.Owner).Replace('/', '_');
        return kind.Name switch
        {
            "location" or "column" or "row" => _mapFiles.GetValueOrDefault(owner, owner),
            "animation" => _sheets.GetValueOrDefault(owner, owner),
            _ => owner,
        };
    }

    /// <summary>
    /// Owner T01_Taperton and id 2 are looked up as "T01_Taperton 2", then as "T01_Taperton *". The
    /// space behind the owner keeps T01 from matching the entries of T01_Taperton. The parameter
    /// word is only for the message, which shows it beside the id.
    /// </summary>
    void Check(string id, Kind kind, string? owner, string word)
    {
        if (!HasKind(kind))
            throw NoSuchKind(kind);
        if (owner == null && !Knows(kind.Name, id))
            throw new SourceFault($"{Written(word, id)} is no {kind.Name}.");
        // An owner that has none at all is refused where it is named.
        if (owner != null && !Knows(kind.Name, $"{owner} {id}") && !Knows(kind.Name, $"{owner} {Any}")
            && _known[kind.Name].Any(known => known.StartsWith(owner + ' ', StringComparison.Ordinal)))
            throw new SourceFault($"{owner} has no {kind.Name} {id}.");
    }

    /// <summary>A name comes with its number.</summary>
    static string Written(string word, string id) => word == id ? id : $"{word} ({id})";

    /// <summary>
    /// The bounds come in the unit of the number, hundredths included, while the message names the
    /// range as the kind declares it. An upper bound of int.MaxValue counts as none, so only the
    /// lower one is named.
    /// </summary>
    static void CheckRange(string word, long number, long least, long most, Kind kind)
    {
        if (number < least || number > most)
            throw new SourceFault(kind.Range is (var from, int.MaxValue) ? $"{word} is {(kind.Above ? "not above" : "below")} {from}."
                : $"{word} is not from {kind.Range?.Least} to {kind.Range?.Most}.");
    }

    static SourceFault NoSuchKind(Kind kind) => new($"The game declares that a \"{kind.Name}\" stands here, and there is no such kind.");
}
