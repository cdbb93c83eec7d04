using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>
/// The buttons and the small map over the field. They fade out for talks, dialogs and battles, and fade in again afterwards.
/// </summary>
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

    /// <summary>The shop or the job dialog is open, and requests to show the buttons are refused.</summary>
    public bool m_ui_show_cancel { get; private set; }

    /// <param name="inputActiveSkip">Nothing happens while a script has taken the controls from the player.</param>
    public void UI_HideProc(bool fadeSkip, bool inputActiveSkip)
    {
        if (MayChange(inputActiveSkip))
            Want(false, fadeSkip);
    }

    public void UI_ShowProc(bool fadeSkip, bool inputActiveSkip)
    {
        if (m_ui_show_cancel || !MayChange(inputActiveSkip))
            return;
        UI_SetActive(true);
        Want(true, fadeSkip);
    }

    /// <summary>The switch of the shop and the job dialog: false hides the buttons, and keeps them hidden until true.</summary>
    public void SetShownByDialog(bool shown)
    {
        m_ui_show_cancel = !shown;
        if (shown)
            UI_ShowProc(fadeSkip: false, inputActiveSkip: false);
        else
            UI_HideProc(fadeSkip: false, inputActiveSkip: false);
    }

    /// <summary>Takes the buttons away or brings them back at once, for scenes of the story.</summary>
    public void MapUISetActive(bool active)
    {
        UI_SetActive(active);
        Want(active && !m_ui_show_cancel, fadeSkip: true);
    }

    /// <summary>Switches the whole canvas off or on, whatever its alpha.</summary>
    public void UI_SetActive(bool active) => m_map_ui_group.Object.Active = active;

    /// <summary>The menu may have changed the settings of the small map and of the check button.</summary>
    public void ApplySettings()
    {
        _check.Get<CanvasGroup>()!.Alpha = CheckAlpha;
        Map.Minimap_CheckSystemSettingChanged();
    }

    /// <summary>The keys that stand for the buttons.</summary>
    public void KeyProc()
    {
        if (GamePadController.PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(_check);
        if (GamePadController.PUSH_TRIANGLE_ONE())
            UIManager.RequestBtnClick(_menu);
        if (GamePadController.PUSH_L1_ONE())
            UIManager.RequestBtnClick(Map.Button);
    }

    void IFieldUi.UI_HideProc() => UI_HideProc(fadeSkip: false, inputActiveSkip: true);
    void IFieldUi.UI_ShowProc() => UI_ShowProc(fadeSkip: false, inputActiveSkip: true);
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

            var menu = panel.Box("menu_btn").Pin(0, 1).At(24, -24).Sized(200, 84).Frame("button");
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

    /// <summary>The buttons hide while a balloon is up: they cannot be pressed then, and could cover it.</summary>
    bool IsWanted => _wanted && !EventManager.Instance.BalloonIsUp();

    static bool MayChange(bool inputActiveSkip) =>
        EventManager.Instance is { m_chara_event_now_proc: false } events && (!inputActiveSkip || events.m_chara_inputEnable);

    void Want(bool shown, bool fadeSkip)
    {
        _wanted = shown;
        m_map_ui_group.Interactable = m_map_ui_group.TakesHits = false;
        SetAlpha(fadeSkip ? shown ? 1 : 0 : m_map_ui_group.Alpha);
    }

    /// <summary>The buttons take presses only when they have faded in fully.</summary>
    void SetAlpha(float alpha)
    {
        m_map_ui_group.Alpha = alpha;
        m_map_ui_group.Interactable = m_map_ui_group.TakesHits = IsWanted && alpha == 1;
    }
}
