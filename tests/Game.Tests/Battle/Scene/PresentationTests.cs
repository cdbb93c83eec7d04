/*
 * Checks what the player sees of a battle: numbers, labels, buff icons, the introduction of a
 * quest enemy and the zoom. Many tests queue something with a TurnView_Add method, start the queue
 * with TurnView_ViewProc and then request TURN_COMMAND. The battle comes back to that state when
 * the show is over, so reaching it serves as the end of the show. Pictures are found by walking
 * the objects below a space and are told apart by the names of their sprites or objects.
 */
using System.Numerics;
using static Fernway.Battle.ActionViewKind;
using static Fernway.Battle.NumberKind;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Tests.Battle.Scene;

/// <summary>Numbers, labels, buff icons and the zoom.</summary>
public sealed class PresentationTests : PlayedBattle
{
    /// <summary>The pictures that are seen below an object.</summary>
    static Image[] Seen(SceneObject space)
    {
        List<Image> images = [];
        space.Below(images, withHidden: false);
        return [.. images.Where(image => image is { Sprite: not null, Color.A: > 0 })];
    }

    [Fact]
    public void A_critical_hit_shows_its_mark_above_digits_that_come_from_the_right()
    {
        Begin("1.0 0 1 1");
        Battle.Show.TurnView_Add_Number(Enemies[0], 305, NUMBER_VIEW_KIND_DAMAGE, -1, 0, true, 0);
        Battle.Show.TurnView_ViewProc();
        Battle.RequestTurnChange(BattleState.TURN_COMMAND);
        var space = Battle.View.m_ac_view_space.Object;
        Player.WaitUntil(() => Seen(space).Length > 0, "the number appears");
        // In the first frame with a picture only the last digit of 305 is there; the others follow
        // from right to left.
        Assert.Equal(["critical", "digit_5"], Seen(space).Select(image => image.Sprite!.Name));
        Player.Wait(0.4);
        // The mark comes first in the tree. The digits are sorted by position, so that they read
        // as on the screen whatever their order of appearance.
        var (mark, digits) = (Seen(space)[0], Seen(space)[1..].OrderBy(digit => digit.Object.WorldPosition.X).ToArray());
        Assert.Equal(["digit_3", "digit_0", "digit_5"], digits.Select(digit => digit.Sprite!.Name));
        Assert.True(mark.Object.Rect.WorldBounds.Y >= digits[1].Object.Rect.WorldBounds.Top);
        WaitFor(BattleState.TURN_COMMAND);
        Assert.Empty(Seen(space));
    }

    [Fact]
    public void A_label_that_repeats_itself_is_dropped_but_every_resist_is_shown()
    {
        Begin("1.0 0 1 1");
        // Two of each are queued: the second silence is dropped, both resists stay, which makes
        // three labels.
        foreach (var kind in new[] { ACTION_VIEW_KIND_SILENCE, ACTION_VIEW_KIND_RESIST })
            for (var i = 0; i < 2; i++)
                Battle.Show.TurnView_Add_ActionView(Party[0], kind, -1, 0);
        Battle.Show.TurnView_ViewProc();
        Battle.RequestTurnChange(BattleState.TURN_COMMAND);
        Player.Step(2);
        List<Label> labels = [];
        Battle.View.m_ac_view_space.Object.Below(labels, withHidden: false);
        int[] expected = [BATTLE_VIEW_SILENCE_ID, BATTLE_VIEW_RESIST_ID, BATTLE_VIEW_RESIST_ID];
        Assert.Equal(expected.Select(id => GetLocaleText(id)), labels.Select(label => label.Text));
        WaitFor(BattleState.TURN_COMMAND);
        // Looks at the same label objects as before, which must have been hidden with their
        // parents.
        Assert.DoesNotContain(labels, label => label.Object.Parent!.Active);
    }

    [Fact]
    public void A_page_of_buffs_shows_what_the_player_has_been_told_and_not_what_the_rules_know()
    {
        Begin("1.0 0 1 1");
        var (member, icons) = (Party[0], Battle.HudOf(Party[0]).Buffs);
        foreach (var buff in Enumerable.Range(0, 7))
            member.Buff_SetActive((eBuff)buff, 103, 0, member, false);
        icons.Buff_Update();
        // The rules lose the buffs right after the icons have taken them over. The pages below
        // must still show all seven, because the icons change only with Buff_Update.
        member.Buff_AllRelease(false);

        // Reads a page as the last characters of its sprite names, which is enough for the kinds 0
        // to 6. Five icons fit on a page, so seven buffs give 01234, then 56, then 01234 again.
        string Page() => string.Concat(Seen(Battle.View.m_player_space.Object).Select(image => image.Sprite!.Name)
            .Where(name => name.StartsWith("buff_", StringComparison.Ordinal)).Select(name => name[^1]));
        Assert.Equal("01234", Page());
        icons.Buff_SpriteProc();
        Assert.Equal("56", Page());
        icons.Buff_SpriteProc();
        Assert.Equal("01234", Page());
    }

