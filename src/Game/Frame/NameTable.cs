using System.Collections;

namespace Fernway.Frame;

/// <summary>
/// The assets of one group by number. The key of an asset is the group's label, "_" and the asset's own name; sounds go by their name
/// alone.
/// </summary>
public sealed class NameTable(string label, bool isSound = false) : IEnumerable<int>
{
    readonly Dictionary<int, string> _names = [];
    readonly Dictionary<int, string> _resources = [];

    /// <summary>The group that the assets are installed with.</summary>
    public string Label => label;

    /// <summary>Names for the numbers from <paramref name="first"/> on.</summary>
    public void Add(int first, params IEnumerable<string> names)
    {
        foreach (var name in names)
            _names.Add(first++, name);
    }

    /// <summary>Makes assets come with the program, so that they are there before any group is installed.</summary>
    public NameTable BuiltIn(string folder, params int[] numbers)
    {
        foreach (var number in numbers)
            _resources.Add(number, folder + _names[number]);
        return this;
    }

    /// <summary>The key of an asset, "" for an unknown number.</summary>
    public string GetFileName(int index) =>
        !_names.TryGetValue(index, out var name) ? "" : isSound ? name : $"{label}_{name}";

    public string GetDataName(int index) => _names.GetValueOrDefault(index, "");

    /// <summary>Does it come with the program?</summary>
    public bool CheckRes(int index) => _resources.ContainsKey(index);
    public string GetResPath(int index) => _resources.GetValueOrDefault(index, "");

    /// <summary>All numbers, ascending.</summary>
    public IEnumerator<int> GetEnumerator() => _names.Keys.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
