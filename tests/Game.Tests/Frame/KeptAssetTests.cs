/*
 * Checks a holder that keeps one loaded asset until another name is asked for, and the key of the
 * walking figure for a party member.
 */
namespace Fernway.Tests;

public class KeptAssetTests
{
    [Fact]
    public void An_asset_stays_until_another_is_wanted_and_a_missing_one_is_not_waited_for()
    {
        using var content = new ContentFolder();
        content.AddGroup("Audio_BGM", ("bgm00.wav", Wav.Silence(1)));
        var kept = new KeptAsset<AudioClip>();
        kept.Load("bgm00");
        Assert.True(kept.Loading);
        content.Engine.Step(0.1);
        var clip = kept.Value;
        Assert.Equal("bgm00", clip?.Name);
        // The same name again must not load anew, so the very same clip stays.
        kept.Load("bgm00");
        Assert.Same(clip, kept.Value);

        kept.Load("nothing");
        content.Engine.Step(0.1);
        // A missing asset ends the loading with null; otherwise whoever waits on Loading would
        // wait forever.
        Assert.Equal((false, null), (kept.Loading, kept.Value));
        kept.Load("");
        Assert.False(kept.Loading);
    }

    [Theory]
    [InlineData(1, "XmlAnim_8_chara_main_01")]
    [InlineData(2, "XmlAnim_8_chara_main_03")]
    [InlineData(5, "XmlAnim_4_chara_monster_05")]
    public void Everybody_has_a_walking_figure(int character, string key) => Assert.Equal(key, UserCacheManager.PartyXmls_GetString(character));
}
