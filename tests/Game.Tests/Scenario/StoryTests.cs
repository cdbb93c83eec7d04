using Fernway.Roads;

namespace Fernway.Tests.Scenario;

/// <summary>The story of the real game, played by somebody who confirms whatever he sees.</summary>
public sealed class StoryTests : IDisposable
{
    const string Meadow = "D00_A_草原_入口";

    readonly Engine _engine = new(seed: 1);
    readonly Player _player;
    readonly List<string> _log = [];

    public StoryTests()
    {
        _engine.Device.Log = _log.Add;
        _player = new Player(_engine);
        GameStart.Begin(_engine, debug: "map " + Meadow);
        _player.WaitUntil(() => UserSceneManager.InstanceOrNull?.GetScene<MapScene>() != null && !UserSceneManager.Instance.IsNowLoadingProc, "the party is on the field");
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void The_opening_can_be_read_to_its_end()
    {
        const int harebell = 1;
        _player.WaitUntil(() =>
        {
            _player.Press(Keys.Enter);
            _player.Step(5);
            return SaveDataManager.Instance.Party_SearchID(harebell) && !EventManager.Instance.CheckNowEvtPlaying();
        }, "Harebell walks along", atMost: 200);
        Assert.True(CharacterManager.Instance.Followers[0].IsActive);
        Assert.False(HukidashiManager.Instance.CheckRegistered);
        Assert.DoesNotContain(_log, static line => line != "There.");
    }
}
