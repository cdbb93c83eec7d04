using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Battle.BattleState;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// The buttons in the upper right corner. Speed and auto can be changed while the battle runs. Left of them, during the commands, a fan
/// holds the situation screen and the escape; their keys work while it is folded.
/// </summary>
public sealed class BattleOptions
{
    const float Size = BattleLayout.TopHeight, Pitch = Size + 12;

    /// <summary>Places in the row, counted from the corner.</summary>
    const int AutoPlace = 0, SpeedPlace = 1, FanPlace = 2, SituationPlace = 3, EscapePlace = 4;

    readonly BattleScene _scene;
    readonly CanvasGroup m_cmd_opt_group, _fanGroup;
    readonly ButtonController m_cmd_speed_btn, m_cmd_auto_btn;
    readonly Button m_cmd_situation_btn, m_cmd_esc_btn;
    readonly Image _speedSign, _autoSign;

    public BattleOptions(BattleScene scene)
    {
        _scene = scene;
        var space = scene.View.Hud.Box("option_space").Fill();
        m_cmd_opt_group = space.Object.Add(new CanvasGroup { Alpha = 0 });
        m_cmd_auto_btn = Place(space, "auto", AutoPlace).Button(eButtonUniqueType.Battle_Option_Auto, sound: -1);
        _autoSign = SignOn(m_cmd_auto_btn.Object.Rect, "auto_0");
        m_cmd_speed_btn = Place(space, "speed", SpeedPlace).Button(eButtonUniqueType.Battle_Option_Speed, ConstantName.SE_CURSOR_MOVE);
        _speedSign = SignOn(m_cmd_speed_btn.Object.Rect, "speed_0");

        var fan = space.Box("fan").Fill();
        _fanGroup = fan.Object.Add<CanvasGroup>();
        var guide = fan.Box("guide").Sized(2 * Pitch - 20, Size).Pin(1, 1)
            .At(-Kit.Gap - SituationPlace * Pitch - 8, -BattleLayout.TopMargin);
        guide.DarkWindow().Box("text").Fill()
            .Text($"{GetLocaleText(BATTLE_COMMAND_VIEW_ID)}\n{GetLocaleText(BATTLE_ESCAPE_OK_BUTTON_ID)}", Kit.TextTiny, Kit.Paper);
        // The first of the fan stays under the fan's own button, where a second tap finds it.
        var fold = FanButton(fan, "fan", eButtonUniqueType.Battle_Option_Parent, ConstantName.SE_CANCEL);
        m_cmd_situation_btn = FanButton(fan, "situation", eButtonUniqueType.Battle_Situation, ConstantName.SE_CURSOR_CONFIRM);
        m_cmd_esc_btn = FanButton(fan, "escape", eButtonUniqueType.Battle_Option_Escape, ConstantName.SE_CURSOR_CONFIRM);
        var (center, corner) = (Place(fan, "center", FanPlace), Place(fan, "corner", FanPlace));
        corner.AnchoredPosition += new Vector2(-20, 0);
        Fan = Face(Place(fan, "options", FanPlace), "fan").Object.Add(new ButtonBtlOptAnimation
        {
            ActionType = eButtonActionType.Unique, UniqueType = eButtonUniqueType.Battle_Option_Parent,
            SeName = ConstantName.SE_CURSOR_CONFIRM,
            Speed = scene.Speed, CenterGuide = center, CornerGuide = corner, EdgeGuide = Place(fan, "edge", EscapePlace),
            Buttons = [fold, m_cmd_situation_btn, m_cmd_esc_btn], ObstacleGuideWindow = guide,
        });
        foreach (var button in Fan.Buttons)
            button.Clicked += Fan.RequestButtonProcHide;
        // It names what the fan holds, so a tap on it opens the fan, too.
        guide.Object.Add<Button>().Clicked += () => UIManager.RequestBtnClick(Fan.Object);
        AutoLabel = new AutoLabel(scene.View.Hud);
        AutoTarget = new AutoTarget(scene);
    }

    public ButtonBtlOptAnimation Fan { get; }
    public AutoLabel AutoLabel { get; }
    public AutoTarget AutoTarget { get; }

    /// <summary>No press counts before the first commands.</summary>
    public bool m_cmd_other_btn_skip { get; set; } = true;

    public bool Interactable { set => (m_cmd_opt_group.Interactable, m_cmd_opt_group.Light) = (value, value ? 1 : 0.5f); }

    AutoBattle Auto => _scene.Rules.Auto;

    /// <summary>The fighters act, or are about to go on doing so.</summary>
    bool Resolving => IsAction(_scene.State) || IsAction(_scene.m_turn_prev_state)
        || _scene.Rules.Passives.m_psv_next_turn is var next && (next == TURN_COMMAND_INIT || IsAction(next));

    /// <summary>Where the situation button stands in the open fan.</summary>
    public static UiRect SituationBox(UiRect screen) => Place(screen, "situation", SituationPlace);

    public static Image SignOn(UiRect button, string piece) => button.Box("sign").At(0, 4).SignImage(piece);

    public UiRect CMD_GetSituationBtn() => m_cmd_situation_btn.Object.Rect;

    public void ClickSituation() => ClickInFan(m_cmd_situation_btn);
    public void ClickEscape() => ClickInFan(m_cmd_esc_btn);

