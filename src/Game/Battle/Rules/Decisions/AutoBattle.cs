using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>The player's auto setting.</summary>
public enum AutoMode { AUTO_OFF, AUTO_ON, AUTO_ON_NORMAL_ONLY }

/// <summary>What a fighter has decided. A decision that a script forced uses up the script's order when it is carried out.</summary>
public readonly record struct Decision(ActionKind Kind, int Skill = -1, int Target = -1, bool NormalAttack = false, bool Forced = false);

/// <summary>
/// Decides for every enemy and for party members on auto: revive, heal, cure, guard, strengthen, dispel, disturb, attack. The first
/// of these that the fighter is inclined to and has a skill for is what it does.
/// </summary>
public sealed class AutoBattle(BattleRules battle)
{
    // A fighter that has lost this share of HP is worth healing at all.
    const float HealBelow = 0.7f;

    // For the decision under way.
    BaseData _actor = null!;
    bool _acting;
    int _knownSkill;

    public AutoMode m_auto_mode { get; set; }

    /// <summary>The enemy that the player marked for the party's attacks, -1 none.</summary>
    public int m_cmd_auto_target_enemy_index { get; set; } = -1;

    /// <summary>
    /// Decides for a fighter, ahead of the round or when it is <paramref name="acting"/>: then it is too late to guard or to use skills
    /// that strike first or last.
    /// </summary>
    public Decision Auto_CalcAction(BaseData actor, bool acting)
    {
        (_actor, _acting, _knownSkill) = (actor, acting, -1);
        if (actor.m_action_fix && Auto_ActionFix() is { } forced)
            return forced with { Forced = true };
        if (actor.m_self_player && m_auto_mode == AutoMode.AUTO_ON_NORMAL_ONLY)
            return Attack(Auto_SelectTarget());

        var danger = Auto_CalcSituation();
        bool healer;
        if (AnyAllyFallen() && Have(eSkillType.Revival, spCheckSkip: true))
        {
            if (Revive(Pick(eSkillType.Revival)) is { } revive)
                return revive;
            // Without the SP to revive nothing but healing is worth a skill now.
            healer = Have(eSkillType.Recovery);
            if (!healer)
                return Attack(Auto_SelectTarget());
        }
        else
            healer = Have(eSkillType.Recovery);

        if (healer && WantsToHeal(danger) && Heal(Pick(eSkillType.Recovery)) is { } heal)
            return heal;
        if (AnyAllyWeakened() && Have(eSkillType.Cure) && Cure(Pick(eSkillType.Cure)) is { } cure)
            return cure;
        if (!acting && Auto_CheckGuard())
            return new(ActionKind.Guard);
        if (Inclined(AUTO_INTEND_SUPPORT) && Have(eSkillType.Buff) && Strengthen(Pick(eSkillType.Buff)) is { } strengthen)
            return strengthen;

        var target = Auto_SelectTarget();
        if (battle.Side(!actor.m_self_player)[target].Buff_CheckActive(BuffSet.Strength)
            && Have(eSkillType.Dispel) && Pick(eSkillType.Dispel) is var dispel and >= 0)
            return Use(dispel, target);
        if (Inclined(AUTO_INTEND_DISTURB) && Have(eSkillType.Jamming) && Pick(eSkillType.Jamming) is var disturb and >= 0)
            return Use(disturb, target);

        _knownSkill = -1;
        var attack = Pick(eSkillType.Attack);
        if (attack < 0 || attack == actor.m_normal_id)
            return Attack(target);
        return Use(attack, target);
    }

    /// <summary>Makes a decision the fighter's action.</summary>
    public void Take(BaseData fighter, in Decision decision)
    {
        fighter.m_action_data = decision.Kind == ActionKind.Guard
            ? sBattleActionData.Guard
            : battle.SkillAction(fighter, decision.Skill, decision.NormalAttack, decision.Target);
        if (decision.Forced)
            fighter.ActionFixReset();
    }

    /// <summary>A self-only skill goes to its user, whatever target was chosen.</summary>
    Decision Use(int skill, int target) => new(ActionKind.Skill, skill, OnlySelf(skill) ? _actor.m_ctrl_index : target);

    Decision Attack(int target) => new(ActionKind.Skill, _actor.m_normal_id, target, NormalAttack: true);

    /// <summary>Null when the forced skill finds no target: then the fighter decides freely and the order stands.</summary>
    Decision? Auto_ActionFix() => _actor.m_action_fix_type switch
    {
        BaseData.FIX_ATTACK => Attack(NamedTarget(_actor.m_normal_id) ?? Auto_SelectTarget()),
        BaseData.FIX_GUARD => new(ActionKind.Guard),
        BaseData.FIX_SKILL => ForcedSkill(_actor.m_action_fix_id),
        _ => null,
    };

    Decision? ForcedSkill(int skill)
    {
        if (NamedTarget(skill) is { } named)
            return Use(skill, named);
        return battle.Data.Skill_GetType(skill) switch
        {
            eSkillType.Recovery => Heal(skill),
            eSkillType.Revival => Revive(skill),
            eSkillType.Cure => Cure(skill),
            eSkillType.Buff => Strengthen(skill),
            _ => Use(skill, Auto_SelectTarget()),
        };
    }

