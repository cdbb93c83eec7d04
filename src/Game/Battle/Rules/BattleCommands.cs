using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Battle;

/// <summary>
/// What a script can do to a battle under way: change fighters, branch on their state, end it. The other commands of the family, which
/// need a map or a picture, go to <paramref name="others"/>.
/// </summary>
public sealed class BattleCommands(BattleRules battle, ICommands others) : ICommands
{
    public const int
        BTL_DATA_KIND_HP = 0, BTL_DATA_KIND_SP = 1, BTL_DATA_KIND_ATTACK = 2, BTL_DATA_KIND_GUARD = 3, BTL_DATA_KIND_SPEED = 4,
        BTL_DATA_KIND_SPLIT = 5, BTL_DATA_KIND_AVOID = 6, BTL_DATA_KIND_CRITICAL = 7, BTL_DATA_KIND_CRITICAL_DAMAGE = 8,
        BTL_DATA_KIND_STAMINA = 9, BTL_DATA_KIND_HP_RATE = 10, BTL_DATA_KIND_HP_MAX = 11, BTL_DATA_KIND_ELEMENT_CHANGE = 12,
        BTL_DATA_KIND_CURE = 13, BTL_DATA_ACTION = 50, BTL_DATA_REVIVAL = 51, BTL_DATA_SUMMON = 52, BTL_DATA_EFFECT = 53,
        BTL_DATA_REACTION = 54, BTL_DATA_ACTION_TARGET_MAIN = 100, BTL_DATA_ACTION_TARGET_SUB_2 = 102;

    const int BTL_DATA_JUMP_ALIVE = 1000, BTL_DATA_JUMP_HP_OVER = 1001;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_BATTLE_DATA:
            {
                var targets = Battle_SelectTarget(slot.ReadShort(), slot.ReadShort());
                var (kind, mode, value) = (slot.ReadShort(), slot.ReadShort(), slot.ReadInt());
                foreach (var fighter in targets)
                    Battle_SetData(fighter, kind, mode, value);
                return false;
            }
            case EV_BATTLE_CHECK:
            {
                var targets = Battle_SelectTarget(slot.ReadShort(), slot.ReadShort());
                var (check, threshold, block) = (slot.ReadShort(), slot.ReadInt(), slot.ReadByte());
                if (targets.Any(x => Holds(x, check, threshold)))
                    slot.Jump(block);
                return false;
            }
            case EV_BATTLE_WIN:
                battle.TurnChange_Win();
                return true;
            case EV_BATTLE_LOSE:
                battle.TurnChange_Lose();
                return true;
            default:
                return others.Run(slot, command);
        }
    }

    /// <summary>
    /// The fighters that a command means: a party member by character (0) or place (1), an enemy by its place in the line-up (2), or the first enemy
    /// of a kind (3), which is written as the kind and a 1. An id of -1 means that whole side.
    /// </summary>
    public IEnumerable<BaseData> Battle_SelectTarget(int type, int id) => type switch
    {
        0 => battle.m_player_datas.Where(x => id == -1 || x.m_self_id == id),
        1 => battle.m_player_datas.Where(x => id == -1 || x.m_ctrl_index == id),
        2 => battle.m_enemy_datas.Where(x => id == -1 || x.m_encounter_index == id),
        3 when id == -1 => battle.m_enemy_datas,
        3 when id % 10 == 1 => battle.m_enemy_datas.Where(x => x.m_self_id == id / 10).Take(1),
        _ => [],
    };

    static bool Holds(BaseData fighter, int check, int threshold) => check switch
    {
        BTL_DATA_JUMP_ALIVE => fighter.m_now_alive,
        BTL_DATA_JUMP_HP_OVER => fighter.HpPercent >= threshold,
        _ => false,
    };

    /// <summary>Changes one value of a fighter: in mode 0 to the given one, else by it.</summary>
    public void Battle_SetData(BaseData fighter, int kind, int mode, int value)
    {
        void Change(ref int data) => data = mode == 0 ? value : data + value;
        switch (kind)
        {
            case BTL_DATA_KIND_HP or BTL_DATA_KIND_HP_RATE:
                if (kind == BTL_DATA_KIND_HP_RATE)
                    value = (int)((long)value * fighter.Status_GetHPMax() / 100);
                Change(ref fighter.m_hp);
                fighter.m_hp = Math.Min(fighter.m_hp, fighter.Status_GetHPMax());
                battle.Stage.Hp_SetNowValue(fighter);
                break;
            case BTL_DATA_KIND_HP_MAX:
                Change(ref fighter.m_hp_max);
                fighter.m_hp_max = Math.Max(1, fighter.m_hp_max);
                fighter.m_hp = Math.Min(fighter.m_hp, fighter.Status_GetHPMax());
                battle.Stage.Hp_SetNowValue(fighter);
                break;
            case BTL_DATA_KIND_SP: fighter.Status_AddSP(mode == 0 ? value - fighter.m_sp : value); break;
            case BTL_DATA_KIND_ATTACK: Change(ref fighter.m_attack_default); break;
            case BTL_DATA_KIND_GUARD: Change(ref fighter.m_guard_default); break;
            case BTL_DATA_KIND_SPEED: Change(ref fighter.m_speed_default); break;
            case BTL_DATA_KIND_SPLIT: Change(ref fighter.m_split_default); break;
            case BTL_DATA_KIND_AVOID: Change(ref fighter.m_avoid_default); break;
            case BTL_DATA_KIND_CRITICAL: Change(ref fighter.m_critical_rate_default); break;
            case BTL_DATA_KIND_CRITICAL_DAMAGE: Change(ref fighter.m_critical_damage_default); break;
            case BTL_DATA_KIND_STAMINA: Change(ref fighter.m_stamina_default); break;
            case BTL_DATA_KIND_ELEMENT_CHANGE when fighter.m_element_default != (eElement)mode:
                fighter.m_element_default = (eElement)mode;
                battle.Stage.TurnView_Add_Element(fighter);
                break;
            case BTL_DATA_KIND_CURE: fighter.Buff_Release(BuffSet.Weak); break;
            case BTL_DATA_ACTION: fighter.SetActionFix(mode, value); break;
            case BTL_DATA_REVIVAL: fighter.CalcRevival(value); break;
            case BTL_DATA_SUMMON when fighter is EnemyData: fighter.CalcSummon(value); break;
            case BTL_DATA_EFFECT: battle.Stage.TurnView_Add_Effect(fighter, value, addDelay: mode / 100f); break;
            case BTL_DATA_REACTION: fighter.SetActionReCount(value); break;
            case >= BTL_DATA_ACTION_TARGET_MAIN and <= BTL_DATA_ACTION_TARGET_SUB_2:
                // Here the mode says who the target is: a member by character or place, an enemy by place.
                foreach (var target in battle.Side(mode < 2))
                    if (mode is >= 0 and <= 2 && (value == -1 || value == (mode == 0 ? target.m_self_id : target.m_ctrl_index)))
                        fighter.SetActionFixTarget(kind - BTL_DATA_ACTION_TARGET_MAIN, target.m_self_player, target.m_ctrl_index);
                break;
        }
    }
}
