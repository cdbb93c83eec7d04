using Fernway.Debug;
using Fernway.Menus;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Battle.Scene;

/// <summary>Battles of the real game, played with keys.</summary>
public sealed class BattleSceneTests : IDisposable
{
    readonly PlayedGame _game = new(seed: 3);
    readonly Player _player;

    public BattleSceneTests() => _player = _game.Player;

    public void Dispose() => _game.Dispose();

    static BattleScene? Battle => UserSceneManager.Instance.GetScene<BattleScene>();
    static SaveDataManager Save => SaveDataManager.Instance;

    void Begin(string battle)
    {
        _game.Begin("battle " + battle);
        WaitFor(BattleState.TURN_COMMAND);
    }

    void WaitFor(BattleState state) => _player.WaitUntil(() => Battle?.State == state, $"the battle is in {state}", atMost: 90);

    void Press(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            _player.Press(key);
            _player.Wait(0.4);
        }
    }

    [Fact]
    public void Commands_are_given_fought_out_and_rewarded()
    {
        Begin("1.0 0,1 9");
        var enemy = Battle!.Rules.m_enemy_datas[0];
        // The first attacks, the second defends.
        Press(Keys.Enter, Keys.Enter, Keys.Up, Keys.Enter);
        Assert.Equal((eActionKind.Skill, eActionKind.Guard),
            (Battle.Rules.m_player_datas[0].m_actionKind, Battle.Rules.m_player_datas[1].m_actionKind));
        while (enemy.m_now_alive)
        {
            WaitFor(BattleState.TURN_COMMAND);
            Press(Keys.Enter, Keys.Enter, Keys.Enter, Keys.Enter);
            _player.WaitUntil(() => Battle.State is BattleState.TURN_COMMAND or BattleState.TURN_RESULT, "the round is over", atMost: 60);
        }

        _player.Wait(0.1);
        var (gold, exp) = (Save.User_GetGold(), Save.Characters.m_chara_i[0, CHARA_KIND_I_EXP]);
        Assert.True(gold > 0);
        _player.Wait(3);
        Press(Keys.Enter);
        _player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the battle is left");
        Assert.Equal(gold, Save.User_GetGold());
        Assert.True(Save.Characters.m_chara_i[0, CHARA_KIND_I_EXP] > exp);
    }

    [Fact]
    public void A_lost_battle_can_be_tried_again_against_the_same_enemies()
    {
        Begin("20.0 0 1");
        var enemies = Battle!.Rules.m_enemy_datas.Select(enemy => enemy.m_self_id).ToArray();
        var first = Battle;
        Battle.Rules.m_player_datas[0].CalcDamage(9999, evaded: false, keepSleep: false);
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_GAMEOVER);
        _player.Wait(2);
        Press(Keys.Enter, Keys.Enter);
        _player.WaitUntil(() => Battle != null && Battle != first && Battle.State == BattleState.TURN_COMMAND, "the battle begins anew");
        Assert.Equal(enemies, Battle.Rules.m_enemy_datas.Select(enemy => enemy.m_self_id));
        Assert.True(Battle.Rules.m_player_datas[0].m_now_alive);
    }

    [Fact]
    public void Whoever_is_revived_fights_on()
    {
        Begin("1.0 0 1");
        Battle!.Rules.m_player_datas[0].CalcDamage(9999, evaded: false, keepSleep: false);
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_GAMEOVER);
        _player.Wait(2);
        Press(Keys.Down, Keys.Enter, Keys.Enter);
        WaitFor(BattleState.TURN_COMMAND);
        var member = Battle.Rules.m_player_datas[0];
        Assert.Equal(member.m_hp_max, member.m_hp);
        Assert.Equal(member.m_hp_max, Battle.HudOf(member).Hp.Hp_GetNowValue());
    }

    [Fact]
    public void Who_could_not_get_away_can_try_again_in_the_next_round()
    {
        Begin("1.0 0 12");
        var enemy = Battle!.Rules.m_enemy_datas[0];
        var speed = enemy.m_speed_default;
        enemy.m_speed_default = 10_000_000;
        Press(Keys.E, Keys.Enter, Keys.Enter);
        enemy.m_speed_default = speed;
        Press(Keys.E, Keys.Enter);
        Assert.Equal(BattleState.TURN_COMMAND, Battle.State);

        Press(Keys.Up, Keys.Enter);
        WaitFor(BattleState.TURN_COMMAND);
        Press(Keys.E, Keys.Enter, Keys.Enter);
        _player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the battle is left");
    }

    [Fact]
    public void A_fall_in_the_tower_is_summed_up()
    {
        Begin("20.0 0 1");
        (Save.Rogue.m_rogue_i[ROGUE_ENABLE], Save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL]) = (1, 12);
        for (var enemy = 0; enemy < 37; enemy++)
            Save.Rogue_AddScoreEnemy();
        Battle!.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_ROGUE);
        _player.Wait(1);
        Assert.Equal(370, Save.Sys_GetRogueHighScore());
        Press(Keys.Enter);
        _player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the battle is left");
    }

    [Fact]
    public void The_first_battle_explains_itself_once()
    {
        _game.Begin("battle 30.1");
        WaitFor(BattleState.TURN_TUTORIAL);
        for (var lesson = 0; lesson < 3; lesson++)
        {
            _player.Wait(4);
            Press(Keys.Enter);
        }
        WaitFor(BattleState.TURN_COMMAND);
        Assert.Null(BattleTutorial.IfDue(Battle!));
    }

    [Fact]
    public void Enemies_talk_while_the_battle_stands_still()
    {
        _game.Begin("battle 30.2 0,1,2 8");
        var balloons = () => HukidashiManager.InstanceOrNull?.AnalyzingIsCheck == true;
        _player.WaitUntil(balloons, "somebody talks");
        var state = Battle!.State;
        _player.Wait(5);
        Assert.Equal(state, Battle.State);
        while (balloons())
            Press(Keys.Enter);
        WaitFor(BattleState.TURN_COMMAND);
    }

    [Fact]
    public void A_frame_that_waits_for_a_command_allocates_nothing()
    {
        Begin("2.1 0,1,2,8 5");
        // The tool of the development start is no part of the game.
        DebugManager.Instance.Get<DebugGui>()!.Destroy();
        DebugManager.Instance.Destroy();
        _player.Wait(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _player.Wait(0.5);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Under_auto_nobody_is_asked()
    {
        Begin("2.1 0,1,8 12");
        Press(Keys.PageUp);
        WaitFor(BattleState.TURN_RESULT);
        Assert.Equal(AutoMode.On, Battle!.Rules.Auto.m_auto_mode);
    }
}
