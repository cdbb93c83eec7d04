/*
 * Checks the built content itself: each key in the tables must load as the type that its table's
 * label calls for, and the groups together must stay below the size limit.
 */
namespace Fernway.Tests;

/// <summary>The content as it is built.</summary>
public class PackTests
{
    [Fact]
    public void Every_key_has_its_asset()
    {
        using var engine = new Engine();
        var log = new List<string>();
        // A failed load is seen by its line in the log, so this must be set before the first load.
        engine.Device.Log = log.Add;
        foreach (var names in AssetNames.All)
            foreach (var key in names.Where(id => !names.CheckRes(id)).Select(names.GetFileName))
                _ = names.Label switch
                {
                    "Audio_BGM" or "Audio_SE" => engine.Assets.Load<AudioClip>(key) as AssetLoad,
                    "Texture" => engine.Assets.Load<Texture>(key),
                    ['X', ..] => engine.Assets.Load<XmlAnim_Data>(key),
                    _ => engine.Assets.Load<KeyframeData>(key),
                };
        // A step of no time is enough to complete the loads.
        engine.Step(0);
        Assert.Empty(log);
    }

    [Fact]
    public void What_is_installed_is_not_too_much_to_be_kept()
    {
        using var engine = new Engine();
        // The lower bound of 1 keeps missing content from passing as small.
        Assert.InRange(engine.Assets.Groups.All.Sum(group => group.Size), 1, Fernway.Roads.AA_SizeList.TOTAL_LIMIT_SIZE - 1);
    }
}
