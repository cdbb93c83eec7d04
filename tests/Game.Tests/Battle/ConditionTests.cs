/*
 * Checks when a passive's condition holds for a fighter. The fighters' state and the recorded
 * events are set by hand, then Condition is asked directly, without running a round. Holds answers
 * whether the condition is true; CheckFlag answers whether a skill may be used, which for elements
 * is the opposite.
 */
namespace Fernway.Tests.Battle;

public class ConditionTests
{
    /// <summary>
    /// One fighter with a history: a creature of fire at half of its HP, strengthened, poisoned and focused, that has struck with a skill
    /// of water and was struck by a poisoned enemy.
    /// </summary>
    [Theory]
    [InlineData(ePsv_FlagType.Hp_Up, 50, 51), InlineData(ePsv_FlagType.Hp_Down, 50, 49)]
    [InlineData(ePsv_FlagType.Sp_Up, 30, 31), InlineData(ePsv_FlagType.Sp_Down, 30, 29)]
    [InlineData(ePsv_FlagType.Status, (int)eBuff.Poison, (int)eBuff.Sleep)]
    [InlineData(ePsv_FlagType.Status, eBuff_Ex.BUFF_STRENGTH, eBuff_Ex.BUFF_SUPPORT)]
    [InlineData(ePsv_FlagType.Status_Other, eBuff_Ex.BUFF_WEAK, eBuff_Ex.BUFF_BAD)]
    [InlineData(ePsv_FlagType.Buff_Str_Count, 0, 2), InlineData(ePsv_FlagType.Buff_Weak_Count, 1, 2)]
    [InlineData(ePsv_FlagType.Attack_Set, 0, 1), InlineData(ePsv_FlagType.Attack_Set, 2, 4)]
    [InlineData(ePsv_FlagType.Attack_Get, 1, 2)]
    [InlineData(ePsv_FlagType.ElementSkill_Use, (int)eElement.Water, (int)eElement.Fire)]
    [InlineData(ePsv_FlagType.Element_Get, (int)eElement.Dark, (int)eElement.Light)]
    [InlineData(ePsv_FlagType.Element_Get_Other, (int)eElement.Light, (int)eElement.Dark)]
    [InlineData(ePsv_FlagType.State_Attack_Get, (int)eBuff.Poison, (int)eBuff.Attack_Buff)]
    [InlineData(ePsv_FlagType.State_Attack_Get, eBuff_Ex.BUFF_SPLIT, eBuff_Ex.BUFF_STOP)]
    [InlineData(ePsv_FlagType.Element, (int)eElement.Fire, (int)eElement.Water)]
    [InlineData(ePsv_FlagType.Stage, (int)eElement.None, (int)eElement.Fire)]
    [InlineData(ePsv_FlagType.Chara, 2, 3), InlineData(ePsv_FlagType.Chara_Alive, 2, 3)]
    [InlineData(ePsv_FlagType.Status_Strong, 1, 3), InlineData(ePsv_FlagType.Status_Weak, 3, 1)] // attack, speed
    [InlineData(ePsv_FlagType.Stack_Enable_2, 0, 1)]
    public void Hold_with_one_value_and_not_with_another(ePsv_FlagType type, int holds, int fails)
    {
        using var battle = new BattleFixture();
        // The stats are crossed on purpose for Status_Strong and Status_Weak: attack is 50 against
        // 40, speed 10 against 20. The member stands in slot 0 and so is character 2, the value
        // the Chara rows expect.
        var (member, enemy) = (battle.Member(attack: 50, speed: 10), battle.Enemy(attack: 40, speed: 20));
        battle.Join([member], [enemy]);
        (member.m_hp, member.m_sp, member.m_element_default) = (50, 30, eElement.Fire);
        member.Buff_SetActive(eBuff.Attack_Buff, 3, 0, member, false);
        member.Buff_SetActive(eBuff.Stack_01, 2, 0, member, false);
        // Runs after Join, as All has to contain the enemy too: Status_Other and State_Attack_Get
        // look for the poison on him.
        foreach (var fighter in battle.Rules.All)
            fighter.Buff_SetActive(eBuff.Poison, 103, 0, fighter, false);
        member.Events.SetSkillElement(eElement.Water);
        // With a skill recorded, Attack_Set holds for 0, which asks for no kind, and for 2, but
        // not for 1, a normal attack.
        member.Events.Set(ePsv_FlagType.Attack_Set, EventLatches.ATTACK_KIND_SKILL | EventLatches.ATTACK_KIND_EL_GOOD);
        member.Events.Set(ePsv_FlagType.Attack_Get, EventLatches.ATTACK_KIND_NORMAL);
        member.Events.SetElement(eElement.Dark);
        // Passes on the enemy's buffs, not the member's own. That is why State_Attack_Get fails
        // for Attack_Buff, which only the member has.
        member.Events.SetAttackerBuffs(enemy.Buff_Kinds);

        bool Holds(int value) => new Condition(type, value).Holds(battle.Rules, member, 0, reference: enemy);
        // Both answers are compared at once, so a condition that always holds or never holds fails
        // the test.
        Assert.Equal((true, false), (Holds(holds), Holds(fails)));
    }

    /// <summary>
    /// The value 1 would ask for a kind, but these events are recorded without one, so it must be
    /// ignored: the condition is false before the event and true after it.
    /// </summary>
    [Theory]
    [InlineData(ePsv_FlagType.Dead), InlineData(ePsv_FlagType.Guard), InlineData(ePsv_FlagType.Revival)]
    [InlineData(ePsv_FlagType.Hp_Recovery), InlineData(ePsv_FlagType.Sp_Recovery)]
    public void A_fall_has_no_kinds_to_ask_for(ePsv_FlagType type)
    {
        using var battle = new BattleFixture();
        var member = battle.Member();
        bool Holds() => new Condition(type, 1).Holds(battle.Rules, member, 0, member);
        Assert.False(Holds());
        member.Events.Set(type);
        Assert.True(Holds());
    }

    [Fact]
    public void A_skill_is_kept_from_those_who_are_of_the_element_already()
    {
        using var battle = new BattleFixture();
        var member = battle.Member();
        member.m_element_default = eElement.Fire;
        // Holds is true for fire on a fighter of fire, as tested above; CheckFlag turns that
        // round, so fire is refused and water allowed.
        bool Usable(eElement value) => new Condition(ePsv_FlagType.Element, (int)value).CheckFlag(battle.Rules, member, 0, member);
        Assert.Equal((false, true), (Usable(eElement.Fire), Usable(eElement.Water)));
    }
}
