/*
 * Walks through the values of eBuff and checks what the code ties to them: texts, names, icons,
 * effects and the BuffSet. A new kind that lacks one of these fails here with its name in the
 * message. A battle is begun first because the kinds are also put on a real fighter.
 */
namespace Fernway.Tests.Battle.Scene;

/// <summary>What is fixed about the kinds of buffs, and numbers in a table that are no kind.</summary>
public sealed class BuffKindTests : PlayedBattle
{
    [Fact]
    public void Only_the_kinds_that_act_have_a_turn_text_and_it_names_the_holder()
    {
        BeginLong("0", enemies: 1);
        var told = Enum.GetValues<eBuff>().Where(buff => buff.GetTurnText() != "").ToArray();
        // The exact list matters: a kind that gains or loses its text has to be entered here. The
        // placeholder in the text is where the holder's name belongs.
        Assert.Equal([7, 8, 12, 13, 15, 18, 19, 24, 27], told.Select(buff => (int)buff));
        Assert.Equal(told.Length, told.Select(buff => buff.GetTurnText()).Distinct().Count());
        Assert.All(told, buff => Assert.Contains("【キャラクター名】", buff.GetTurnText()));
    }

    [Fact]
    public void Every_kind_has_an_effect_that_puts_it_on_a_picture_and_a_name()
    {
        BeginLong("0", enemies: 1);
        var effects = Enum.GetValues<eSkillEff>().Where(effect => effect.GetEffType() == SkillEffFamily.Lasting).ToArray();
        foreach (var buff in Enum.GetValues<eBuff>().Except([eBuff.None]))
        {
            // Stacked kinds share an effect, which gets the step above Stack_01 as its argument:
            // Stack_01 itself passes 0, the next kind 1. The others pass 0.
            Assert.True(effects.Any(effect => effect.GetBuffType(buff.CheckStack() ? buff - eBuff.Stack_01 : 0) == buff), $"{buff}");
            // Clears the kind before, so that each one is put on a member without buffs.
            Party[0].Buff_AllRelease(false);
            Assert.True(Party[0].Buff_SetActive(buff, 103, 0, Party[0], false));
            Assert.NotNull(BattleLayout.GetBuffSprite(buff));
            // Stacked kinds are excused from the name and the BuffSet, since && binds more tightly
            // than ||.
            Assert.True(buff.CheckStack() || buff.GetName() != "" && BuffSet.OfValue((int)buff) == BuffSet.Of(buff), $"{buff}");
        }
    }

    [Fact]
    public void A_number_that_is_no_kind_is_refused_and_turns_are_no_stack()
    {
        BeginLong("0", enemies: 1);
        var member = Party[0];
        Assert.All([(eBuff)(-1), eBuff.None], buff => Assert.False(member.Buff_SetActive(buff, 3, 0, member, false)));
        Assert.True(member.Buff_SetActive(eBuff.Target, 103, 0, member, false));
        // The 103 given above are turns and must not be read as a count of stacks.
        Assert.Equal(0, member.Buff_GetStackCount(eBuff.Target));
    }
}
