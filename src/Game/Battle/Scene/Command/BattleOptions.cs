using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// The buttons in the upper corner: speed and auto, which can be changed while the battle runs, a closer look, and escape. Under auto the player can
/// point out an enemy whom everybody shall attack.
/// </summary>
public sealed class BattleOptions
{
    const float Size = 100, Pitch = 116;
    const float AUTO_LABEL_TIME_FAD = 0.13f, AUTO_LABEL_TIME_WAIT = 2, AUTO_LABEL_ADD_W = 200;

    readonly BattleScene _scene;
    readonly CanvasGroup m_cmd_opt_group;
    readonly ButtonDownAnimation m_cmd_speed_btn, m_cmd_auto_btn, m_cmd_situation_btn, m_cmd_esc_btn;
    readonly Image _speedSign, _autoSign;
    readonly ButtonDarkState[] _lights;
    readonly UiRect m_auto_label;
    readonly Label m_auto_label_text;
    readonly CanvasGroup _labelGroup;
    double _labelShown = double.NegativeInfinity;
    bool _backTold;

    public BattleOptions(BattleScene scene)
    {
        _scene = scene;
        var screen = scene.View.Hud;
        var space = screen.Box("option_space").Sized(Pitch * 4, Size);
        space.Pin(1, 1).At(-24, -16);
        m_cmd_opt_group = space.Object.Add(new CanvasGroup { Alpha = 0 });
        (m_cmd_speed_btn, _speedSign) = Add(0, eButtonUniqueType.Battle_Option_Speed, "speed_0", ConstantName.SE_CURSOR_MOVE);
        (m_cmd_auto_btn, _autoSign) = Add(1, eButtonUniqueType.Battle_Option_Auto, "auto_0", -1);
        (m_cmd_situation_btn, _) = Add(2, eButtonUniqueType.Battle_Situation, "situation", ConstantName.SE_CURSOR_CONFIRM);
        (m_cmd_esc_btn, _) = Add(3, eButtonUniqueType.Battle_Option_Escape, "escape", ConstantName.SE_CURSOR_CONFIRM);
        _lights = [.. new[] { m_cmd_speed_btn, m_cmd_auto_btn, m_cmd_situation_btn, m_cmd_esc_btn }.Select(button => button.Object.Add<ButtonDarkState>())];

        m_auto_label = screen.Box("auto_label").Sized(400, 76);
        m_auto_label.Pin(0.5f, 1).At(0, -150);
        m_auto_label.DarkWindow();
        _labelGroup = m_auto_label.Object.Add<CanvasGroup>();
        m_auto_label_text = m_auto_label.Box("text").Fill().Text("", color: Kit.Paper);
        m_auto_label.Object.Active = false;
        ShowSigns();

        (ButtonDownAnimation, Image) Add(int place, eButtonUniqueType id, string sign, int sound)
        {
            var box = space.Box(sign).Sized(Size, Size);
            box.Pin(0, 0.5f).At(place * Pitch, 0);
            var button = box.Button(id, sound);
            return (button, box.Box("sign").At(0, 5).Sign(sign).Object.Get<Image>()!);
        }
    }

    public SceneObject EscapeButton => m_cmd_esc_btn.Object;

    public float Alpha { set => m_cmd_opt_group.Alpha = value; }

    public SceneObject SituationButton => m_cmd_situation_btn.Object;

    /// <summary>There is a time to look around or to run away: while commands are given.</summary>
    public bool Commanding { set => m_cmd_situation_btn.Object.Active = m_cmd_esc_btn.Object.Active = value; }

    public bool Dark
    {
        set
        {
            foreach (var light in _lights)
                light.RequestChangeState(value ? ButtonDarkState.STATE_DARK : ButtonDarkState.STATE_DEFAULT, false);
        }
    }

    AutoBattle Auto => _scene.Rules.Auto;

    /// <summary>The fighters act now; whom the party aims at can be said.</summary>
    bool Resolving => _scene.Commands.RoundRuns;

