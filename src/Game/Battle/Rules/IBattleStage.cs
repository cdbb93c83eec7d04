using Fernway.Script;

namespace Fernway.Battle;

/// <summary>
/// Where a battle is shown. The rules work out a step at once and tell the stage what happened; it plays that and then enters the
/// state they asked for. No rule depends on what it does with it. Entry ids are only handed back, to tie numbers to their effects.
/// </summary>
public interface IBattleStage
{
    /// <summary>
    /// Asks for the next state. Before entering it the stage plays all it was told and repeats
    /// <see cref="LastingEffects.CalcSKill_EffAfterBuffProc"/> until that answers false. <paramref name="buffCancel"/>: the
    /// icons of buffs stay as they are for now.
    /// </summary>
    void RequestTurnChange(BattleState turn, bool buffCancel = false);

    /// <summary>A label over a fighter; <paramref name="id"/> is the skill, passive or buff it names.</summary>
    void TurnView_Add_ActionView(BaseData fighter, ActionViewKind kind, int id = -1, float addDelay = 0);

    /// <summary>The motion of an acting fighter; answers its entry id.</summary>
    int TurnView_Add_CharaAction(BaseData fighter, int actionEff, int skillId);

    /// <summary>An effect on a fighter, tied to a motion or -1; answers its entry id, -1 when nothing is shown.</summary>
    int TurnView_Add_Effect(BaseData fighter, int effId, bool oneDraw = false, int acEntryId = -1, float addDelay = 0);

    /// <summary>A number over a fighter, tied to an effect or -1; <paramref name="digit"/> counts the strikes of a skill.</summary>
    void TurnView_Add_Number(
        BaseData fighter, int value, NumberKind kind, int effEntry = -1, int digit = 0, bool critical = false, float addDelay = 0);

    void TurnView_Add_CharaDamage(BaseData fighter);
    void TurnView_Add_HpUI(BaseData fighter);
    /// <summary>A script has set HP or their maximum: the gauge shows them at once.</summary>
    void Hp_SetNowValue(BaseData fighter);
    void TurnView_Add_SpUI(BaseData fighter);
    void TurnView_Add_Revival(BaseData fighter);
    void TurnView_Add_Element(BaseData fighter);

    /// <summary>The SP gauge of a member moves to its present SP; <paramref name="withNext"/>: together with the next one.</summary>
    void PlayerUISpGauge(BaseData fighter, int from, bool withNext);

    /// <summary>A buff of a fighter has acted and is gone.</summary>
    void Buff_TurnUpdate(BaseData fighter, eBuff buff);

    /// <summary>Damage in the gold special encounter, which showers coins.</summary>
    void Enc_SP_Gold_EffRegister(BaseData fighter, int damage);

    /// <summary>A special enemy leaves; the stage asks for <see cref="BattleRules.EndWhenEnemyLeaves"/>.</summary>
    void TurnChange_EnemyEsc();

    void Order_AlignOrder();
    void Cmd_SetAllEnemyBtnActive();

    /// <summary>Plays what was told so far.</summary>
    void TurnCalc_ViewProc();
}

/// <summary>What a label over a fighter says.</summary>
public enum ActionViewKind
{
    ACTION_VIEW_KIND_ATTACK, ACTION_VIEW_KIND_GUARD, ACTION_VIEW_KIND_SKILL, ACTION_VIEW_KIND_PSV, ACTION_VIEW_KIND_CRITICAL,
    ACTION_VIEW_KIND_MISS, ACTION_VIEW_KIND_BUFF, ACTION_VIEW_KIND_SP_SHORT, ACTION_VIEW_KIND_SILENCE, ACTION_VIEW_KIND_RESIST,
    ACTION_VIEW_KIND_NOT_FOUND, ACTION_VIEW_KIND_NOT_FLAG,
}

/// <summary>What a number over a fighter counts.</summary>
public enum NumberKind { NUMBER_VIEW_KIND_DAMAGE, NUMBER_VIEW_KIND_HP_RECOVERY, NUMBER_VIEW_KIND_SP_RECOVERY, NUMBER_VIEW_KIND_MISS }
