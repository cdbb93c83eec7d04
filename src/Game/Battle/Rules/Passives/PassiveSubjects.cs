/*
 * Resolves the target code of a passive into fighters, kept in one buffer that is reused from
 * lookup to lookup. Psv_Flag_GetTargetData empties and refills it, reading the holder's side and,
 * for some codes, the action the holder has stored. TakeNeighbours works on that result, so it has
 * to be called afterwards. Random picks gather their candidates in a second buffer and move one of
 * them over. SideOf touches neither buffer: it reduces a code to a side and a flag for the whole
 * of it.
 */
using Fernway.Script;

namespace Fernway.Battle;

/// <summary>Whom a passive looks at, and whom it acts on: the list that goes from its condition to its effects.</summary>
public sealed class PassiveSubjects(BattleRules battle)
{
    readonly List<BaseData> _found = new(10), _choice = new(10);

    /// <summary>
    /// The live buffer, not a copy: the next lookup changes what an earlier caller still holds.
    /// </summary>
    public List<BaseData> Found => _found;

    /// <summary>
    /// Lists the fighters that <paramref name="target"/> names for the holder; false when there are none. In a condition a whole side
    /// counts with its fallen, an effect takes one or all of the living.
    /// </summary>
    public bool Psv_Flag_GetTargetData(ePsv_FlagTarget target, BaseData holder, bool effect)
    {
        _found.Clear();
        var (own, action) = (holder.m_self_player, holder.m_action_data);
        switch (target)
        {
            case ePsv_FlagTarget.Self:
                _found.Add(holder);
                break;
            // The guard covers both codes. In a condition it fails and they fall to the whole-side
            // cases below, so this case must stay above them.
            case ePsv_FlagTarget.Friend or ePsv_FlagTarget.Enemy when effect:
                // The comparison gives the side to draw from. For an enemy holder own is false,
                // and with Enemy the bracket is false too, so the result is true: the party.
                Draw(own == (target == ePsv_FlagTarget.Friend));
                break;
            case ePsv_FlagTarget.Friend or ePsv_FlagTarget.FriendAll:
                AddSide(own, livingOnly: effect);
                break;
            case ePsv_FlagTarget.Enemy or ePsv_FlagTarget.EnemyAll:
                AddSide(!own, livingOnly: effect);
                break;
            // One of the fallen by lot, in conditions and effects alike; a fighter with
            // m_summon_active set doesn't count.
            case ePsv_FlagTarget.FriendDead:
                DrawFrom(battle.Side(own), static x => !x.m_now_alive && !x.m_summon_active);
                break;
            case ePsv_FlagTarget.FriendHpMin:
                DrawLowestHp(battle.Side(own));
                break;
            case ePsv_FlagTarget.Target when action.m_action_targetAll:
                AddSide(action.m_action_targetPlayer, livingOnly: true);
                break;
            // A single target that has fallen matches nothing, so the list stays empty and the
            // answer is false.
            case ePsv_FlagTarget.Target:
                foreach (var fighter in battle.Side(action.m_action_targetPlayer))
                    if (fighter.m_ctrl_index == action.m_action_targetIndex && fighter.m_now_alive)
                        _found.Add(fighter);
                break;
            // Looks through the party whichever side the holder is on, unlike the cases that go by
            // own.
            case ePsv_FlagTarget.Hero or ePsv_FlagTarget.Heroine:
                var id = target == ePsv_FlagTarget.Hero ? 0 : 1;
                foreach (var member in battle.m_player_datas)
                    if (member.m_self_id == id)
                        _found.Add(member);
                break;
            case ePsv_FlagTarget.Friend_HumanAll or ePsv_FlagTarget.Friend_MonsterAll:
                foreach (var member in battle.m_player_datas)
                    if (member.IsHuman == (target == ePsv_FlagTarget.Friend_HumanAll))
                        _found.Add(member);
                break;
            case ePsv_FlagTarget.FriendRnd or ePsv_FlagTarget.EnemyRnd:
                Draw(own == (target == ePsv_FlagTarget.FriendRnd));
                break;
            case ePsv_FlagTarget.TargetRnd:
                Draw(action.m_action_targetPlayer);
                break;
            case ePsv_FlagTarget.EnemyStrength:
                AddStrongest(battle.Side(!own));
                break;
        }
        return _found.Count > 0;
    }

