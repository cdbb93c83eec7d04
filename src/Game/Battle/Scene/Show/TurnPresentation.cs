using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Battle.ActionViewKind;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>
/// Records what the battle rules report during one step: labels, effects, numbers, hits. When the step is over, the records become jobs of
/// the <see cref="ViewQueue"/>, kind by kind (TurnPresentation.Convert.cs).
/// </summary>
public sealed partial class TurnPresentation(BattleScene scene) : IBattleStage
{
    /// <summary>The delay between two labels, effects or numbers of one fighter.</summary>
    const float ACTION_VIEW_DELAY = 0.7f, EFFECT_VIEW_DELAY = 0.5f, NUMBER_VIEW_DELAY = 0.5f;
    const float ResistDelay = 0.5f;

    readonly record struct LabelView(BaseData Fighter, ActionViewKind Kind, int Id, float Delay);
    readonly record struct ActionView(BaseData Fighter, int Motion, int Entry);
    readonly record struct EffectView(BaseData Fighter, int Id, bool Once, int ActionEntry, int Entry, int Order, float Delay);
    readonly record struct NumberView(
        BaseData Fighter, int Value, NumberKind Kind, bool Critical, int EffectEntry, int Hit, int Order, float Delay);

    readonly ActionLabels _floatingLabels = new(scene);
    readonly List<LabelView> _labels = [];
    readonly List<ActionView> _actions = [];
    readonly List<EffectView> _effects = [];
    readonly List<NumberView> _numbers = [];
    // The last blow counts: a fighter that is hit again reacts later.
    readonly List<BaseData> _hit = [];
    readonly List<BaseData> _hp = [], _sp = [], _risen = [], _elements = [];

    /// <summary>Effects by their key; one that cannot be loaded is null when it is done.</summary>
    readonly Dictionary<string, AssetLoad<KeyframeData>> m_turn_view_eff_obj_dic = [];

    /// <summary>There is something to show, but an effect for it is still on its way. The battle waits.</summary>
    public bool TurnView_CheckNowWait { get; private set; }

    public void RequestTurnChange(BattleState turn, bool buffCancel) => scene.RequestTurnChange(turn, buffCancel);

    public void TurnView_Add_ActionView(BaseData fighter, ActionViewKind kind, int id, float addDelay)
    {
        var before = 0;
        foreach (var label in _labels)
            if (label.Fighter == fighter)
            {
                var sameWords = label.Kind == kind && (label.Id == id || kind is not (ACTION_VIEW_KIND_SKILL or ACTION_VIEW_KIND_PSV));
                if (sameWords && SaidOnce(kind))
                    return;
                before++;
            }
        _labels.Add(new(fighter, kind, id, ACTION_VIEW_DELAY * before + (kind == ACTION_VIEW_KIND_RESIST ? ResistDelay : addDelay)));
    }

    public int TurnView_Add_CharaAction(BaseData fighter, int actionEff, int skillId)
    {
        if (_actions.Exists(action => action.Fighter == fighter))
            return -1;
        _actions.Add(new(fighter, actionEff, _actions.Count));
        return _actions.Count - 1;
    }

    public int TurnView_Add_Effect(BaseData fighter, int effId, bool oneDraw, int acEntryId, float addDelay)
    {
        if (effId < 0)
            return -1;
        var order = 0;
        foreach (var effect in _effects)
        {
            if (oneDraw && effect.Id == effId)
                return -1;
            if (effect.Fighter == fighter)
                order++;
        }
        LoadEffect_Prev(effId);
        _effects.Add(new(fighter, effId, oneDraw, acEntryId, _effects.Count, order, EFFECT_VIEW_DELAY * order + addDelay));
        return _effects.Count - 1;
    }

    public void TurnView_Add_Number(
        BaseData fighter, int value, NumberKind kind, int effEntry, int digit, bool critical, float addDelay)
    {
        var order = _numbers.Count(number => number.Fighter == fighter);
        _numbers.Add(new(fighter, value, kind, critical, effEntry, digit, order, NUMBER_VIEW_DELAY * order + addDelay));
    }

    public void TurnView_Add_CharaDamage(BaseData fighter)
    {
        _hit.Remove(fighter);
        _hit.Add(fighter);
    }

    public void TurnView_Add_HpUI(BaseData fighter) => AddOnce(_hp, fighter);
    public void TurnView_Add_SpUI(BaseData fighter) => AddOnce(_sp, fighter);
    public void TurnView_Add_Revival(BaseData fighter) => AddOnce(_risen, fighter);
    public void TurnView_Add_Element(BaseData fighter) => AddOnce(_elements, fighter);

    public void Hp_SetNowValue(BaseData fighter) =>
        scene.HudOf(fighter).Hp_SetNowValue(fighter.m_hp, fighter.m_hp, fighter.m_hp);

    public void PlayerUISpGauge(BaseData fighter, int from, bool withNext) => ShowSp(fighter, from, withNext);

    /// <summary>What has struck early is shown in its last turn until its icon goes.</summary>
    public void Buff_TurnUpdate(BaseData fighter, eBuff buff) => scene.HudOf(fighter).Buffs.Buff_TurnUpdate(buff, 1);

    public void Enc_SP_Gold_EffRegister(BaseData fighter, int damage)
    {
        if (!fighter.m_self_player && scene.Rules.Encounter.GoldSpecial)
            TurnView_Add_Effect(fighter, scene.Rules.Data.Enc_SP_GetEffect(damage), oneDraw: false, acEntryId: -1, addDelay: 0);
    }

