/*
 * Turns the records of a finished step into jobs of the ViewQueue, and answers the cues that
 * effects and motions send while those jobs run. Convert does its work in one call: it creates
 * effects and numbers at once in a waiting state and queues the jobs that start them, so the order
 * of its calls is the order on screen. Two lists keep what was created, and Tell searches them to
 * start an effect or a number before its queued job is due. Effects name their action, and numbers
 * their effect, by index in the record lists, so such an entry is valid for one conversion only.
 */
using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Battle.BattleNumberCreator;
using static Fernway.Battle.NumberKind;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

// From records to something to see: the actor steps forward, its effects play, the targets react, numbers jump, gauges move, the
// fallen fade, and the actor steps back. Effects start early when a motion lands its blow, and numbers when an effect does.
public sealed partial class TurnPresentation
{
    /// <summary>Multiplied by the speed factor.</summary>
    const float EnemyStepTime = 0.05f, HpGaugeTime = 0.5f, EnemyFadeTime = 0.5f;

    /// <summary>
    /// PlaceOf hands this to GetEffectCreatePosition instead of 1 when a number is critical.
    /// </summary>
    const float CriticalScatter = 1.25f;
    const int IdleMotion = 0;

    /// <summary>What the cues of an effect start: damage numbers, or the effects of an enemy's attack.</summary>
    const int EntryNumbers = 0, EntryEffects = 5;

    /// <summary>
    /// EndAction negates StepForward for the way back, so one value serves both moves.
    /// </summary>
    static readonly Vector2 StepForward = new(0, -50), CriticalMarkOffset = new(0, 80);
    static readonly Color FallenColor = new(1, 0, 0, 0.5f);

    /// <summary>
    /// The index is the digit, 0 to 9. The sprites are read from Skin.Current once, when this
    /// object is made.
    /// </summary>
    readonly Sprite?[] m_img_num_def = Digits("digit_"), m_img_num_rec_hp = Digits("digit_hp_"), m_img_num_rec_sp = Digits("digit_sp_");
    /// <summary>
    /// StartNumbers passes this array with a NUMBER_KIND constant as the value, where the digit
    /// sprites go with the number itself.
    /// </summary>
    readonly Sprite?[] m_img_num_other = [Skin.Current["miss"], Skin.Current["critical"]];

    // The effects and numbers of the last conversion that a cue can still start.
    readonly List<(int Action, EffectViewCtrl Effect)> m_turn_view_eff_dic = [];
    /// <summary>
    /// Effect is the index of the effect record, Hit the blow the number belongs to.
    /// NumberView_Request removes what it has started, so the lowest Hit left for an effect is its
    /// next one.
    /// </summary>
    readonly List<(int Effect, int Hit, int Number)> m_turn_view_num_dic = [];

    /// <summary>
    /// A factor on durations: at 0.5 the HP gauge takes 0.25 seconds. It is read while converting,
    /// so jobs already queued keep their length.
    /// </summary>
    float Speed => scene.Speed.GetBtlSpeed();
    /// <summary>
    /// The inverse of the factor, since it scales playback and not time: 0.5 gives 2. Jobs read it
    /// when they start a motion, not when they are queued.
    /// </summary>
    float EnemyPlayScale => 1 / scene.Speed.GetBtlSpeed_Enemy();
    ViewQueue Queue => scene.Queue;
    BattleNumberCreator Numbers => scene.m_number_ctrl;

    static Sprite?[] Digits(string prefix) => [.. Enumerable.Range(0, 10).Select(digit => Skin.Current[prefix + digit])];

