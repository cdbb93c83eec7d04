namespace Fernway.Field;

/// <summary>The buttons over the field. They go when something else wants the player's eyes, and come back after it.</summary>
public sealed class MapUi : Component, IFieldUi
{
    const float UI_HIDE_TIME = 0.15f, UI_SHOW_TIME = 0.25f;
    const float ButtonSize = 108;

    CanvasGroup m_map_ui_group = null!;
    SceneObject _check = null!, _menu = null!;
    bool _wanted = true;

    internal MiniMap Map { get; private set; } = null!;

    /// <summary>For buttons that come and go with the others.</summary>
    internal UiRect Panel => m_map_ui_group.Object.Rect;

    /// <summary>Not switched off as a whole; they may be transparent.</summary>
    public bool IsActive => m_map_ui_group.Object.ActiveInTree;

    /// <summary>Fades them out.</summary>
    /// <param name="_input_active_skip">Leaves that to the script that has taken the controls from the player.</param>
    public void UI_HideProc(bool _fade_skip, bool _input_active_skip)
    {
        if (MayChange(_input_active_skip))
            Want(false, _fade_skip);
    }

    public void UI_ShowProc(bool _fade_skip, bool _input_active_skip)
    {
        if (MayChange(_input_active_skip))
            Want(true, _fade_skip);
    }

    /// <summary>Takes them away or brings them back at once, for scenes of the story.</summary>
    public void MapUISetActive(bool _active)
    {
        m_map_ui_group.Object.Active = _active;
        _check.Get<CanvasGroup>()!.Alpha = CheckAlpha;
        Want(_active, fadeSkip: true);
    }

    /// <summary>The keys that stand for the buttons.</summary>
    public void KeyProc()
    {
        if (GamePadController.PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(_check);
        if (GamePadController.PUSH_L1_ONE())
            UIManager.RequestBtnClick(Map.Button);
        if (GamePadController.PUSH_TRIANGLE_ONE())
            UIManager.RequestBtnClick(_menu);
    }

    void IFieldUi.UI_HideProc() => UI_HideProc(_fade_skip: false, _input_active_skip: true);
    void IFieldUi.UI_ShowProc() => UI_ShowProc(_fade_skip: false, _input_active_skip: true);
    void IFieldUi.Player_Stop() => CharacterManager.Instance.Player_Stop();

    protected override void Created()
    {
        Engine.Current.Set<IFieldUi>(this);
        var screen = Kit.Screen(Object, "CanvasMapUI", order: 1, panel =>
        {
            var check = panel.Box("check_button").Pin(1, 0).At(-60, 60).Sized(ButtonSize, ButtonSize).Frame("button");
            check.Box("sign").At(0, 5).Sign("mark_talk");
            check.Object.Add<Button>();
            check.Object.Add(new ButtonController { ActionType = eButtonActionType.Unique, UniqueType = eButtonUniqueType.Map_FrontCheck });
            check.Object.Add(new CanvasGroup { Alpha = CheckAlpha });
            _check = check.Object;
            Map = new MiniMap(panel);

            var menu = panel.Box("menu_button").Pin(0, 1).At(24, -24).Sized(200, 84).Frame("button");
            menu.Object.Add<Button>();
            menu.Object.Add(new ButtonController
            {
                ActionType = eButtonActionType.Unique, UniqueType = eButtonUniqueType.Map_GotoMenu, SeName = ConstantName.SE_CURSOR_CONFIRM,
            }).Caption(LocaleTextNames.MAP_BTN_MENU_ID, Kit.TextSmall);
            _menu = menu.Object;
        });
        m_map_ui_group = screen.Object.Get<CanvasGroup>()!;
    }

    protected override void Destroyed()
    {
        if (IFieldUi.Current == this)
            Engine.Current.Set<IFieldUi>(null);
    }

    protected override void Step()
    {
        var goal = IsWanted ? 1f : 0;
        if (m_map_ui_group.Alpha == goal)
            return;
        var step = Engine.Current.Time.Delta / (IsWanted ? UI_SHOW_TIME : -UI_HIDE_TIME);
        SetAlpha(Math.Clamp(m_map_ui_group.Alpha + step, 0, 1));
    }

    static float CheckAlpha => SaveDataManager.Instance.Sys_GetPadAlpha() / 100f;

    /// <summary>Never beside a balloon: nobody presses them while he reads, and they would hide what is said in the corners.</summary>
    bool IsWanted => _wanted && !EventManager.Instance.BalloonIsUp();

    static bool MayChange(bool inputActiveSkip) =>
        EventManager.Instance is { m_chara_event_now_proc: false } events && (!inputActiveSkip || events.m_chara_inputEnable);

    void Want(bool shown, bool fadeSkip)
    {
        _wanted = shown;
        m_map_ui_group.Interactable = m_map_ui_group.TakesHits = false;
        SetAlpha(fadeSkip ? shown ? 1 : 0 : m_map_ui_group.Alpha);
    }

    /// <summary>They can be pressed once they are all there.</summary>
    void SetAlpha(float alpha)
    {
        m_map_ui_group.Alpha = alpha;
        m_map_ui_group.Interactable = m_map_ui_group.TakesHits = IsWanted && alpha == 1;
    }
}