    [Fact]
    public void The_enemy_of_a_quest_is_introduced_close_up_before_a_dimmed_place()
    {
        Begin("30.4 0 1", until: BattleState.TURN_QUEST_EFF_AFTER);
        var stage = Battle.View.m_enemy_space.Object;
        // Long enough for the zoom and the dimming to have reached their full values, which are
        // compared exactly.
        Player.Wait(2.5);
        Assert.Equal((1.3f, 0.5f), (stage.Scale.X, Battle.BG_GetImg().Color.R));
        Assert.Contains(Seen(stage), image => image.Sprite!.Name == "quest");
        WaitFor(BattleState.TURN_COMMAND_INIT);
        Assert.Equal((1, 1), (stage.Scale.X, Battle.BG_GetImg().Color.R));
        Assert.DoesNotContain(Seen(stage), image => image.Sprite!.Name == "quest");
    }

    [Fact]
    public void A_heavy_blow_brings_the_scene_nearer_and_lets_it_go_again()
    {
        const int HeavyBlow = 10;
        Begin("1.0 0 1 1");
        var (stage, nearest) = (Battle.View.m_enemy_space.Object, 1f);
        // Asks again each frame until the effect is loaded; it must be ready before it is queued.
        Player.WaitUntil(() => Battle.Show.LoadEffect_Prev(HeavyBlow), "the effect is there");
        Battle.Show.TurnView_Add_Effect(Enemies[0], HeavyBlow, oneDraw: false, acEntryId: -1, addDelay: 0);
        Battle.Show.TurnView_ViewProc();
        Battle.RequestTurnChange(BattleState.TURN_COMMAND);
        Player.WaitUntil(() =>
        {
            // The zoom comes and goes within the show, so its peak is gathered frame by frame.
            nearest = Math.Max(nearest, stage.Scale.X);
            return Battle.State == BattleState.TURN_COMMAND;
        }, "the blow is over");
        Assert.Equal((1.15f, 1f), (nearest, stage.Scale.X));
    }

    [Fact]
    public void Regained_SP_are_told_above_the_panel_however_they_scatter()
    {
        Begin("1.0 0 1 1");
        var panel = Battle.HudOf(Party[0]).Sp_GetUI().Object.Parent!.Rect.WorldBounds;
        for (var i = 0; i < 20; i++)
            Battle.Show.TurnView_Add_Number(Party[0], 14, NUMBER_VIEW_KIND_SP_RECOVERY, -1, 0, false, 0);
        Battle.Show.TurnView_ViewProc();
        Battle.RequestTurnChange(BattleState.TURN_COMMAND);
        var seen = 0;
        Player.WaitUntil(() =>
        {
            var digits = Seen(Battle.View.m_ac_view_space.Object);
            // Checked in every frame, since the numbers move and scatter. An empty frame passes,
            // which is why the count of digits is tested at the end.
            Assert.All(digits, digit => Assert.True(digit.Object.Rect.WorldBounds.Y >= panel.Top));
            seen = Math.Max(seen, digits.Length);
            return Battle.State == BattleState.TURN_COMMAND;
        }, "the numbers are over");
        Assert.True(seen > 1);
    }

    [Fact]
    public void What_has_no_element_shows_no_icon()
    {
        Begin("1.0 0 1 1");
        Enemies[0].Status_SetElement(eElement.None);
        Battle.HudOf(Enemies[0]).Element_UpdateIcon();
        List<Image> images = [];
        Battle.View.m_enemy_space.Object.Below(images, withHidden: false);
        // The icon is switched off as an image while its object stays active; otherwise the
        // search, which leaves out hidden objects, would not find it.
        Assert.False(images.Single(image => image.Object.Name == "element").Enabled);
    }

    [Fact]
    public void After_a_zoom_back_the_next_zoom_turns_about_the_middle_again()
    {
        Begin("1.0 0 1 1");
        var (pinch, stage) = (Battle.View.m_pinch_ctrl, Battle.View.m_enemy_space);
        var rest = stage.AnchoredPosition;
        pinch.Pinch_RequestProc(2, RectPinch.PINCH_TARGET_KIND_CENTER_BOTTOM, Vector2.Zero);
        Player.Wait(0.5);
        // A zoom about the lower edge also shifts the stage: on a screen 1000 high by 0.4 * 1000 *
        // 0.25 = 100.
        Assert.Equal(rest.Y + 0.4f * Screen.Height * 0.25f, stage.AnchoredPosition.Y, 0.01f);
        pinch.Pinch_RequestProc(0, RectPinch.PINCH_TARGET_KIND_OFF, Vector2.Zero);
        Player.Wait(0.5);
        Assert.Equal(Vector2.One, stage.Object.Scale);
        Battle.MoveView(0, zoom: 0.87f);
        Battle.RequestTurnChange(BattleState.TURN_COMMAND);
        Player.Step(3);
        // The position must be exactly that of rest. If the lower edge were still the fixed point
        // of the zoom, shrinking to 0.87 would move the stage as well.
        Assert.Equal((new Vector2(0.87f), rest), (stage.Object.Scale, stage.AnchoredPosition));
    }
}