    /// <summary>
    /// Step calls this once all effect loads are done. The jobs capture what they need from the
    /// records, so the lists can be cleared at the end although nothing has played yet.
    /// </summary>
    void Convert()
    {
        // Added also counts finished jobs, so a higher value at the end proves that this
        // conversion has queued something.
        var before = Queue.Added;
        foreach (var label in _labels)
        {
            var (text, icon) = Words(label);
            _floatingLabels.Add(label.Fighter, text, icon, label.Delay);
        }
        foreach (var action in _actions)
            StartAction(action);
        // The effects are created now, but the jobs that start them lie behind the motions of the
        // actions. A cue in such a motion can start them earlier.
        StartEffects();
        ReactToHits();
        AwaitEffects();
        StartNumbers();
        foreach (var fighter in _hp)
            ShowHp(fighter);
        // With next false each SP gauge must finish before a later job starts, while the HP gauges
        // above run side by side.
        foreach (var fighter in _sp)
            ShowSp(fighter, fighter.m_sp_prev, next: false);
        // A fighter that was revived in this step but is dead again by now is skipped.
        foreach (var fighter in _risen)
            if (fighter.m_now_alive)
                Rise(fighter);
        foreach (var fighter in _elements)
            Queue.Do(scene.HudOf(fighter).Element_UpdateIcon);
        Fall();
        // One waiting job for each number. It keeps its own index, so a number that a cue later
        // removes from the list is still awaited.
        foreach (var (_, _, number) in m_turn_view_num_dic)
            Queue.Until(() => Numbers.CheckPlayEndAtIndex(number));
        foreach (var action in _actions)
            EndAction(action);
        if (Queue.Added > before)
            Queue.Wait(ConstNames.BTL_NEXT_CHARACTER_WAIT * Speed);
        TurnView_Reset();
    }

