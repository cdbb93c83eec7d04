using System.Numerics;
using Fernway.Script;

namespace Fernway.Battle;

/// <summary>A party member: fights with what it wears.</summary>
public sealed partial class PlayerData(BattleRules battle, int selfIndex, int id) : BaseData(battle, true, selfIndex, id)
{
    /// <summary>An effect that puts buffs on: on the wearer or on the other, for so many turns.</summary>
    readonly record struct BuffChance(eItemEff Effect, bool OnSelf, int Turns);

    static readonly BuffChance[] WhenAttacking =
    [
        new(eItemEff.Buf_AT_Self, true, 1), new(eItemEff.Buf_AT_Self_2, true, 2),
        new(eItemEff.Buf_AT_Enemy, false, 1), new(eItemEff.Buf_AT_Enemy_2, false, 2),
    ];
    static readonly BuffChance[] WhenHit =
    [
        new(eItemEff.Buf_Dmg_Self, true, 1), new(eItemEff.Buf_Dmg_Self_2, true, 2),
        new(eItemEff.Buf_Dmg_Enemy, false, 1), new(eItemEff.Buf_Dmg_Enemy_2, false, 2),
    ];

    const int ShieldPercent = 20;

    /// <summary>The item ids of what it wears, -1 nothing.</summary>
    public int WeaponId = -1, ArmorId = -1, RingId = -1;

    // [effect, buff kind or element], all in percent.
    readonly int[,] _itemEffects = new int[(int)eItemEff.Dmg_Plus_Boss + 1, (int)eBuff.None + 1];
    ulong _buffsOnHit;

    /// <summary>
    /// Adds what a worn item or the owned materials do. <paramref name="kind"/> is the buff or element of those effects that have one.
    /// </summary>
    public void Status_AddItemEffValue(eItemEff e, int kind, int value)
    {
        if (e < eItemEff.Exp)
            return;
        if (e is >= eItemEff.Buf_AT_Self and <= eItemEff.Buf_Dmg_Enemy_2)
            _buffsOnHit |= BuffSet.Of((eBuff)kind);
        else if (e != eItemEff.Dmg_Plus_Element)
            kind = 0;
        _itemEffects[(int)e, kind] += value;
    }

    public override int Status_GetItemEffValue(eItemEff e, int kind = 0) => _itemEffects[(int)e, kind];

    public override void Status_AttackRunEffProc(BaseData target) => RunBuffs(WhenAttacking, target, acting: true);

    public override void Status_DamageRunEffProc(BaseData attacker) => RunBuffs(WhenHit, attacker, acting: false);

    void RunBuffs(BuffChance[] chances, BaseData other, bool acting)
    {
        for (var kinds = _buffsOnHit; kinds != 0; kinds &= kinds - 1)
        {
            var e = (eBuff)BitOperations.TrailingZeroCount(kinds);
            foreach (var (effect, onSelf, turns) in chances)
                if (_battle.Chance(_itemEffects[(int)effect, (int)e]))
                    (onSelf ? this : other).Buff_SetActive(
                        e, turns, e == eBuff.Shield ? ShieldPercent : 100, this, nextUpdateSkip: acting);
        }
    }

    protected override int PickUsable(eSkillType type) =>
        m_skill_ids[_usable[_usable.Count > 1 ? _battle.Random.Range(0, _usable.Count) : 0]];

    public override int GetAutoIntend(int type) =>
        m_job >= 0 ? _battle.Data.Job_GetIntend(m_job, type) : _battle.Data.Chara_GetIntend(m_self_id, type);
}
