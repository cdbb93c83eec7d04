/*
 * Plays whole battles of the running game, from the opening through commands and rounds to
 * victory, defeat, escape or the summary of the tower. Most tests begin a battle by its
 * description, press keys and wait for a state of the battle. To reach a defeat quickly they ask
 * for TURN_LOSE themselves, some without hurting the party at all. A battle is over for good when
 * the TitleScene exists; until then the static Battle property looks the scene up afresh on each
 * use.
 */
using Fernway.Menus;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Battle.Scene;

/// <summary>A battle from its opening to each of its ends.</summary>
public sealed class BattleSceneTests : PlayedBattle
{
    [Fact]
    public void Commands_are_given_fought_out_and_rewarded()
    {
        // Enter picks the attack and Enter again its target; Up and Enter pick the guard.
        Begin("1.0 0,1 9");
        // The first attacks, the second defends.
        Press(Keys.Enter, Keys.Enter, Keys.Up, Keys.Enter);
        Assert.Equal((ActionKind.Skill, ActionKind.Guard),
            (Battle.Rules.m_player_datas[0].m_actionKind, Battle.Rules.m_player_datas[1].m_actionKind));
        while (RoundEnds() == BattleState.TURN_COMMAND)
            Press(Keys.Enter, Keys.Enter, Keys.Enter, Keys.Enter);

        Player.Wait(0.1);
        // Gold is in the save as soon as the result begins, while the experience is still to grow.
        // That is why gold must be unchanged at the end and experience must be higher than here.
        var (gold, exp) = (Save.User_GetGold(), Save.Characters.m_chara_i[0, CHARA_KIND_I_EXP]);
        Assert.True(gold > 0);
        Player.Wait(3);
        Press(Keys.Enter);
        Player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the battle is left");
        Assert.Equal(gold, Save.User_GetGold());
        Assert.True(Save.Characters.m_chara_i[0, CHARA_KIND_I_EXP] > exp);

        BattleState RoundEnds()
        {
            Player.WaitUntil(() => Battle.State is BattleState.TURN_COMMAND or BattleState.TURN_RESULT, "the round is over", atMost: 60);
            return Battle.State;
        }
    }