    /// <summary>Replaces the fighters by the living ones beside them; false when there are none.</summary>
    public bool TakeNeighbours()
    {
        // Gathered apart because _found is still being walked. A fighter between two found ones is
        // entered once, and two found side by side both stay, each as the other's neighbour.
        _choice.Clear();
        foreach (var fighter in _found)
            for (var step = -1; step <= 1; step += 2)
                if (battle.Neighbour(fighter, step) is { m_now_alive: true } neighbour && !_choice.Contains(neighbour))
                    _choice.Add(neighbour);
        _found.Clear();
        _found.AddRange(_choice);
        return _found.Count > 0;
    }

    /// <summary>The side that a persistent effect on <paramref name="target"/> applies to, and whether to all of it.</summary>
    public static (bool Party, bool All) SideOf(ePsv_FlagTarget target, BaseData holder)
    {
        var (own, action) = (holder.m_self_player, holder.m_action_data);
        // Self and the codes for a single friend end in the default. For random or strongest
        // targets only the side is told, not which fighter it is.
        return target switch
        {
            ePsv_FlagTarget.Enemy or ePsv_FlagTarget.EnemyRnd or ePsv_FlagTarget.EnemyStrength => (!own, false),
            ePsv_FlagTarget.EnemyAll => (!own, true),
            // An effect in force names one fighter or a side, never several neighbours.
            ePsv_FlagTarget.FriendAll or ePsv_FlagTarget.TargetAdjacent => (own, true),
            ePsv_FlagTarget.Hero or ePsv_FlagTarget.Heroine => (true, false),
            ePsv_FlagTarget.Friend_HumanAll or ePsv_FlagTarget.Friend_MonsterAll => (true, true),
            ePsv_FlagTarget.Target => (action.m_action_targetPlayer, action.m_action_targetAll),
            ePsv_FlagTarget.TargetRnd => (action.m_action_targetPlayer, false),
            _ => (own, false),
        };
    }

    void AddSide(bool party, bool livingOnly)
    {
        foreach (var fighter in battle.Side(party))
            if (fighter.m_now_alive || !livingOnly)
                _found.Add(fighter);
    }

    void Draw(bool party) => DrawFrom(battle.Side(party), static x => x.m_now_alive);

    void DrawFrom(BaseData[] side, Func<BaseData, bool> fits)
    {
        _choice.Clear();
        foreach (var fighter in side)
            if (fits(fighter))
                _choice.Add(fighter);
        DrawChoice();
    }

    /// <summary>
    /// Keeps everyone who shares the lowest rate and draws among them. Rates of 0.6, 0.3, 0.3 and
    /// 0.4: the second clears the first, the third joins it, the fourth is skipped, and the lot
    /// decides between two.
    /// </summary>
    void DrawLowestHp(BaseData[] side)
    {
        _choice.Clear();
        foreach (var fighter in side)
        {
            if (!fighter.m_now_alive || _choice.Count > 0 && fighter.Status_GetHpRate() > _choice[0].Status_GetHpRate())
                continue;
            if (_choice.Count > 0 && fighter.Status_GetHpRate() < _choice[0].Status_GetHpRate())
                _choice.Clear();
            _choice.Add(fighter);
        }
        DrawChoice();
    }

    void DrawChoice()
    {
        // Without candidates nothing is added and no random number is used. The upper bound is
        // exclusive, as Count itself would be past the end.
        if (_choice.Count > 0)
            _found.Add(_choice[battle.Random.Range(0, _choice.Count)]);
    }

    void AddStrongest(BaseData[] side)
    {
        // On equal power the first in side order stays, since only a greater value replaces it;
        // with nobody alive nothing is added.
        BaseData? strongest = null;
        foreach (var fighter in side)
            if (fighter.m_now_alive && (strongest == null || fighter.GetBtlPower() > strongest.GetBtlPower()))
                strongest = fighter;
        if (strongest != null)
            _found.Add(strongest);
    }
}