    /// <summary>One frame. The command phase asks for it itself, after its windows; in all other states the scene does.</summary>
    public void Step(bool commanding)
    {
        AutoLabel_Proc();
        if (_scene.m_cmd_first_proc || commanding != (_scene.State == BattleState.TURN_COMMAND) || IsBusy(_scene.State))
            return;
        ToldBackKey();
        if (GamePadManager.Instance.Keys.WentDown(Key.L2))
            UIManager.RequestBtnClick(m_cmd_auto_btn.Object);
        if (PUSH_L1_ONE())
            UIManager.RequestBtnClick(m_cmd_speed_btn.Object);
        if (Resolving && Auto.m_auto_mode != AutoMode.Off && (PUSH_LEFT_ONE() || PUSH_RIGHT_ONE()))
            AimBeside(PUSH_RIGHT_ONE() ? 1 : -1);

        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, true))
        {
            case eButtonUniqueType.Battle_Option_Speed:
                _scene.Speed.Toggle();
                foreach (var enemy in _scene.m_enemy_uis)
                    enemy.Figure?.SetPlaySpeed(_scene.Speed.EnemyPlaySpeed);
                break;
            case eButtonUniqueType.Battle_Option_Auto:
                CMD_PushAuto(audio_skip: false);
                break;
            case >= eButtonUniqueType.Battle_Enemy_0 and <= eButtonUniqueType.Battle_Enemy_9 and var pressed:
                var slot = pressed - eButtonUniqueType.Battle_Enemy_0;
                if (Resolving && Auto.m_auto_mode != AutoMode.Off && _scene.Rules.m_enemy_datas[slot].m_now_alive)
                    AimAt(slot == Auto.m_cmd_auto_target_enemy_index ? -1 : slot);
                break;
            default:
                return;
        }
        ShowSigns();
        UIManager.Instance.ResetButtonData();
    }

    /// <summary>Off, on, normal attacks only, off again.</summary>
    public void CMD_PushAuto(bool audio_skip)
    {
        Auto.m_auto_mode = Auto.m_auto_mode == AutoMode.NormalOnly ? AutoMode.Off : Auto.m_auto_mode + 1;
        var on = Auto.m_auto_mode != AutoMode.Off;
        if (!audio_skip)
            AudioManager.Instance.SE_Play(on ? ConstantName.SE_AUTO_ON : ConstantName.SE_AUTO_OFF);
        ShowSigns();
        Aim(-1);
        if (Resolving)
            foreach (var enemy in _scene.m_enemy_uis)
                enemy.SetBtnEnable(on);

        var text = GetLocaleText(Auto.m_auto_mode switch
        {
            AutoMode.On => BTL_AUTO_LABEL_ON_ID,
            AutoMode.NormalOnly => BTL_AUTO_LABEL_ON_NORMAL_ID,
            _ => BTL_AUTO_LABEL_OFF_ID,
        });
        m_auto_label_text.Text = text;
        m_auto_label.Size = m_auto_label.Size with { X = m_auto_label_text.Measure(text).X + AUTO_LABEL_ADD_W };
        m_auto_label.Object.Active = true;
        _labelShown = Engine.Current.Time.Now;
    }

    /// <summary>Under auto, enemies can be pointed out as long as the round runs.</summary>
    public void Cmd_SetAllEnemyBtnActive()
    {
        foreach (var enemy in _scene.m_enemy_uis)
            enemy.SetBtnEnable(enemy.Fighter.m_now_alive);
    }

    static bool IsBusy(BattleState state) => state is BattleState.TURN_TARGET_SELECT or BattleState.TURN_LOSE or BattleState.TURN_WIN
        or BattleState.TURN_BATTLE_END or BattleState.TURN_BATTLE_END_AFTER or BattleState.TURN_RESULT or BattleState.TURN_GAMEOVER;

    void AimAt(int slot)
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
        Aim(slot);
    }

    void AimBeside(int way)
    {
        var enemies = _scene.Rules.m_enemy_datas;
        var from = Auto.m_cmd_auto_target_enemy_index;
        for (var steps = 1; steps <= enemies.Length; steps++)
        {
            var slot = ((from < 0 && way < 0 ? 0 : from) + way * steps + enemies.Length * 2) % enemies.Length;
            if (!enemies[slot].m_now_alive)
                continue;
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            Aim(slot);
            return;
        }
    }

    void Aim(int slot)
    {
        Auto.m_cmd_auto_target_enemy_index = slot;
        foreach (var enemy in _scene.m_enemy_uis)
            enemy.AutoTarget = enemy.Fighter.m_ctrl_index == slot;
    }

    /// <summary>Under auto there is nothing to go back to; the key says so once.</summary>
    void ToldBackKey()
    {
        var held = GetNowKey_Android_Back();
        if (held && !_backTold && Auto.m_auto_mode != AutoMode.Off)
            Toast.Show(GetLocaleText(UTIL_ANDROID_NON_BACKKEY_ID));
        _backTold = held;
    }

    void ShowSigns()
    {
        _speedSign.Sprite = Skin.Current[$"speed_{_scene.Speed.m_btl_speed}"];
        _autoSign.Sprite = Skin.Current[$"auto_{(int)Auto.m_auto_mode}"];
    }

    void AutoLabel_Proc()
    {
        if (!m_auto_label.Object.Active)
            return;
        var passed = (float)(Engine.Current.Time.Now - _labelShown);
        const float Hides = AUTO_LABEL_TIME_FAD + AUTO_LABEL_TIME_WAIT;
        _labelGroup.Alpha = Math.Clamp(passed < Hides ? passed / AUTO_LABEL_TIME_FAD : 1 - (passed - Hides) / AUTO_LABEL_TIME_FAD, 0, 1);
        m_auto_label.Object.Active = passed < Hides + AUTO_LABEL_TIME_FAD;
    }
}
