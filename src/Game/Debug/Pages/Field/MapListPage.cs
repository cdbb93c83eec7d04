using System.Numerics;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>All maps by name. Pressing one takes the party there.</summary>
public sealed class MapListPage : DebugPage
{
    internal const int MAP_CANCEL_LENGTH = 4;

    /// <summary>Maps are named by their kind: dungeons and endings, fields, towns, and those to try things on.</summary>
    static readonly (string Name, Func<string, bool> Has)[] Groups =
    [
        ("D", name => name[0] is 'D' or 'E'),
        ("F", name => name[0] == 'F'),
        ("T", name => name[0] == 'T' && !name.StartsWith("Test", StringComparison.Ordinal)),
        ("テスト用", name => name.StartsWith("Test", StringComparison.Ordinal)),
    ];

    static bool[] Hidden => Choices.m_map_cancels;

    protected override void DrawHeader() => Rows(Groups.Length, Groups.Length, group =>
        Switch(!Hidden[group], Groups[group].Name, on => Hidden[group] = !on, new Vector2(220.32f, 91)));

    protected override void Draw()
    {
        var maps = LoadDataManager.Instance.m_map_data_s;
        var names = Enumerable.Range(0, maps.GetLength(0)).Select(row => maps[row, LoadDataManager.MAP_DATA_S_RES])
            .Where(name => name.Length > 0 && !Groups.Where((group, i) => Hidden[i] && group.Has(name)).Any())
            .Distinct().Order(StringComparer.Ordinal).ToArray();
        Rows(names.Length, 2, i => Button(names[i], () => GoTo(names[i])));
    }

    internal static void GoTo(string map)
    {
        if (FieldToLeave() is not { } field)
            return;
        // The tower is entered as a fresh run.
        if (map == LoadDataManager.RogueMapName)
            SaveDataManager.Instance.Rogue_Reset();
        field.Load_RequestJump(map);
    }
}
