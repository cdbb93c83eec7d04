namespace Fernway.Battle;

/// <summary>A member of the party: the panel with name, hit points and skill points, and the portrait behind it.</summary>
public sealed class PlayerUIController : CharacterUIController
{
    /// <summary>From member to member.</summary>
    public const float Pitch = 356;

    const float PanelWidth = 344, PanelHeight = 152;

    readonly UiRect _panel;
    readonly Image m_sp_gauge_bar;
    readonly Label m_hp_text, m_sp_text, m_action_text, _attack, _guard;
    readonly SceneObject m_hp_space, m_situation_space;
    readonly float _home;
    int _maxShown = -1, _hpShown = -1;

    public PlayerUIController(BattleView view, BattleSceneObject settings, PlayerData member, Texture? portrait, float x) : base(member)
    {
        _home = x;
        Portrait = new MemberPortrait(view.m_chara_img_space, settings, portrait, new(x, PanelHeight));

        _panel = view.m_player_space.Box("member").Sized(PanelWidth, PanelHeight);
        _panel.Pin(0.5f, 0).At(x, 0);
        _panel.Window();
        var element = _panel.Box("element").Sized(42, 42);
        element.Pin(0, 1).At(16, -10);
        m_elementIcon = element.Object.Add<Image>();
        Element_UpdateIcon();
        Line("name", 64, 12, 190).Text(member.m_self_name, Kit.TextSmall, alignment: new(0, 0.5f));
        Line("level", 244, 12, 84).Text($"Lv{member.m_level}", 24, alignment: new(1, 0.5f));

        m_hp_space = _panel.Box("hp_space").Fill().Object;
        Line("hp_name", 20, 56, 40, parent: m_hp_space).Text(LocaleTextNames.UTIL_HP_ID, 24, Kit.Green, new(0, 0.5f));
        Hp = new HpGauge(Line("hp_gauge", 62, 60, 116, 28, parent: m_hp_space), member);
        m_hp_text = Line("hp", 180, 56, 148, parent: m_hp_space).Text("", 26, alignment: new(1, 0.5f));
        Line("sp_name", 20, 96, 40, parent: m_hp_space).Text(LocaleTextNames.UTIL_SP_ID, 24, Kit.Blue, new(0, 0.5f));
        SpGauge = Line("sp_gauge", 62, 100, 192, 28, parent: m_hp_space);
        m_sp_gauge_bar = SpGauge.Gauge("gauge_sp");
        SpNumbers = SpGauge.Box("numbers").Sized(0, 0).At(0, -28);
        m_sp_text = Line("sp", 256, 96, 72, parent: m_hp_space).Text("", 26, alignment: new(1, 0.5f));

        m_situation_space = _panel.Box("situation_space").Fill().Object;
        m_situation_space.Active = false;
        _attack = Value("at", 56, LocaleTextNames.UTIL_ATTACK_ID);
        _guard = Value("df", 96, LocaleTextNames.UTIL_GUARD_ID);

        var buffs = _panel.Box("buffs").Sized(0, 0);
        buffs.Pin(0, 1).At(10, 4);
        Buffs = new BuffIcons(buffs, member);

        var action = _panel.Box("action").Sized(PanelWidth - 30, 56);
        action.Pin(0.5f, 0).At(0, PanelHeight + 2);
        m_action_text = action.DarkWindow().Box("text").Fill().Text("", Kit.TextSmall, Kit.Paper);

        var cursor = _panel.Box("cursor");
        m_cursor = Sign(cursor, "hand_down");
        cursor.Pin(0.5f, 0).At(0, PanelHeight + 290);
        m_effectCreateGuide = _panel.Box("effects").Sized(0, 0).At(0, 200);
        m_actionViewCreateGuide = _panel.Box("labels").Sized(0, 0).At(0, 300);
        var area = _panel.Box("tap").Sized(PanelWidth, 440);
        area.Pin(0.5f, 0);
        m_btn = TapArea(area, eButtonUniqueType.Battle_Player_0 + member.m_ctrl_index);

        SetBtnEnable(false);
        SetCursorEnable(false);
        SetActionWindow("");
        Hp_SetNowValue(member.m_hp, member.m_hp, member.m_hp);
        Sp_SetUI(member.m_sp);
    }

    public MemberPortrait Portrait { get; }

    /// <summary>How far below its place the member is.</summary>
    public float Sunk
    {
        set
        {
            _panel.At(_home, -value);
            Portrait.Place = new(_home, PanelHeight - value);
        }
    }

    public UiRect SpGauge { get; }

    /// <summary>SP numbers jump from there, and come to rest on the gauge.</summary>
    public UiRect SpNumbers { get; }

    public override void Hp_SetNowValue(int value, int from, int to)
    {
        base.Hp_SetNowValue(value, from, to);
        var max = Math.Max(Fighter.Status_GetHPMax(), value);
        if ((value, max) == (_hpShown, _maxShown))
            return;
        (_hpShown, _maxShown) = (value, max);
        m_hp_text.Text = $"{value}/{max}";
        m_hp_text.Color = max < Fighter.m_hp_max ? Kit.Orange : Kit.Ink;
    }

    public void Sp_SetUI(int sp)
    {
        m_sp_gauge_bar.Filled = Fighter.m_sp_max > 0 ? (float)sp / Fighter.m_sp_max : 0;
        m_sp_text.Text = $"{sp}";
    }

    /// <summary>Attack and defence as they are now, in place of HP and SP. What is raised is red, what is lowered blue.</summary>
    public void PlayerStatusSwitch(bool status)
    {
        m_hp_space.Active = !status;
        m_situation_space.Active = status;
        if (!status)
            return;
        Show(_attack, Fighter.Status_GetAttackValue(), Fighter.m_attack_default);
        Show(_guard, Fighter.Status_GetGuardValue(), Fighter.m_guard_default);

        static void Show(Label label, int value, int usual)
        {
            label.Text = $"{value}";
            label.Color = value > usual ? Kit.Red : value < usual ? Kit.Blue : Kit.Ink;
        }
    }

    /// <summary>What the member is going to do; "" hides it.</summary>
    public void SetActionWindow(string text)
    {
        m_action_text.Text = text;
        m_action_text.Object.Parent!.Active = text != "";
    }

    /// <summary>Its turn, or its command.</summary>
    public void SelectStateOn() => (Portrait.Dark, Portrait.Selected) = (false, true);

    public void SelectStateOff() => (Portrait.Selected, Portrait.Dark) = (false, !Fighter.m_now_alive);

    protected override (float Left, float Right, float Down) ScatterBounds(float reach) =>
        (-reach, Fighter.m_ctrl_index == BattleRules.PARTY_LENGTH - 1 ? 20 : reach, -50);

    Label Value(string name, float down, int title)
    {
        Line(name, 24, down, 160, parent: m_situation_space).Text(title, Kit.TextSmall, alignment: new(0, 0.5f));
        return Line(name, 190, down, 134, parent: m_situation_space).Text("", Kit.TextSmall, alignment: new(1, 0.5f));
    }

    UiRect Line(string name, float x, float down, float width, float height = 36, SceneObject? parent = null)
    {
        var line = (parent?.Rect ?? _panel).Box(name).Sized(width, height);
        return line.Pin(0, 1).At(x, -down);
    }
}
