using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

// From notes to something to see: who acts steps forward, his effects play, whoever is hit reacts, numbers jump, gauges move, the
// fallen fade, and he steps back. Effects start early when a motion lands its blow, and numbers when an effect does.
public sealed partial class TurnPresentation
{
    /// <summary>The animations of every enemy.</summary>
    const int MotionIdle = 0, MotionHit = 1, MotionFall = 2;

    /// <summary>What an effect was told to set off: numbers, or the effects of an enemy's blow.</summary>
    const int EntryNumbers = 0, EntryEffects = 5;

    /// <summary>The sign that a passive acts is not waited for.</summary>
    const int PassiveEffect = 298;

    static readonly Vector2 StepForward = new(0, -50);
    static readonly Color FallenColor = new(1, 0, 0, 0.5f);

    // Of the last conversion: what still waits for a blow to land.
    readonly List<(int Action, EffectViewCtrl Effect)> _startedEffects = [];
    readonly List<(int Effect, int Hit, int Number, bool Critical)> _startedNumbers = [];

    float Speed => scene.Speed.GetBtlSpeed();
    ViewQueue Queue => scene.Queue;

    void Convert()
    {
        var before = Queue.Added;
        foreach (var label in _labels)
        {
            var (text, icon) = Words(label);
            scene.Labels.Add(scene.HudOf(label.Fighter).ActionView_GetCreatePosition(), text, icon, label.Delay, Speed);
        }
        foreach (var action in _actions)
            StartAction(action);
        StartEffects();
        ReactToHits();
        AwaitEffects();
        StartNumbers();
        foreach (var fighter in _hp)
            ShowHp(fighter, Speed * 0.5f);
        foreach (var fighter in _sp)
            ShowSp(fighter, fighter.m_sp_prev, next: false);
        foreach (var fighter in _risen)
            if (fighter.m_now_alive)
                Rise(fighter);
        foreach (var fighter in _elements)
            Queue.Do(scene.HudOf(fighter).Element_UpdateIcon);
        Fall();
        foreach (var (_, _, number, _) in _startedNumbers)
            Queue.Until(() => scene.Numbers.CheckPlayEnd(number));
        foreach (var action in _actions)
            EndAction(action);
        if (Queue.Added > before)
            Queue.Wait(0.4f * Speed);

        _labels.Clear();
        _actions.Clear();
        _effects.Clear();
        _numbers.Clear();
        _hit.Clear();
        _hp.Clear();
        _sp.Clear();
        _risen.Clear();
        _elements.Clear();
    }

    void StartAction(ActionView action)
    {
        if (action.Fighter is PlayerData)
        {
            var member = scene.HudOf((PlayerData)action.Fighter);
            Queue.Do(member.SelectStateOn);
            PlaySound(ConstantName.SE_BTL_PLAYER_ACTION);
            Queue.Wait(2 * Speed);
            return;
        }
        var enemy = scene.HudOf((EnemyData)action.Fighter);
        Queue.Do(() => scene.EnemyUI_RequestOrder(enemy.Fighter.m_ctrl_index));
        MoveFigure(enemy, StepForward, next: false);
        PlaySound(ConstantName.SE_BTL_ENEMY_ACTION);
        if (action.Motion < 0 || enemy.Figure is not { } figure)
            return;
        Queue.Do(() =>
        {
            figure.SetUserEntryID(EntryEffects, action.Entry);
            figure.SetAction(action.Motion, scene.Speed.EnemyPlaySpeed, loop: false, afterRestore: true);
        });
        Queue.Until(() => !figure.EndWaitAtAction(action.Motion));
    }

    void EndAction(ActionView action)
    {
        if (action.Fighter is PlayerData member)
        {
            Queue.Do(scene.HudOf(member).SelectStateOff);
            return;
        }
        Queue.Do(() => scene.EnemyUI_RequestOrder(-1));
        MoveFigure(scene.HudOf((EnemyData)action.Fighter), -StepForward, next: true);
    }