    public void CMD_SetOptionAlpha(float alpha) => m_cmd_opt_group.Alpha = alpha;

    /// <summary>The fan with escape and situation, which are there during the commands only.</summary>
    public void SetCommandOptionsAlpha(float alpha)
    {
        (_fanGroup.Alpha, _fanGroup.Interactable, _fanGroup.TakesHits) = (alpha, alpha > 0.01f, alpha > 0.01f);
        Fan.RequestButtonProcHide();
    }

    public void CMD_SetOptionDark(bool dark)
    {
        Interactable = !dark;
        Fan.RequestButtonProcHide();
    }

    /// <summary>Shows the speed on its button and lets the enemies move by it.</summary>
    public void CMD_SetSpeedSprite()
    {
        _speedSign.Sprite = Skin.Current[$"speed_{_scene.Speed.m_btl_speed}"];
        foreach (var enemy in _scene.m_enemy_uis)
            enemy.Figure?.SetPlaySpeed(1 / _scene.Speed.GetBtlSpeed_Enemy());
    }

    /// <summary>Off, on, normal attacks only, off again.</summary>
    public void CMD_PushAuto(bool audioSkip)
    {
        Auto.m_auto_mode = Auto.m_auto_mode == AutoMode.AUTO_ON_NORMAL_ONLY ? AutoMode.AUTO_OFF : Auto.m_auto_mode + 1;
        _autoSign.Sprite = Skin.Current[$"auto_{(int)Auto.m_auto_mode}"];
        if (!audioSkip)
            AudioManager.Instance.SE_Play(Auto.m_auto_mode != AutoMode.AUTO_OFF ? ConstantName.SE_AUTO_ON : ConstantName.SE_AUTO_OFF);
        if (Auto.m_auto_mode != AutoMode.AUTO_OFF)
            return;
        AutoTarget.Clear();
        AutoTarget.Cmd_SetAllEnemyBtnActive(false);
    }

    /// <summary>One frame. The scene calls it with true; the command state calls it itself, unless a window is open.</summary>
    public void ButtonOptionCommandProc_2(bool updateReq)
    {
        AutoTarget.ShowMarks();
        if (m_cmd_other_btn_skip || Rests(_scene.State) || updateReq && _scene.State == TURN_COMMAND)
            return;
        if (Auto.m_auto_mode != AutoMode.AUTO_OFF)
            _scene.RefuseBackKey();
        if (PUSH_L2_ONE())
            UIManager.RequestBtnClick(m_cmd_auto_btn.Object);
        if (PUSH_L1_ONE())
            UIManager.RequestBtnClick(m_cmd_speed_btn.Object);
        var aims = Resolving && Auto.m_auto_mode != AutoMode.AUTO_OFF;
        if (aims)
            AutoTarget.KeyProc();

        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, true))
        {
            case eButtonUniqueType.Battle_Option_Speed:
                _scene.Speed.Toggle();
                CMD_SetSpeedSprite();
                break;
            case eButtonUniqueType.Battle_Option_Auto:
                PressAuto();
                break;
            case >= eButtonUniqueType.Battle_Enemy_0 and <= eButtonUniqueType.Battle_Enemy_9 and var pressed:
                if (aims)
                    AutoTarget.Toggle(pressed - eButtonUniqueType.Battle_Enemy_0);
                break;
            default:
                return;
        }
        UIManager.Instance.ResetButtonData();
    }

    void PressAuto()
    {
        CMD_PushAuto(audioSkip: false);
        AutoLabel.Show(Auto.m_auto_mode);
        if (!Resolving || Auto.m_auto_mode == AutoMode.AUTO_OFF)
            return;
        AutoTarget.Clear();
        AutoTarget.Cmd_SetAllEnemyBtnActive();
    }

    bool Rests(BattleState state) => state == TURN_VIEW && _scene.m_turn_prev_state == TURN_LOSE
        || state is TURN_TARGET_SELECT or TURN_LOSE or TURN_WIN or TURN_BATTLE_END or TURN_BATTLE_END_AFTER or TURN_RESULT or TURN_GAMEOVER
            or TURN_ROGUE;

    static bool IsAction(BattleState state) => state is TURN_CALC_ORDER or >= TURN_CALC_PROC_PREV and <= TURN_CALC_PROC_AFTER;

    /// <summary>A folded button takes no tap, but its key reaches it.</summary>
    static void ClickInFan(Button button)
    {
        var folded = !button.Interactable;
        button.Interactable = true;
        UIManager.RequestBtnClick(button.Object);
        button.Interactable &= !folded;
    }

    static UiRect Place(UiRect screen, string name, int place)
    {
        var box = screen.Box(name).Sized(Size, Size);
        box.AnchorMin = box.AnchorMax = new(1, 1);
        return box.At(-Kit.Gap - Size / 2 - place * Pitch, -BattleLayout.TopMargin - Size / 2);
    }

    static Button Face(UiRect box, string sign)
    {
        SignOn(box.Frame("button"), sign);
        return box.Object.Add(new Button { DisabledColor = Color.White });
    }

    static Button FanButton(UiRect fan, string sign, eButtonUniqueType id, int sound)
    {
        var button = Face(Place(fan, sign, FanPlace), sign);
        button.Object.Add(new ButtonController { ActionType = eButtonActionType.Unique, UniqueType = id, SeName = sound });
        return button;
    }
}
