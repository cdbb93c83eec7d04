using System.Numerics;

namespace Fernway.Debug;

/// <summary>All maps by name. Pressing one takes the party there.</summary>
public sealed class MapListPage : DebugPage
{
    /// <summary>Maps are named by their kind: dungeons and endings, fields, towns, and those to try things on.</summary>
    static readonly (string Name, Func<string, bool> Has)[] Groups =
    [
        ("D", name => name[0] is 'D' or 'E'),
        ("F", name => name[0] == 'F'),
        ("T", name => name[0] == 'T' && !name.StartsWith("Test", StringComparison.Ordinal)),
        ("テスト用", name => name.StartsWith("Test", StringComparison.Ordinal)),
    ];

    readonly bool[] _hidden = new bool[Groups.Length];

    protected override void DrawHeader() => Row(() =>
    {
        for (var i = 0; i < Groups.Length; i++)
        {
            var group = i;
            Switch(!_hidden[group], Groups[group].Name, Groups[group].Name, on => _hidden[group] = !on, new Vector2(220.32f, 91));
        }
    });

    protected override void Draw()
    {
        var maps = LoadDataManager.Instance.m_map_data_s;
        var names = Enumerable.Range(0, maps.GetLength(0)).Select(row => maps[row, LoadDataManager.MAP_DATA_S_RES])
            .Where(name => name.Length > 0 && !Groups.Where((group, i) => _hidden[i] && group.Has(name)).Any())
            .Distinct().Order(StringComparer.Ordinal).ToArray();
        Rows(names.Length, 2, i => Button(names[i], () => GoTo(names[i])));
    }

    static void GoTo(string map)
    {
        if (LoadingManager.Instance.IsNowLoadingProc() || UserSceneManager.Instance.GetScene<MapScene>() is not { } field)
            return;
        // Into the tower one always goes by its first floor.
        if (map == LoadDataManager.RogueMapName)
            SaveDataManager.Instance.Rogue_Reset();
        field.Load_RequestMapChange(map, -1);
    }
}
