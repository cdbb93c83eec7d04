/*
 * Decides on whom an effect acts, in three steps that share two reused lists. Find empties
 * _receivers, fills it either from a script's choice or from the candidates, and then lets the
 * chance thin it out. FindCandidates starts from battle.Skills.m_calc_temp, so that list has to be
 * filled before the call. The returned list is the working list itself: another Find while
 * somebody is still walking through it would change it under him.
 */
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>
/// Finds the receivers of a skill's effect: the condition gives the candidates, the target picks among them, the chance keeps some.
/// </summary>
sealed class EffectReceivers(BattleRules battle)
{
    readonly List<BaseData> _candidates = new(10), _receivers = new(10);

    /// <summary>Empty when the effect doesn't come about. The list is valid until the next call.</summary>
    public List<BaseData> Find(BaseData user, int skill, int row, in SkillEffect effect)
    {
        _receivers.Clear();
        // Scripts count the effects from 1, hence row + 1. A script's choice replaces the normal
        // search entirely, even when nobody passes the condition, and is still subject to the
        // chance.
        if (user.CheckActionFixTarget(row + 1))
            TakeForced(user, skill, row);
        else if (FindCandidates(user, skill, row))
            Take(user, effect.Target);
        DropMissed(effect.Rate);
        return _receivers;
    }

    /// <summary>A script has named the receivers, this once.</summary>
    void TakeForced(BaseData user, int skill, int row)
    {
        foreach (var fighter in battle.All)
            if (user.CheckActionFixTarget(row + 1, fighter) && battle.Skill_CheckEffFlag(skill, row, fighter, user))
                _receivers.Add(fighter);
        // Released only after the loop, because the loop's check still asks for it.
        user.ResetActionFixTarget(row + 1);
    }

    /// <summary>Those the skill was applied to. False when the condition keeps the effect from acting at all.</summary>
    bool FindCandidates(BaseData user, int skill, int row)
    {
        _candidates.Clear();
        // A condition on the user is tested once and decides for everybody; otherwise each fighter
        // has to meet it himself.
        var testsUser = battle.Data.m_skill_eff[skill, row, SKILL_I_FLAG_TARGET] == SKILL_I_FLG_TARGET_SELF;
        if (testsUser && !battle.Skill_CheckEffFlag(skill, row, user, user))
            return false;
        // Contains keeps a fighter who stands in the list more than once from receiving the effect
        // twice.
        foreach (var fighter in battle.Skills.m_calc_temp)
            if (!_candidates.Contains(fighter) && (testsUser || battle.Skill_CheckEffFlag(skill, row, fighter, user)))
                _candidates.Add(fighter);
        // With a condition on the user the effect goes on without candidates, since targets such
        // as Self or Friend_All don't need them.
        return testsUser || _candidates.Count > 0;
    }

    void Take(BaseData user, eSkillTarget target)
    {
        // The cases that start from the first candidate ask for one; without it they fall to the
        // default, which then adds nobody.
        var first = _candidates.Count > 0 ? _candidates[0] : null;
        switch (target)
        {
            case eSkillTarget.Target_Adjacent_Both or eSkillTarget.Target_Adjacent when first != null:
                if (target == eSkillTarget.Target_Adjacent_Both)
                    _receivers.Add(first);
                AddLiving(first, -1);
                AddLiving(first, +1);
                break;
            case eSkillTarget.Target_Rnd when first != null:
                AddRandom(first.m_self_player, 1);
                break;
            case eSkillTarget.Target_Rnd_2 or eSkillTarget.Target_Rnd_3 or eSkillTarget.Target_Rnd_4 when first != null:
                AddRandom(first.m_self_player, 2);
                break;
            case eSkillTarget.Friend_All:
                // The side goes in whole, the fallen too, and without a test of the condition.
                _receivers.AddRange(battle.Side(user.m_self_player));
                break;
            case eSkillTarget.Enemy_All:
                _receivers.AddRange(battle.Side(!user.m_self_player));
                break;
            case eSkillTarget.Self:
                _receivers.Add(user);
                break;
            case eSkillTarget.Friend_HpMin:
                _receivers.Add(LowestHp(battle.Side(user.m_self_player)));
                break;
            // Looks only through the party, whichever side the user is on.
            case eSkillTarget.Human_All or eSkillTarget.Monster_All:
                foreach (var member in battle.m_player_datas)
                    if (member.IsHuman == (target == eSkillTarget.Human_All))
                        _receivers.Add(member);
                break;
            default:
                _receivers.AddRange(_candidates);
                break;
        }
    }

    void AddLiving(BaseData fighter, int step)
    {
        if (battle.Neighbour(fighter, step) is { m_now_alive: true } neighbour)
            _receivers.Add(neighbour);
    }

    void AddRandom(bool party, int count)
    {
        // Each round picks one living fighter not yet taken, so the range shrinks with left: of
        // three living it draws from 0 to 2, then from 0 to 1. The pick counts down only on
        // fighters that are still free, as && stops before it for the others.
        for (var left = battle.CountLiving(party); left > 0 && count > 0; left--, count--)
        {
            var pick = battle.Random.Range(0, left);
            foreach (var fighter in battle.Side(party))
                if (fighter.m_now_alive && !_receivers.Contains(fighter) && pick-- == 0)
                {
                    _receivers.Add(fighter);
                    break;
                }
        }
    }

    static BaseData LowestHp(BaseData[] side)
    {
        BaseData? lowest = null;
        foreach (var fighter in side)
            if (fighter.m_now_alive && (lowest == null || fighter.Status_GetHpRate() < lowest.Status_GetHpRate()))
                lowest = fighter;
        // With nobody alive the first slot stands in, so the side must not be empty. On equal
        // rates the earlier fighter stays.
        return lowest ?? side[0];
    }

    /// <summary>Each receiver has the chance for himself.</summary>
    void DropMissed(int rate)
    {
        // A sure effect makes no draws, so it doesn't advance the random numbers.
        if (rate >= 100)
            return;
        var hit = 0;
        // Moves the kept ones forward in place; hit never passes n, so nothing unread is
        // overwritten. If B fails in A, B, C, the list becomes A, C, C and the tail is cut off.
        for (var n = 0; n < _receivers.Count; n++)
            if (battle.Percent() < rate)
                _receivers[hit++] = _receivers[n];
        _receivers.RemoveRange(hit, _receivers.Count - hit);
    }
}
