/*
 * Sums up battles as they are added and puts the result into one line of text. Rewards stand for a
 * victory: a battle without them counts towards rounds and HP, but not towards wins, experience or
 * gold.
 */
namespace Fernway.BattleLog;

/// <summary>How many battles against the same enemies went.</summary>
sealed class Tally
{
    readonly List<float> _lowestHp = [];
    int _won, _left, _endless;
    long _rounds, _exp, _gold;

    public void Add(BattleState end, int rounds, float lowestHp, Rewards? rewards)
    {
        _lowestHp.Add(lowestHp);
        _rounds += rounds;
        _left += end == BattleState.TURN_BATTLE_END ? 1 : 0;
        _endless += end == BattleState.None ? 1 : 0;
        if (rewards == null)
            return;
        _won++;
        _exp += rewards.Exp;
        _gold += rewards.Gold;
    }

    /// <summary>
    /// Needs at least one battle. With 2000, the tenth is element 200 of the ascending list.
    /// Experience and gold are averaged over victories, and Math.Max keeps the division valid when
    /// there are none.
    /// </summary>
    public override string ToString()
    {
        var count = _lowestHp.Count;
        var lowest = _lowestHp.Order().ElementAt(count / 10);
        return $"won {100.0 * _won / count,5:0.0} %, {(float)_rounds / count,4:0.0} rounds, "
            + $"lowest HP {_lowestHp.Average(),4:0 %} (one in ten below {lowest:0 %}), "
            + $"{_exp / Math.Max(1, _won)} experience, {_gold / Math.Max(1, _won)} gold"
            + (_left > 0 ? $", {_left} times the enemy left" : "")
            + (_endless > 0 ? $", {_endless} without end" : "");
    }
}
