/*
 * Decides which effects belong to a group and how their names become keys and file names. A data
 * name ends in "_Control", a source name does not: Sources adds the ending to file names, SourceOf
 * takes it off.
 */
using Fernway.Frame;

namespace Fernway.ContentBuilder.Effects;

/// <summary>The effects of a group: those that the game knows by number, and every further source that lies in the content.</summary>
public static class EffectNames
{
    const string End = "_Control", EnemyStart = "enemy_";

    public static IReadOnlyList<NameTable> Groups { get; } =
        [AssetNames.Eff_Names, AssetNames.EffEnemy_Names, AssetNames.EffTitle_Names, AssetNames.EffMenu_Names];

    public static IEnumerable<string> Of(NameTable group, string content)
    {
        // Taken from all groups, not just the one asked for, so a source for a numbered menu
        // effect does not turn up again as a further one.
        var numbered = Groups.SelectMany(static table => table.Select(table.GetDataName));
        // Except also removes duplicates, so an enemy with both a .anim and a .draw counts once.
        // Sorting makes the order independent of the file system.
        var further = Sources(Path.Combine(content, "effects"), "*.anim").Concat(Sources(Path.Combine(content, "art"), EnemyStart + "*.draw"))
            .Except(numbered, StringComparer.OrdinalIgnoreCase).Order(StringComparer.Ordinal)
            .Where(name => group == (IsEnemy(name) ? AssetNames.EffEnemy_Names : AssetNames.Eff_Names));
        return group.Select(group.GetDataName).Concat(further);
    }

    public static string KeyOf(NameTable group, string name) => $"{group.Label}_{name}";
    public static string SourceOf(string name) => name.Replace(End, "");
    public static bool IsEnemy(string name) => name.StartsWith(EnemyStart, StringComparison.Ordinal);

    static IEnumerable<string> Sources(string folder, string pattern) =>
        Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Select(static file => Path.GetFileNameWithoutExtension(file) + End);
}
