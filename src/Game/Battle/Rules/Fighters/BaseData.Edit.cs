/*
 * Gives direct access to the stored numbers beneath the calculated ones. The getters return the
 * default fields before passives, buffs or lost HP alter them, and the Add methods shift those
 * same fields, so a change shows in the next calculated value. Negative amounts lower a value.
 */
using Fernway.Script;

namespace Fernway.Battle;

// The base values as the debug tool reads and changes them, past the rules. No change has bounds.
public abstract partial class BaseData
{
    public int Status_GetDefaultAttack() => m_attack_default;
    public int Status_GetDefaultGuard() => m_guard_default;
    public int Status_GetDefaultSpeed() => m_speed_default;
    public int Status_GetDefaultSplit() => m_split_default;
    public int Status_GetDefaultAvoid() => m_avoid_default;
    public int Status_GetDefaultCriticalRate() => m_critical_rate_default;
    public int Status_GetDefaultCriticalDamage() => m_critical_damage_default;
    public int Status_GetDefaultStamina() => m_stamina_default;

    /// <summary>
    /// Writes the field alone: neither m_now_alive nor the HP gauge follows, as they do in
    /// CalcDamage.
    /// </summary>
    public void Status_SetHp(int value) => m_hp = value;
    /// <summary>
    /// Current HP stay put. With 100 raw and 30 broken off, adding 50 makes Status_GetHPMax go from
    /// 70 to 120.
    /// </summary>
    public void Status_AddHPMax(int value) => m_hp_max += value;
    public void Status_AddDefaultAttack(int value) => m_attack_default += value;
    public void Status_AddDefaultGuard(int value) => m_guard_default += value;
    public void Status_AddDefaultSpeed(int value) => m_speed_default += value;
    public void Status_AddDefaultSplit(int value) => m_split_default += value;
    public void Status_AddDefaultAvoid(int value) => m_avoid_default += value;
    public void Status_AddDefaultCriticalRate(int value) => m_critical_rate_default += value;
    public void Status_AddDefaultCriticalDamage(int value) => m_critical_damage_default += value;
    public void Status_AddDefaultStamina(int value) => m_stamina_default += value;
    public void Status_SetElement(eElement element) => m_element_default = element;

    public IReadOnlyList<int> Skill_GetIDs() => m_skill_ids;
    /// <summary>
    /// The list from Skill_GetIDs is this same array, so it shows the change at once.
    /// </summary>
    public void Skill_SetID(int slot, int id) => m_skill_ids[slot] = id;
    public IReadOnlyList<int> Psv_GetIDs() => m_psv_ids;
    public void Psv_SetID(int slot, int id) => m_psv_ids[slot] = id;
}