    [Fact]
    public void A_lost_battle_can_be_tried_again_against_the_same_enemies()
    {
        Begin("20.0 0 1");
        var enemies = Battle.Rules.m_enemy_datas.Select(enemy => enemy.m_self_id).ToArray();
        // Kept for comparison, because the retry builds a new scene. Without it the wait below
        // could not tell the new battle from the old one.
        var first = Battle;
        Battle.Rules.m_player_datas[0].CalcDamage(9999, evaded: false, keepSleep: false);
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_GAMEOVER);
        Player.Wait(2);
        // The first Enter takes the restart, on which the cursor stands. The question that follows
        // starts on no, so Right is needed before the second Enter.
        Press(Keys.Enter, Keys.Right, Keys.Enter);
        Player.WaitUntil(() => Battle != null && Battle != first && Battle.State == BattleState.TURN_COMMAND, "the battle begins anew");
        Assert.Equal(enemies, Battle.Rules.m_enemy_datas.Select(enemy => enemy.m_self_id));
        Assert.True(Battle.Rules.m_player_datas[0].m_now_alive);
    }

    [Fact]
    public void A_revived_party_fights_on()
    {
        Begin("1.0 0 1");
        Battle.Rules.m_player_datas[0].CalcDamage(9999, evaded: false, keepSleep: false);
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_GAMEOVER);
        Player.Wait(2);
        Press(Keys.Down, Keys.Enter, Keys.Right, Keys.Enter);
        WaitFor(BattleState.TURN_COMMAND);
        var member = Battle.Rules.m_player_datas[0];
        Assert.Equal(member.m_hp_max, member.m_hp);
        // The gauge has to be refilled along with the rules, as it keeps a value of its own.
        Assert.Equal(member.m_hp_max, Battle.HudOf(member).Hp.Hp_GetNowValue());
    }

    /// <summary>
    /// The three keys reach the three choices: Up goes around to the return to the title, None
    /// stays on the restart and Down goes to the revival. A second Enter meets the preset no, which
    /// closes the question and leaves the defeat menu as it was.
    /// </summary>
    [Theory, InlineData(Keys.Up), InlineData(Keys.None), InlineData(Keys.Down)]
    public void A_double_press_after_a_defeat_answers_no_question_with_yes(Keys toChoice)
    {
        Begin("1.0 0 1");
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_GAMEOVER);
        Player.Wait(2);
        Press(toChoice, Keys.Enter);
        Assert.True(UIManager.Instance.SysMes_CheckEnabled());
        Press(Keys.Enter);
        Player.Wait(1);
        Assert.Equal((BattleState.TURN_GAMEOVER, false), (Battle.State, UIManager.Instance.SysMes_CheckEnabled()));
        Assert.True(Game.Shows("Revive"));
    }

    [Fact]
    public void After_a_defeat_an_unsaved_game_is_left_only_when_the_player_says_so()
    {
        Begin("1.0 0 1");
        Save.IsUnsaved = true;
        // Closing the window only raises the question while something is unsaved; the device must
        // not have been asked to quit yet.
        Game.Engine.Device.Close();
        Player.Wait(1);
        Assert.Equal((true, false), (Game.Shows("Leave anyway?"), Game.Engine.Device.QuitAsked));
        Press(Keys.Enter);
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_GAMEOVER);
        Player.Wait(2);
        Press(Keys.Up, Keys.Enter, Keys.Right, Keys.Enter);
        Assert.True(Game.Shows("Leave anyway?"));
        // X declines to leave and falls back to the menu, whose cursor is still on the return to
        // the title, so a single Enter asks the first question again. Both questions then need
        // their own Right and Enter.
        Press(Keys.X, Keys.Enter);
        Assert.True(Game.Shows("Return to the title?"));
        Press(Keys.Right, Keys.Enter, Keys.Right, Keys.Enter);
        Player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the battle is left");
    }

    [Fact]
    public void A_failed_escape_can_be_tried_again_in_the_next_round()
    {
        Begin("1.0 0 12");
        var enemy = Battle.Rules.m_enemy_datas[0];
        var speed = enemy.m_speed_default;
        // So fast an enemy makes the escape fail. Its speed is put back before the second try, so
        // that it cannot be the reason why the party is still there.
        enemy.m_speed_default = 10_000_000;
        Press(Keys.E, Keys.Enter, Keys.Enter);
        enemy.m_speed_default = speed;
        Press(Keys.E, Keys.Enter);
        Assert.Equal(BattleState.TURN_COMMAND, Battle.State);

        // A guard ends the round, and the new one permits another try.
        Press(Keys.Up, Keys.Enter);
        WaitFor(BattleState.TURN_COMMAND);
        Press(Keys.E, Keys.Enter, Keys.Enter);
        Player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the battle is left");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_kept_wounds_and_the_victory_are_the_keepers_own(bool partyFalls)
    {
        Game.Begin("battle 91.1 0,1 30");
        // The wounds must be written between the arranging of the battle and the building of the
        // enemies: the opening reads them from the save. Only the first enemy, the keeper, takes
        // them over.
        Player.WaitUntil(() => Game.Engine.Get<EventManager>()?.Flags[ConstantName.FLAG_TUTO_BTL] == true, "the battle is arranged");
        Save.User_Enc_SP_SetHP(50);
        WaitFor(BattleState.TURN_COMMAND);
        Assert.Equal([true, false, false], Enemies.Select(enemy => enemy.m_hp == 50));

        Fell(Enemies[0]);
        if (partyFalls)
            Array.ForEach(Party, Fell);
        // Runs the check for the fallen at once instead of playing on to it. The keeper's fall
        // wins the battle although two enemies still stand, but if the party falls with it, the
        // defeat counts.
        Battle.Rules.TurnCalc_DeadCheck(turnChangeCancel: false);
        WaitFor(partyFalls ? BattleState.TURN_BATTLE_END_AFTER : BattleState.TURN_RESULT);
        Player.Wait(0.1);
        // A defeat leaves the 50 hit points and no kill in the save; a victory clears the wounds
        // and counts one kill.
        Assert.Equal(partyFalls ? (50, 0) : (0, 1), (Save.User_Enc_SP_GetHP(), Save.User_Enc_SP_GetKillCount()));
    }

    [Fact]
    public void A_fall_in_the_tower_is_summed_up()
    {
        Begin("20.0 0 1");
        (Save.Rogue.m_rogue_i[ROGUE_ENABLE], Save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL]) = (1, 12);
        // Each enemy is worth 10 points here, so 37 of them make the 370 expected below.
        for (var enemy = 0; enemy < 37; enemy++)
            Save.Rogue_AddScoreEnemy();
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        WaitFor(BattleState.TURN_ROGUE);
        Player.Wait(1);
        Assert.Equal(370, Save.Sys_GetRogueHighScore());
        // Q is the key of the speed button, which must not react behind the summary.
        Press(Keys.Q);
        Assert.Equal(0, Battle.Speed.m_btl_speed);
        Press(Keys.Enter);
        Player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the battle is left");
    }

    [Fact]
    public void The_first_battle_explains_itself_once()
    {
        Game.Begin("battle 30.1");
        WaitFor(BattleState.TURN_TUTORIAL);
        for (var lesson = 0; lesson < 3; lesson++)
        {
            // PageUp would switch auto on and Q would raise the speed. They are pressed in each
            // lesson to show at the end that neither got through.
            Press(Keys.PageUp, Keys.Q);
            Player.Wait(4);
            Press(Keys.Enter);
        }
        WaitFor(BattleState.TURN_COMMAND);
        Assert.Null(BattleTutorial.IfDue(Battle));
        // The options were dead behind the dark.
        Assert.Equal((AutoMode.AUTO_OFF, 0), (Battle.Rules.Auto.m_auto_mode, Battle.Speed.m_btl_speed));
    }

    [Theory, InlineData(60), InlineData(30), InlineData(20)]
    public void The_first_lesson_lights_its_button_at_any_frame_rate(int rate)
    {
        Game.Begin("battle 30.1");
        // A second into the lesson.
        for (var frames = 0; frames < rate; frames += Battle is { State: BattleState.TURN_TUTORIAL } ? 1 : 0)
            Player.Step(1.0 / rate, default);
        List<Image> images = [];
        Battle!.Object.Below(images, withHidden: false);
        var shades = images.Where(image => image.Object.Name == "shade").Select(shade => shade.Object.Rect.WorldBounds).ToArray();
        // A button is dark when its pixel lies within one of the shades. The lit button is a gap
        // between them, so this depends on where the shades were laid and not on their colour.
        bool Dark(SceneObject button) => shades.Any(shade => shade.Contains(Player.PixelOf(button)));
        Assert.Equal((false, true), (Dark(Battle.Options.CMD_GetSituationBtn().Object), Dark(Battle.Options.Fan.Object)));
    }

    [Fact]
    public void Enemies_talk_while_the_battle_stands_still()
    {
        Game.Begin("battle 30.2 0,1,2 8");
        // The manager may not exist before the first balloon, hence the null check.
        var balloons = () => HukidashiManager.InstanceOrNull?.AnalyzingIsCheck == true;
        Player.WaitUntil(balloons, "somebody talks");
        var state = Battle.State;
        Player.Wait(5);
        Assert.Equal(state, Battle.State);
        while (balloons())
            Press(Keys.Enter);
        WaitFor(BattleState.TURN_COMMAND);
    }

    [Fact]
    public void What_a_script_has_changed_is_seen_before_the_next_command()
    {
        // The second member is felled so that the script has somebody to revive, and so that one
        // guard is enough to start the round.
        Begin("30.5 0,1 9");
        Fell(Party[1]);
        List<Image> plate = [];
        Battle.HudOf(Enemies[0]).GetBtn().Parent!.Below(plate, withHidden: false);
        var element = plate.Single(image => image.Object.Name == "element");
        var before = element.Sprite;
        Press(Keys.Up, Keys.Enter);
        Player.WaitUntil(() => HukidashiManager.Instance.AnalyzingIsCheck, "the dummy shows something", atMost: 30);
        while (Battle.State != BattleState.TURN_COMMAND)
            Press(Keys.Enter);
        // Rules and display are compared separately: the script changes the fighters, and element
        // icon, portrait and SP labels must have caught up by the time the player is asked.
        Assert.NotSame(before, element.Sprite);
        Assert.Equal((true, false), (Party[1].m_now_alive, Battle.HudOf(Party[1]).Portrait.m_dark_enable));
        Assert.All(Party, member => Assert.Contains(Game.Labels(), label => label.Text == $"{member.m_sp}"));
    }

    [Fact]
    public void The_opening_takes_about_half_a_second()
    {
        Begin("1.0 0,1,2,8 5", until: BattleState.TURN_INITIALIZE);
        var start = Game.Engine.Time.Now;
        WaitFor(BattleState.TURN_CMD_PSV_NEXT);
        // 0.383 s of fades and slides, each rounded up to whole frames, and a frame for each change of state.
        Assert.InRange(Game.Engine.Time.Now - start, 0.38, 0.55);
    }

    [Fact]
    public void The_flags_of_the_battle_say_who_takes_part_and_nothing_older()
    {
        Game.Begin("battle 1.0 0,2");
        Player.WaitUntil(() => Game.Engine.Get<EventManager>()?.Flags[ConstantName.FLAG_TUTO_BTL] == true, "the battle is arranged");
        var flags = EventManager.Instance.Flags;
        // Flag 1100 + n stands for member n. 1101 and 1150 are leftovers that must be cleared,
        // while 1200 lies beyond the cleared range and must survive. Members 0 and 2 therefore
        // leave 1100, 1102 and 1200.
        flags[1101] = flags[1150] = flags[1200] = true;
        WaitFor(BattleState.TURN_COMMAND);
        Assert.Equal([1100, 1102, 1200], Enumerable.Range(1100, 101).Where(flag => flags[flag]));
    }

    [Fact]
    public void The_back_key_that_closes_the_question_after_a_defeat_is_not_refused_as_well()
    {
        Begin("1.0 0 1");
        Battle.RequestTurnChange(BattleState.TURN_LOSE);
        Player.Wait(2);
        Press(Keys.Enter);
        // One long press: it closes the question, and while it is still down it must not count as
        // a new press on the menu behind.
        Player.Hold(Keys.Escape);
        Player.Wait(0.6);
        Assert.False(Game.Shows("Restart the battle") || Game.Shows("cannot navigate back"));
        Player.Release(Keys.Escape);
        // A frame with the key up is needed for the next Escape to count as a new press.
        Player.Step();
        Press(Keys.Escape);
        Assert.True(Game.Shows("cannot navigate back"));
    }

    /// <summary>
    /// Each row leaves the battle waiting in another place, such as the command menu for None, the
    /// choice of a target for Enter and the skill window for Down and Enter.
    /// </summary>
    [Theory]
    [InlineData(Keys.None), InlineData(Keys.C), InlineData(Keys.C, Keys.Enter)]
    [InlineData(Keys.Enter), InlineData(Keys.Down, Keys.Enter)]
    public void A_frame_that_waits_for_the_player_allocates_nothing(params Keys[] keys)
    {
        Begin("2.1 0,1,2,8 5");
        Player.Wait(2);
        Press(keys);
        AssertWaitingAllocatesNothing();
    }

    [Fact]
    public void Under_auto_nobody_is_asked()
    {
        Begin("2.1 0,1,8 12");
        // The last key of the test: every later command has to come from auto, or the wait for the
        // result runs out.
        Press(Keys.PageUp);
        WaitFor(BattleState.TURN_RESULT);
        Assert.Equal(AutoMode.AUTO_ON, Battle.Rules.Auto.m_auto_mode);
    }
}