    public void Order_AlignOrder() => scene.m_order_ui_ctrl.AlignRequest_AllOrder();
    public void Cmd_SetAllEnemyBtnActive() => scene.Options.AutoTarget.Cmd_SetAllEnemyBtnActive();
    public void TurnChange_EnemyEsc() => scene.TurnChange_EnemyEsc();

    /// <summary>A script's pause. Unlike the battle's own times it grows with the speed.</summary>
    public void SetWaitEvent(float time) => Queue.Wait(time * scene.Speed.GetBtlSpeed_Effect());

    /// <summary>What the start of the battle brings is only shown when the first commands are due.</summary>
    public void TurnCalc_ViewProc()
    {
        if (!scene.Rules.m_cmd_first_proc)
            TurnView_ViewProc();
    }

    public void TurnView_ViewProc()
    {
        TurnView_CheckNowWait |= _labels.Count + _actions.Count + _effects.Count + _numbers.Count + _hit.Count + _hp.Count + _sp.Count
            + _risen.Count + _elements.Count > 0;
        Step();
    }

    /// <summary>Converts the records that wait, once all their effects are loaded.</summary>
    public void Step()
    {
        if (!TurnView_CheckNowWait)
            return;
        foreach (var load in m_turn_view_eff_obj_dic.Values)
            if (!load.Done)
                return;
        TurnView_CheckNowWait = false;
        Convert();
    }

    /// <summary>Queues a label for each buff that a fighter has just got, resisted or had dispelled.</summary>
    public void Buff_Update_ViewProc(BaseData fighter)
    {
        const float Delay = 0.9f;
        for (var i = 0; i < fighter.m_buff_add_list.Count; i++)
        {
            var (text, icon) = fighter.m_buff_add_list[i] switch
            {
                BaseData.BUFF_ADD_DISPEL => (GetLocaleText(BATTLE_VIEW_DISPEL_ID), null),
                BaseData.BUFF_ADD_RESIST => (GetLocaleText(BATTLE_VIEW_RESIST_ID), null),
                var buff => BuffWords((eBuff)buff),
            };
            _floatingLabels.Add(fighter, text, icon, Delay * i);
        }
        fighter.m_buff_add_list.Clear();
    }

    /// <summary>Loads an effect that will be needed; true when it is there.</summary>
    public bool LoadEffect_Prev(int id)
    {
        var key = scene.Rules.Data.m_eff_s[id, EFF_S_PREFAB];
        if (!m_turn_view_eff_obj_dic.TryGetValue(key, out var load))
            m_turn_view_eff_obj_dic.Add(key, load = Engine.Current.Assets.Load<KeyframeData>(key));
        return load.Done;
    }

    static bool SaidOnce(ActionViewKind kind) =>
        kind is not (ACTION_VIEW_KIND_CRITICAL or ACTION_VIEW_KIND_MISS or ACTION_VIEW_KIND_BUFF or ACTION_VIEW_KIND_RESIST);

    static void AddOnce(List<BaseData> list, BaseData fighter)
    {
        if (!list.Contains(fighter))
            list.Add(fighter);
    }

    (string Text, Sprite? Icon) Words(LabelView label)
    {
        var (data, id) = (scene.Rules.Data, label.Id);
        return label.Kind switch
        {
            ACTION_VIEW_KIND_ATTACK => (GetLocaleText(BATTLE_VIEW_ATTACK_ID), ItemIcons.Current[data.m_skill_i[id, SKILL_I_ICON_ID]]),
            ACTION_VIEW_KIND_GUARD => (GetLocaleText(BATTLE_VIEW_GUARD_ID), ItemIcons.Current[ConstantName.SKILL_ICON_GUARD]),
            ACTION_VIEW_KIND_SKILL => (data.Skill_GetName(id, label.Fighter), ItemIcons.Current[data.m_skill_i[id, SKILL_I_ICON_ID]]),
            ACTION_VIEW_KIND_PSV => (data.Psv_GetName(id, label.Fighter), ItemIcons.Current[data.m_psv_i[id, PSV_I_ICON_ID]]),
            ACTION_VIEW_KIND_CRITICAL => (GetLocaleText(BATTLE_VIEW_CRITICAL_ID), null),
            ACTION_VIEW_KIND_MISS => (GetLocaleText(BATTLE_VIEW_MISS_ID), null),
            ACTION_VIEW_KIND_BUFF => BuffWords((eBuff)id),
            ACTION_VIEW_KIND_SP_SHORT => (GetLocaleText(BATTLE_VIEW_SP_SHORT_ID), null),
            ACTION_VIEW_KIND_SILENCE => (GetLocaleText(BATTLE_VIEW_SILENCE_ID), null),
            ACTION_VIEW_KIND_RESIST => (GetLocaleText(BATTLE_VIEW_RESIST_ID), null),
            ACTION_VIEW_KIND_NOT_FOUND => (GetLocaleText(BATTLE_VIEW_NOT_FOUND_ID), null),
            _ => (GetLocaleText(BATTLE_VIEW_NOT_FLAG_ID), null),
        };
    }

    static (string Text, Sprite? Icon) BuffWords(eBuff buff) => (buff.GetName(), BattleLayout.GetBuffSprite(buff));
}
