using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>
/// The buttons and the small map over the field. They are seen whenever nothing hides them, and fade between the two.
/// </summary>
public sealed class MapUi : Component, IFieldUi
{
    const float UI_HIDE_TIME = 0.15f, UI_SHOW_TIME = 0.25f;
    const float ButtonSize = 108;

    CanvasGroup m_map_ui_group = null!;
    SceneObject _check = null!, _menu = null!;

    internal MiniMap Map { get; private set; } = null!;

    /// <summary>For buttons that come and go with the others.</summary>
    internal UiRect Panel => m_map_ui_group.Object.Rect;

    /// <summary>Switches the whole canvas off or on, whatever its alpha.</summary>
    public void UI_SetActive(bool active) => m_map_ui_group.Object.Active = active;

    /// <summary>Something hides them, or no longer does, and it shall be seen at once.</summary>
    public void SkipFade() => SetAlpha(IsWanted ? 1 : 0);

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

    void IFieldUi.Player_Stop() => CharacterManager.Instance.Player_Stop();

    protected override void Created()
    {
        Engine.Current.Set<IFieldUi>(this);
        var screen = Kit.Screen(Object, "CanvasMapUI", FrontOrder.Buttons, panel =>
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
        var wanted = IsWanted;
        if (m_map_ui_group.Alpha == (wanted ? 1 : 0))
            return;
        var step = Engine.Current.Time.Delta / (wanted ? UI_SHOW_TIME : -UI_HIDE_TIME);
        SetAlpha(Math.Clamp(m_map_ui_group.Alpha + step, 0, 1));
    }

    static float CheckAlpha => SaveDataManager.Instance.Sys_GetPadAlpha() / 100f;

    bool IsWanted => !Get<MapScene>()!.HidesButtons;

    /// <summary>The buttons take presses only when they have faded in fully.</summary>
    void SetAlpha(float alpha)
    {
        m_map_ui_group.Alpha = alpha;
        m_map_ui_group.Interactable = m_map_ui_group.TakesHits = alpha == 1 && IsWanted;
    }
}