    /// <summary>
    /// Clears only the records. The lists of created effects and numbers stay, because cues arrive
    /// while the queue plays; StartEffects and StartNumbers empty them at the next conversion.
    /// </summary>
    void TurnView_Reset()
    {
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

    /// <summary>
    /// A player's action is a marked portrait, a sound and a pause. An enemy steps forward and, if
    /// it has a figure and a motion of 0 or more, plays that motion.
    /// </summary>
    void StartAction(ActionView action)
    {
        if (action.Fighter is PlayerData)
        {
            var member = scene.HudOf((PlayerData)action.Fighter);
            Queue.Do(member.Portrait.SelectStateOn);
            PlaySound(ConstantName.SE_BTL_PLAYER_ACTION);
            Queue.Wait(ConstNames.BTL_PLAYER_ACTION_WAIT * Speed);
            return;
        }
        var enemy = scene.HudOf((EnemyData)action.Fighter);
        Queue.Do(() => scene.EnemyUI_RequestOrder(enemy.Fighter.m_ctrl_index));
        MoveFigure(enemy, StepForward, next: false);
        PlaySound(ConstantName.SE_BTL_ENEMY_ACTION);
        if (action.Motion < 0 || enemy.Figure is not { } figure)
            return;
        // The entry is set before the motion starts, so that a cue of this motion finds the
        // effects whose ActionEntry is the index of this action.
        Queue.Do(() =>
        {
            figure.SetUserEntryID(EntryEffects, action.Entry);
            figure.SetAction(action.Motion, EnemyPlayScale, loop: false, afterRestore: true);
        });
        // Holds the jobs behind it, the regular start of the effects among them, while
        // EndWaitAtAction returns true for this motion.
        Queue.Until(() => !figure.EndWaitAtAction(action.Motion));
    }

    /// <summary>
    /// The step back lets later jobs run beside it, so several enemies return together.
    /// </summary>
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

    /// <summary>
    /// Moves the figure from where it stands when the job starts, not when it is queued, so the
    /// step back begins where the step forward ended. With (0, -50), a rate of 0.5 changes Y by
    /// -25.
    /// </summary>
    void MoveFigure(EnemyUIController enemy, Vector2 way, bool next)
    {
        if (enemy.Figure is not { } figure)
            return;
        var from = Vector3.Zero;
        Queue.Over(EnemyStepTime * Speed, rate => figure.GetEffectObject().Position = from + new Vector3(way * rate, 0), next,
            () => from = figure.GetEffectObject().Position);
    }

    void StartEffects()
    {
        m_turn_view_eff_dic.Clear();
        foreach (var effect in _effects)
        {
            // Order 0 passes null instead of the random source, so only a fighter's later effects
            // get it. An effect drawn once for the step takes the middle of the view as X but
            // keeps the height of the fighter it was recorded for.
            var at = scene.HudOf(effect.Fighter).GetEffectCreatePosition(effect.Order > 0 ? scene.Rules.Random : null);
            // An effect without a template gets no list entry. Its numbers then start from their
            // queued jobs, as no cue of it will come.
            if (Effect_Create(effect.Id, effect.Once ? at with { X = scene.View.Middle.X } : at, Speed * effect.Delay) is not { } shown)
                continue;
            shown.SetUserEntryID(EntryNumbers, effect.Entry);
            Queue.Do(shown.PlayWaiting);
            m_turn_view_eff_dic.Add((effect.ActionEntry, shown));
        }
    }

    /// <summary>Makes an effect of the table that waits for its start; null when it could not be loaded.</summary>
    public EffectViewCtrl? Effect_Create(int id, Vector3 at, float delay)
    {
        // LoadEffect_Prev must have added the key first, since the dictionary's indexer throws for
        // a missing one.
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

    /// <summary>
    /// The first pass starts the reactions side by side; the second waits, and only for enemies
    /// that are still alive.
    /// </summary>
    void ReactToHits()
    {
        foreach (var fighter in _hit)
            if (fighter is PlayerData member)
                ShakeMember(scene.HudOf(member));
            else if (scene.HudOf((EnemyData)fighter).Figure is { } figure)
            {
                // Read once while converting, so that the motion and its restoring agree: a dead
                // enemy plays the dead motion and is not restored after it.
                var stands = fighter.m_now_alive;
                var motion = stands ? ConstantName.ENEMY_MOTION_DAMAGE : ConstantName.ENEMY_MOTION_DEAD;
                Queue.Do(() => figure.SetAction(motion, EnemyPlayScale, loop: false, afterRestore: stands));
            }
        foreach (var fighter in _hit)
            if (fighter is EnemyData { m_now_alive: true } enemy && scene.HudOf(enemy).Figure is { } figure)
            {
                // The queue can set the motion and make this check in the same pass, so the first
                // answer is ignored and the check counts from the next frame.
                var firstStep = true;
                Queue.Until(() =>
                {
                    var ended = !firstStep && !figure.EndWaitAtAction(ConstantName.ENEMY_MOTION_DAMAGE);
                    firstStep = false;
                    return ended;
                });
            }
    }

    void ShakeMember(PlayerUIController member)
    {
        var settings = scene.m_self;
        // The last call has a rate of exactly 1 and sets the offset to zero, whatever value the
        // curve ends with.
        Queue.Over(settings.PlayerUIShakeTime * Speed, rate =>
            member.Portrait.ShakeCharaImg(rate < 1 ? settings.PlayerUIShakeLevel_1 * settings.PlayerUIShakeCurve[rate] : Vector2.Zero));
    }

    /// <summary>
    /// If the step holds an effect with EFF_PSV_ACTIVE_ID, one fixed pause replaces the wait for
    /// the single effects.
    /// </summary>
    void AwaitEffects()
    {
        if (_effects.Exists(static effect => effect.Id == ConstantName.EFF_PSV_ACTIVE_ID))
            Queue.Wait(ConstNames.BTL_PSV_WAIT * scene.Speed.GetBtlSpeed_Effect());
        else
            foreach (var (_, effect) in m_turn_view_eff_dic)
                Queue.Until(() => !effect.EndWaitAtAction(0));
    }

    /// <summary>
    /// The queued job starts a number at the latest; a cue of its effect may have done so before.
    /// </summary>
    void StartNumbers()
    {
        m_turn_view_num_dic.Clear();
        foreach (var number in _numbers)
        {
            var at = PlaceOf(number);
            // The mark is an entry of its own with the same effect and hit, so one cue starts
            // both: a critical 120 gives the mark, offset by 80, and the big digits.
            if (number.Critical)
                Start(m_img_num_other, NUMBER_KIND_CRITICAL, MOTION_KIND_CRITICAL, CriticalMarkOffset);
            // The order of the arms matters. A miss wins over a critical, and a critical over a
            // recovery, so a critical HP recovery shows the default digits in the big motion.
            var (sprites, value, motion) = number.Kind switch
            {
                NUMBER_VIEW_KIND_MISS => (m_img_num_other, NUMBER_KIND_MISS, MOTION_KIND_MISS),
                _ when number.Critical => (m_img_num_def, number.Value, MOTION_KIND_BIG),
                NUMBER_VIEW_KIND_HP_RECOVERY => (m_img_num_rec_hp, number.Value, MOTION_KIND_DEFAULT),
                NUMBER_VIEW_KIND_SP_RECOVERY => (m_img_num_rec_sp, number.Value, MOTION_KIND_SP),
                _ => (m_img_num_def, number.Value, MOTION_KIND_DEFAULT),
            };
            Start(sprites, value, motion, Vector2.Zero);

            void Start(Sprite?[] sprites, int value, int motion, Vector2 offset)
            {
                var index = Numbers.Create(sprites, value, motion, at, Speed * number.Delay, Speed, offset);
                Queue.Do(() => Numbers.PlayWaitingAnimation(index, waitCancel: false));
                m_turn_view_num_dic.Add((number.EffectEntry, number.Hit, index));
            }
        }
    }

    /// <summary>A fighter's first number stands in its middle, the others around it.</summary>
    Vector3 PlaceOf(NumberView number)
    {
        var (hud, random) = (scene.HudOf(number.Fighter), number.Order > 0 ? scene.Rules.Random : null);
        return number.Kind == NUMBER_VIEW_KIND_SP_RECOVERY && hud is PlayerUIController member
            ? member.Sp_GetNumberCreatePosition(random)
            : hud.GetEffectCreatePosition(random, number.Critical ? CriticalScatter : 1,
                numCreate: hud is PlayerUIController || scene.m_enemy_uis.Length == BattleRules.ENEMY_LENGTH);
    }

    /// <summary>Queues the move of a fighter's HP gauge; both ends are read when the job starts.</summary>
    public void ShowHp(BaseData fighter, bool next = true)
    {
        var hud = scene.HudOf(fighter);
        var (from, to) = (0, 0);
        // From 80 to 50, a rate of 0.5 shows 50 + 15 = 65, and a rate of 1 exactly 50.
        Queue.Over(HpGaugeTime * Speed, rate => hud.Hp_SetNowValue(to + (int)((1 - rate) * (from - to)), from, to), next,
            () => (from, to) = (hud.Hp.Hp_GetNowValue(), fighter.m_hp));
    }

    void ShowSp(BaseData fighter, int from, bool next)
    {
        // Unlike in ShowHp, the target is read when the job is queued. The curve is asked for the
        // share that is left: from 20 to 60, a curve value of 0.5 gives -20 + 60 = 40. The clamp
        // catches curves that overshoot, and the last call sets the target itself. For an enemy
        // nothing is queued.
        var (to, curve) = (fighter.m_sp, scene.m_self.m_sp_gaugeProcCurve);
        if (fighter is PlayerData member)
            Queue.Over(scene.m_self.m_sp_gaugeProcTime * Speed, rate => scene.HudOf(member).Sp_SetUI(
                rate < 1 ? Math.Clamp((int)(curve[1 - rate] * (from - to)) + to, 0, member.m_sp_max) : to), next);
    }

    void Rise(BaseData fighter)
    {
        if (fighter is PlayerData member)
        {
            Queue.Do(scene.HudOf(member).Portrait.DarkOff);
            return;
        }
        var enemy = scene.HudOf((EnemyData)fighter);
        // Takes away the colour that Fall has put on and returns to the looping idle motion before
        // the enemy fades in.
        Queue.Do(() =>
        {
            enemy.Figure?.ColorOff();
            enemy.Figure?.SetAction(IdleMotion, EnemyPlayScale, loop: true, afterRestore: false);
        });
        scene.FadeEnemy(enemy, 1, EnemyFadeTime * Speed);
    }

    /// <summary>The fighters that fall in one step fade together.</summary>
    void Fall()
    {
        // The last fallen entry of the list, player or enemy. If enemies A and B fall, A's fade
        // gets next true and B's next false, so both run together and later jobs wait for B.
        var last = _hit.FindLast(static fighter => !fighter.m_now_alive);
        foreach (var fighter in _hit)
            if (fighter is { m_now_alive: false } and PlayerData member)
                Queue.Do(scene.HudOf(member).Portrait.DarkOn);
            else if (fighter is { m_now_alive: false } and EnemyData fallen)
            {
                var enemy = scene.HudOf(fallen);
                Queue.Do(() => enemy.Figure?.ColorOn(FallenColor));
                PlaySound(ConstantName.SE_ENEMY_DEAD);
                scene.FadeEnemy(enemy, 0, EnemyFadeTime * Speed, next: fighter != last);
            }
    }

    void PlaySound(int sound) => Queue.Do(() => AudioManager.Instance.SE_Play(sound));

    /// <summary>An effect has reached one of its cues.</summary>
    public void Tell(EffectViewCtrl effect, KeyframeData.Cue cue)
    {
        var (value, pinch) = (SpriteEffectManager.Value(cue), scene.View.m_pinch_ctrl);
        // The damage and effect cues also depend on the kind of entry the sender carries, because
        // its id is an index into effects for one and into actions for the other. A cue that fits
        // no case does nothing.
        switch (cue.Number)
        {
            case SpriteEffectManager.USER_DATA_DAMAGE when effect.m_user_entry_kind == EntryNumbers:
                NumberView_Request(effect.m_user_entry_id);
                break;
            case SpriteEffectManager.USER_DATA_SHAKE:
                pinch.Shake_Proc(value);
                break;
            case SpriteEffectManager.USER_DATA_ZOOM_ON:
                // Only a point with exactly two coordinates counts; otherwise the effect's own
                // origin is taken.
                var point = cue.Point is [var x, var y] ? new Vector2(x, y) : default;
                // The value packs two arguments in decimal: 23 gives 2 and 3. The matrix takes the
                // point from the effect's space to the world.
                pinch.Pinch_RequestProc(value / 10, value % 10, Vector2.Transform(point, effect.GetEffectObject().WorldPlace.Matrix));
                break;
            case SpriteEffectManager.USER_DATA_ZOOM_OFF:
                pinch.Pinch_RequestProc(-1, RectPinch.PINCH_TARGET_KIND_OFF, Vector2.Zero);
                break;
            case SpriteEffectManager.USER_DATA_EFFECT when effect.m_user_entry_kind == EntryEffects:
                EffectView_EnemyMotionPlay(effect.m_user_entry_id);
                break;
        }
    }

    /// <summary>An enemy's motion has landed its blow: the effects of that attack start now.</summary>
    void EffectView_EnemyMotionPlay(int entry)
    {
        // An effect recorded with the action entry -1 never matches, as entries start at 0. The
        // list stays as it is, so the queued job calls PlayWaiting on the same effect again.
        foreach (var (action, effect) in m_turn_view_eff_dic)
            if (action == entry)
                effect.PlayWaiting();
    }

    /// <summary>An effect has landed a blow: the numbers of its next hit come now.</summary>
    void NumberView_Request(int entry)
    {
        // With hits 0, 0 and 1, the first cue starts both numbers of hit 0 and the second that of
        // hit 1. A third finds no entry, next stays int.MaxValue and nothing happens.
        var next = int.MaxValue;
        foreach (var (effect, hit, _) in m_turn_view_num_dic)
            if (effect == entry)
                next = Math.Min(next, hit);
        foreach (var (effect, hit, number) in m_turn_view_num_dic)
            if (effect == entry && hit == next)
            {
                Numbers.PlayWaitingAnimation(number, waitCancel: true);
                // Only the critical mark has this motion, so its digits do not ask for a second
                // shake.
                if (Numbers.GetMotionIndex(number) == MOTION_KIND_CRITICAL)
                    scene.View.m_pinch_ctrl.Shake_Proc(0);
            }
        // Removed after the loop, since a list must not change while it is enumerated. Without
        // this the next cue would start the same hit again.
        m_turn_view_num_dic.RemoveAll(number => number.Effect == entry && number.Hit == next);
    }
}