    void MoveFigure(EnemyUIController enemy, Vector2 way, bool next)
    {
        var from = Vector2.Zero;
        Queue.Over(0.3f * Speed, rate => enemy.MoveFigure(from, way, rate), next, () => from = enemy.FigureAt);
    }

    void StartEffects()
    {
        _startedEffects.Clear();
        foreach (var effect in _effects)
        {
            var at = scene.HudOf(effect.Fighter).GetEffectCreatePosition(scene.Rules.Random, effect.Order > 0);
            if (CreateEffect(effect.Id, effect.Once ? at with { X = scene.View.Middle.X } : at, Speed * effect.Delay) is not { } shown)
                continue;
            shown.SetUserEntryID(EntryNumbers, effect.Entry);
            Queue.Do(shown.PlayWaiting);
            _startedEffects.Add((effect.ActionEntry, shown));
        }
    }

    /// <summary>Makes an effect of the table that waits for its start; null when it could not be loaded.</summary>
    public EffectViewCtrl? CreateEffect(int id, Vector3 at, float delay)
    {
        var data = scene.Rules.Data;
        return m_turn_view_eff_obj_dic[data.m_eff_s[id, EFF_S_PREFAB]].Result is { } template
            ? SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_BATTLE, template, scene.View.m_eff_space.Object, new EffectPlay
            {
                Position = at,
                Scale = new Vector2(data.m_eff_f[id, EFF_F_SCALE_BTL]),
                Layer = SortingLayers.BattleViewData,
                Action = data.m_eff_i[id, EFF_I_ACTION],
                Speed = scene.Speed.GetBtlSpeed_Effect() * data.m_eff_f[id, EFF_F_SPEED],
                Delay = delay,
            })
            : null;
    }

    void ReactToHits()
    {
        foreach (var fighter in _hit)
            if (fighter is PlayerData member)
                ShakeMember(scene.HudOf(member));
            else if (scene.HudOf((EnemyData)fighter).Figure is { } figure)
            {
                var (motion, stands) = (fighter.m_now_alive ? MotionHit : MotionFall, fighter.m_now_alive);
                Queue.Do(() => figure.SetAction(motion, scene.Speed.EnemyPlaySpeed, loop: false, afterRestore: stands));
            }
        foreach (var fighter in _hit)
            if (fighter is EnemyData { m_now_alive: true } enemy && scene.HudOf(enemy).Figure is { } figure)
                Queue.Until(() => !figure.EndWaitAtAction(MotionHit));
    }

    void ShakeMember(PlayerUIController member)
    {
        var settings = scene.Settings;
        Queue.Over(settings.PlayerUIShakeTime * Speed, rate =>
            member.Portrait.Shake = settings.PlayerUIShakeLevel * settings.m_shakeCurve[rate]);
    }

    void AwaitEffects()
    {
        if (_effects.Exists(static effect => effect.Id == PassiveEffect))
            Queue.Wait(0.2f * scene.Speed.GetBtlSpeed_Effect());
        else
            foreach (var (_, effect) in _startedEffects)
                Queue.Until(effect.PlayEndCheck);
    }

    void StartNumbers()
    {
        _startedNumbers.Clear();
        foreach (var number in _numbers)
        {
            var hud = scene.HudOf(number.Fighter);
            var at = number.Kind == NumberKind.SpRecovery && hud is PlayerUIController member
                ? member.SpNumbers.Object.WorldPosition
                : hud.GetEffectCreatePosition(scene.Rules.Random, number.Order > 0, number.Critical ? 1.25f : 1);
            var id = scene.Numbers.Create(number.Value, number.Kind, number.Critical, at, Speed * number.Delay, Speed);
            Queue.Do(() => scene.Numbers.PlayWaitingAnimation(id, wait_cancel: false));
            _startedNumbers.Add((number.EffectEntry, number.Hit, id, number.Critical));
        }
    }

    public void ShowHp(BaseData fighter, float seconds, bool next = true)
    {
        var hud = scene.HudOf(fighter);
        var (from, to) = (0, 0);
        Queue.Over(seconds, rate => hud.Hp_SetNowValue(to + (int)((1 - rate) * (from - to)), from, to), next,
            () => (from, to) = (hud.Hp.Value, fighter.m_hp));
    }

    void ShowSp(BaseData fighter, int from, bool next)
    {
        var to = fighter.m_sp;
        if (fighter is PlayerData member)
            Queue.Over(scene.Settings.m_sp_gaugeProcTime * Speed, rate =>
                scene.HudOf(member).Sp_SetUI(to + (int)((1 - rate) * (from - to))), next);
    }

    void Rise(BaseData fighter)
    {
        if (fighter is PlayerData member)
        {
            Queue.Do(() => scene.HudOf(member).Portrait.Dark = false);
            return;
        }
        var enemy = scene.HudOf((EnemyData)fighter);
        Queue.Do(() =>
        {
            enemy.Figure?.ColorOff();
            enemy.Figure?.SetAction(MotionIdle, scene.Speed.EnemyPlaySpeed, loop: true, afterRestore: false);
        });
        scene.FadeEnemy(enemy, 1, 0.5f * Speed);
    }

    /// <summary>All who fall in one step fade together.</summary>
    void Fall()
    {
        var last = _hit.FindLast(static fighter => !fighter.m_now_alive);
        foreach (var fighter in _hit)
            if (fighter is { m_now_alive: false } and PlayerData member)
                Queue.Do(() => scene.HudOf(member).Portrait.Dark = true);
            else if (fighter is { m_now_alive: false } and EnemyData fallen)
            {
                var enemy = scene.HudOf(fallen);
                Queue.Do(() => enemy.Figure?.ColorOn(FallenColor));
                PlaySound(ConstantName.SE_ENEMY_DEAD);
                scene.FadeEnemy(enemy, 0, 1.5f * Speed, next: fighter != last);
            }
    }

    void PlaySound(int sound) => Queue.Do(() => AudioManager.Instance.SE_Play(sound));

    /// <summary>An effect has reached one of its cues.</summary>
    public void Tell(EffectViewCtrl effect, KeyframeData.Cue cue)
    {
        var value = SpriteEffectManager.Value(cue);
        switch (cue.Number)
        {
            case SpriteEffectManager.USER_DATA_DAMAGE when effect.m_user_entry_kind == EntryNumbers:
                NumberView_Request(effect.m_user_entry_id);
                break;
            case SpriteEffectManager.USER_DATA_SHAKE:
                scene.View.Pinch.Shake_Proc(value);
                break;
            case SpriteEffectManager.USER_DATA_ZOOM_ON:
                var point = cue.Point is [var x, var y] ? new Vector2(x, y) : default;
                scene.View.Pinch.ZoomOn(value / 10, value % 10,
                    scene.View.FromMiddle(Vector2.Transform(point, effect.GetEffectObject().WorldPlace.Matrix)));
                break;
            case SpriteEffectManager.USER_DATA_ZOOM_OFF:
                scene.View.Pinch.ZoomOff();
                break;
            case SpriteEffectManager.USER_DATA_EFFECT when effect.m_user_entry_kind == EntryEffects:
                foreach (var (action, started) in _startedEffects)
                    if (action == effect.m_user_entry_id)
                        started.PlayWaiting();
                break;
        }
    }

    /// <summary>A blow has landed: the numbers of the next one that is left of this effect come now.</summary>
    void NumberView_Request(int entry)
    {
        var next = int.MaxValue;
        foreach (var (effect, hit, number, _) in _startedNumbers)
            if (effect == entry && hit < next && scene.Numbers.IsWaiting(number))
                next = hit;
        foreach (var (effect, hit, number, critical) in _startedNumbers)
            if (effect == entry && hit == next && scene.Numbers.IsWaiting(number))
            {
                scene.Numbers.PlayWaitingAnimation(number, wait_cancel: true);
                if (critical)
                    scene.View.Pinch.Shake_Proc(0);
            }
    }
}
