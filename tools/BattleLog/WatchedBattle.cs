namespace Fernway.BattleLog;

/// <summary>A battle that remembers how close it was.</summary>
sealed class WatchedBattle(IRandom random, Encounter encounter) : HeadlessBattle(random, encounter)
{
    /// <summary>The lowest share of HP that any party member came down to.</summary>
    public float LowestHp { get; private set; } = 1;

    public override void TurnView_Add_HpUI(BaseData fighter)
    {
        if (fighter.m_self_player)
            LowestHp = Math.Min(LowestHp, fighter.Status_GetHpRate());
    }
}
