using Fernway.Frame;

namespace Fernway.Roads;

/// <summary>The groups of assets that a player installs, and the room that they take.</summary>
static class AA_SizeList
{
    /// <summary>In bytes. Old versions are never cleaned up otherwise, so from this size on everything is installed anew.</summary>
    public const long TOTAL_LIMIT_SIZE = 74_507_712;

    const float BytesOfMegabyte = 1 << 20;

    /// <summary>In the order in which the groups are installed.</summary>
    public static readonly string[] LABEL_LIST = [.. AssetNames.All.Select(static names => names.Label)];

    /// <summary>A group that the game's files lack counts as empty.</summary>
    public static float Megabytes(IEnumerable<string> labels) =>
        labels.Sum(static label => Engine.Current.Assets.Groups.Find(label)?.Size ?? 0) / BytesOfMegabyte;
}