    /// <summary>The first fighter whom a script named as the target and whom the skill can do something for.</summary>
    int? NamedTarget(int skill)
    {
        var onEnemy = battle.Data.Skill_CheckTargetEnemy(skill, _actor);
        var alive = !battle.Data.Skill_CheckTargetDeadOnly(skill);
        foreach (var fighter in battle.Side(_actor.m_self_player != onEnemy))
            if (fighter.m_now_alive == alive && _actor.CheckActionFixTarget(BaseData.TARGET_MAIN, fighter))
                return fighter.m_ctrl_index;
        return null;
    }

    BaseData[] Allies => battle.Side(_actor.m_self_player);

    /// <summary>How badly the own side is off, by the lowest HP among its living fighters: 0 well, 3 in danger.</summary>
    int Auto_CalcSituation()
    {
        var lowest = float.MaxValue;
        foreach (var ally in Allies)
            if (ally.m_now_alive)
                lowest = Math.Min(lowest, ally.Status_GetHpRate());
        return lowest <= 0.3f ? 3 : lowest <= 0.5f ? 2 : lowest <= 0.7f ? 1 : 0;
    }

    /// <summary>The first usable skill of a kind is remembered: the pick that follows needn't test it again.</summary>
    bool Have(eSkillType type, bool spCheckSkip = false) =>
        (_knownSkill = _actor.Skill_CheckHaveType(type, _acting, spCheckSkip)) >= 0;

    int Pick(eSkillType type) => _actor.Skill_GetUseSkillID(type, _acting, _knownSkill);

    bool OnlySelf(int skill) => battle.Data.Skill_CheckTargetSelfOnly(skill, _actor);

    int Level(int intend) => Math.Max(0, _actor.GetAutoIntend(intend) - 1);

    bool Inclined(int intend) => Level(intend) switch
    {
        1 => battle.Percent() < 30,
        2 => battle.Percent() < 60,
        3 => true,
        _ => false,
    };

    bool WantsToHeal(int danger) => Level(AUTO_INTEND_RECOVERY) is var level and <= 2 && danger > 2 - level;

    bool Auto_CheckGuard() => Level(AUTO_INTEND_GUARD) switch
    {
        1 => battle.Percent() < 20,
        2 => _actor.Status_GetHpRate() <= 0.15f && battle.Percent() < 50,
        _ => false,
    };

    bool CanRevive(BaseData ally) => ally != _actor && !ally.m_now_alive && !ally.m_summon_active;

    bool AnyAllyFallen()
    {
        foreach (var ally in Allies)
            if (CanRevive(ally))
                return true;
        return false;
    }

    bool AnyAllyWeakened()
    {
        foreach (var ally in Allies)
            if (ally.Buff_CheckActive(BuffSet.Weak))
                return true;
        return false;
    }

    /// <summary>The strongest of the fallen comes back first.</summary>
    Decision? Revive(int skill)
    {
        if (skill < 0 || _actor.m_self_player && _actor.m_sp < battle.Data.Skill_GetLostSpValue(skill))
            return null;
        BaseData? best = null;
        foreach (var ally in Allies)
            if (CanRevive(ally) && (best == null || ally.GetBtlPower() > best.GetBtlPower()))
                best = ally;
        return best == null ? null : Use(skill, best.m_ctrl_index);
    }

    Decision? Heal(int skill)
    {
        if (skill < 0)
            return null;
        if (OnlySelf(skill))
            return Use(skill, _actor.m_ctrl_index);
        BaseData? worst = null;
        foreach (var ally in Allies)
            if (ally.m_now_alive && ally.Status_GetHpRate() is var rate && rate <= HealBelow && rate < (worst?.Status_GetHpRate() ?? 1))
                worst = ally;
        return worst == null ? null : Use(skill, worst.m_ctrl_index);
    }

    Decision? Cure(int skill)
    {
        if (skill < 0)
            return null;
        var worst = Allies[0];
        foreach (var ally in Allies)
            if (ally.Buff_GetCount(BuffSet.Weak) > worst.Buff_GetCount(BuffSet.Weak))
                worst = ally;
        return Use(skill, worst.m_ctrl_index);
    }

    Decision? Strengthen(int skill)
    {
        if (skill < 0)
            return null;
        var best = Allies[0];
        foreach (var ally in Allies)
            if (ally.GetBtlPower() > best.GetBtlPower())
                best = ally;
        return Use(skill, best.m_ctrl_index);
    }

    /// <summary>Draws the target of an attack; the more it is worth to the attacker, the likelier.</summary>
    int Auto_SelectTarget()
    {
        var side = battle.Side(!_actor.m_self_player);
        Span<int> weights = stackalloc int[side.Length];
        var lowest = 0;
        for (var slot = 0; slot < side.Length; slot++)
        {
            weights[slot] = side[slot].m_now_alive ? side[slot].CalcAttackTargetValue(_actor.m_element_default) : 0;
            lowest = Math.Min(lowest, weights[slot]);
        }
        var sum = 0;
        foreach (ref var weight in weights)
        {
            if (lowest < 0 && weight != 0)
                weight += 1 - lowest;
            sum += weight;
        }

        if (_actor.m_self_player && m_cmd_auto_target_enemy_index >= 0)
        {
            if (side[m_cmd_auto_target_enemy_index].m_now_alive)
                return m_cmd_auto_target_enemy_index;
            m_cmd_auto_target_enemy_index = -1;
        }
        var draw = battle.Random.Range(0, sum);
        for (var slot = 0; slot < side.Length; slot++)
            if (weights[slot] != 0 && (draw -= weights[slot]) < 0)
                return slot;
        return Math.Max(0, Array.FindIndex(side, static x => x.m_now_alive));
    }
}
