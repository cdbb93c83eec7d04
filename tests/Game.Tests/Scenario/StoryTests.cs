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

    /// <summary>Chooses whatever stands on the right, and reads on.</summary>
    void Confirm()
    {
        _player.Press(Keys.Right);
        _player.Press(Keys.Enter);
        _player.Step(5);
    }

    [Fact]
    public void The_opening_leads_through_a_battle_to_a_party_of_two()
    {
        const int harebell = 10;
        var events = EventManager.Instance;
        _player.WaitUntil(() =>
        {
            Confirm();
            return events.Flags[harebell];
        }, "Harebell comes along", atMost: 1000);
        _player.Wait(1);
        Assert.Contains(CharacterManager.Instance.Followers, static follower => follower.IsActive);
        Assert.False(events.CheckInputStop());
        Assert.DoesNotContain(_log, static line => line != "There.");
    }
}
