namespace Fernway.Tests.Battle.Scene;

/// <summary>The base of the tests that play a battle of the real game by keys and taps.</summary>
public abstract class PlayedBattle : IDisposable
{
    protected PlayedGame Game { get; } = new(seed: 3);
    protected Player Player => Game.Player;

    protected static BattleScene Battle => UserSceneManager.Instance.GetScene<BattleScene>()!;
    protected static SaveDataManager Save => SaveDataManager.Instance;
    protected static PlayerData[] Party => Battle.Rules.m_player_datas;
    protected static EnemyData[] Enemies => Battle.Rules.m_enemy_datas;

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void Fell(BaseData fighter) => fighter.CalcDamage(999_999, evaded: false, keepSleep: false);

    /// <param name="battle">Encounter, members, level and enemies, as <c>tools/look battle</c> takes them.</param>
    protected void Begin(string battle, BattleState until = BattleState.TURN_COMMAND)
    {
        Game.Begin("battle " + battle);
        WaitFor(until);
    }

    /// <summary>A battle without buffs in which no fighter falls unless the test fells it.</summary>
    protected void BeginLong(string members, int enemies)
    {
        Begin($"1.0 {members} 5 {string.Join(',', Enumerable.Repeat(1, enemies))}");
        foreach (var fighter in Battle.Rules.All)
        {
            fighter.m_hp = fighter.m_hp_max = 9999;
            fighter.Buff_AllRelease(false);
        }
    }

    protected void WaitFor(BattleState state) => Player.WaitUntil(() => Battle?.State == state, $"the battle is in {state}", atMost: 90);

    protected void Press(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            Player.Press(key);
            Player.Wait(0.4);
        }
    }

    protected void Tap(SceneObject button)
    {
        Player.Tap(button);
        Player.Wait(0.4);
    }

    protected void Tap(BaseData fighter) => Tap(Battle.HudOf(fighter).GetBtn());

    protected void AssertWaitingAllocatesNothing()
    {
        Player.Wait(5);
        Assert.Equal(0, Game.SteadyCost());
    }

    /// <summary>Gives the first member these skills and no others, and all the SP that it can hold.</summary>
    protected static void Teach(params int[] skills)
    {
        Array.Fill(Party[0].m_skill_ids, -1);
        skills.CopyTo(Party[0].m_skill_ids, 0);
        Party[0].m_sp = Party[0].m_sp_max;
    }

    /// <summary>The alpha of the hand over each fighter, 0 where there is none.</summary>
    protected static float[] Hands(BaseData[] side) =>
        [.. side.Select(fighter => Battle.HudOf(fighter).m_cursor).Select(hand => hand.Object.Active ? hand.Color.A : 0)];
}
