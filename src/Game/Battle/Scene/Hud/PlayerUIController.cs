using System.Numerics;
using Fernway.Ui;
using static Fernway.Battle.BattleLayout;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>A member of the party: the panel with name, hit points and skill points, and the portrait behind it.</summary>
public sealed class PlayerUIController : CharacterUIController
{
    public static readonly Vector2 PanelSize = new(344, 152);

    /// <summary>From the middle of the screen: the middle of the party, left of the commands, and where it waits out of sight.</summary>
    const float PartyMiddle = -232, HideGuide = -1200;
    const float Pitch = 356, PortraitHeight = 250;
    const float SP_RANDOM_CREATE = 150, ACTION_WINDOW_ADD_WIDTH = 60;

    /// <summary>Between the portraits a hand of the usual size is easily missed.</summary>
    const float HandScale = 1.5f;

    /// <summary>An SP number starts no farther below its guide, or it would come to rest on the panel.</summary>
    const float LowestSpNumber = -22;

    readonly UiRect _panel, _spNumbers, m_sp_space, m_action_window;
    readonly Image m_sp_gauge_bar;
    readonly Label m_hp_now_text, m_hp_max_text, m_sp_text, m_action_text, _attack, _guard;
    readonly SceneObject m_hp_space, _statusSpace;
    readonly float m_pos_init;
    int m_hp_max_prev_set_text;

    public PlayerUIController(BattleScene scene, PlayerData member, Texture? portrait, int count) : base(member)
    {
        m_pos_init = PartyMiddle + (member.m_ctrl_index - (count - 1) / 2f) * Pitch;
        Portrait = scene.View.PortraitSpace.Box("stand").Sized(0, 0).Pin(0.5f, 0).Object
            .Add(new MemberPortrait(scene.m_self, scene.Speed, portrait));

        _panel = scene.View.m_player_space.Box("member").Sized(PanelSize.X, PanelSize.Y).Pin(0.5f, 0).Window();
        m_elementIcon = _panel.BoxAt("element", 16, 12, 40, 40).Object.Add<Image>();
        Element_UpdateIcon();
        _panel.BoxAt("name", 62, 14, 190, 36).Text("", alignment: Left).SetFitted(member.m_self_name, Kit.TextSmall);
        _panel.BoxAt("level", 244, 14, 82, 36).Text(LevelText(member.m_level), Kit.TextTiny, alignment: Right);

        var hp = _panel.Box("hp_space").Fill();
        m_hp_space = hp.Object;
        hp.BoxAt("icon", 20, 56, 40, 36).Text(UTIL_HP_ID, Kit.TextTiny, Kit.Green, Left);
        Hp = new HpGauge(hp.BoxAt("gauge", 60, 60, 122, 28), member);
        m_hp_now_text = hp.BoxAt("now", 0, 56, 0, 36).Text("", 26, alignment: Right);
        m_hp_max_text = hp.BoxAt("max", 326, 56, 0, 36).Text("", 26, alignment: Right);
        m_sp_space = hp.BoxAt("sp_space", 16, 96, 314, 36);
        m_sp_space.BoxAt("icon", 4, 0, 40, 36).Text(UTIL_SP_ID, Kit.TextTiny, Kit.Blue, Left);
        var spGauge = m_sp_space.BoxAt("gauge", 44, 4, 200, 28);
        m_sp_gauge_bar = spGauge.Gauge("gauge_sp");
        _spNumbers = spGauge.Box("numbers").Sized(0, 0).Pin(0.5f, 1);
        m_sp_text = m_sp_space.BoxAt("text", 240, 0, 70, 36).Text("", 26, alignment: Right);

        _statusSpace = _panel.Box("situation_space").Fill().Object;
        _statusSpace.Active = false;
        _attack = StatusLine(56, UTIL_ATTACK_ID);
        _guard = StatusLine(96, UTIL_GUARD_ID);

        Buffs = new BuffIcons(Above("buffs", 2).At(-PanelSize.X / 2 + 8, 2), member);
        m_action_window = Above("action", PortraitHeight - 24).Sized(0, 56).DarkWindow();
        m_action_text = m_action_window.Box("text").Fill().Text("", Kit.TextSmall, Kit.Paper);
        // Beside the head: above it are the action window and the enemies' plates.
        m_cursor = SignOn(Above("signs", 0).At(140, 8), "hand_down");
        m_cursor.Object.Scale = new(HandScale);
        m_effectCreateGuide = Above("effects", 80);
        m_actionViewCreateGuide = Above("labels", 125);
        m_btn = TapArea(_panel, eButtonUniqueType.Battle_Player_0 + member.m_ctrl_index);
        StretchTapArea(PanelSize, PortraitHeight);

        SetBtnEnable(false);
        HideActionWindow();
        MoveUIToTarget(0);
        Hp_SetNowValue(member.m_hp, member.m_hp, member.m_hp);
        Sp_SetUI(member.m_sp);
    }

    public MemberPortrait Portrait { get; }

    /// <summary>Off while the names of the buffs need the room.</summary>
    public bool ShowsActionWindow { set => m_action_window.Object.Active = value && m_action_text.Text != ""; }

    /// <summary>On the way from out of sight (0) to the member's place (1).</summary>
    public void MoveUIToTarget(float rate)
    {
        var x = float.Lerp(HideGuide, m_pos_init, rate);
        _panel.At(x, 0);
        Portrait.Object.Rect.At(x, PanelSize.Y);
    }

    public override void Hp_SetNowValue(int value, int from, int to)
    {
        base.Hp_SetNowValue(value, from, to);
        var max = Math.Max(Fighter.Status_GetHPMax(), value);
        if (max != m_hp_max_prev_set_text)
        {
            m_hp_max_prev_set_text = max;
            m_hp_max_text.Text = $"{max}";
            m_hp_now_text.Size = m_hp_max_text.Size = max < 1000 ? 26 : max < 10000 ? 24 : 20;
            m_hp_now_text.Object.Rect.At(m_hp_max_text.Object.Rect.AnchoredPosition.X - m_hp_max_text.Measure(m_hp_max_text.Text).X, -56);
        }
        m_hp_max_text.Color = max < Fighter.m_hp_max ? Kit.Orange : Kit.Ink;
        m_hp_now_text.Text = $"{value}/";
    }

    public void Sp_SetUI(int sp)
    {
        m_sp_gauge_bar.Filled = Fighter.m_sp_max > 0 ? (float)sp / Fighter.m_sp_max : 0;
        m_sp_text.Text = sp.ToString();
    }

    public UiRect Sp_GetUI() => m_sp_space;

    /// <summary>The upper edge of the SP gauge, or a point drawn around it.</summary>
    public Vector3 Sp_GetNumberCreatePosition(IRandom? random)
    {
        var away = random == null ? Vector2.Zero : new Vector2(Draw(), Math.Max(Draw(), LowestSpNumber));
        return WorldPoint(_spNumbers, away);

        float Draw() => random.Range(0, SP_RANDOM_CREATE) - SP_RANDOM_CREATE / 2;
    }

    /// <summary>Writes attack and defence as they are now: red when raised, blue when lowered.</summary>
    public void PlayerSetStatus()
    {
        Show(_attack, Fighter.Status_GetAttackValue(), Fighter.m_attack_default);
        Show(_guard, Fighter.Status_GetGuardValue(), Fighter.m_guard_default);

        static void Show(Label label, int value, int usual) =>
            (label.Text, label.Color) = ($"{value}", value > usual ? Kit.Red : value < usual ? Kit.Blue : Kit.Ink);
    }

    /// <summary>HP and SP, or attack and defence in their place.</summary>
    public void PlayerStatusSwitch(bool hpShow) => (m_hp_space.Active, _statusSpace.Active) = (hpShow, !hpShow);

    /// <summary>Tells which command the member has been given.</summary>
    public void SetActionWindow(string text)
    {
        m_action_text.Text = text;
        m_action_window.Size = m_action_window.Size with { X = m_action_text.Measure(text).X + ACTION_WINDOW_ADD_WIDTH };
        ShowsActionWindow = true;
    }

    public void HideActionWindow() => SetActionWindow("");

    /// <summary>The member is neither asked nor acting; a fallen one stays dark.</summary>
    public void SelectStateOff() => Portrait.SelectStateOff(darkOffCancel: !Fighter.m_now_alive);

    protected override (float Left, float Right, float Down) NumberBounds(float reach) =>
        (-reach, Fighter.m_ctrl_index == BattleRules.PARTY_LENGTH - 1 ? 20 : reach, -50);

    Label StatusLine(float down, int title)
    {
        _statusSpace.Rect.BoxAt("icon", 24, down, 160, 36).Text(title, Kit.TextSmall, alignment: Left);
        return _statusSpace.Rect.BoxAt("text", 190, down, 134, 36).Text("", Kit.TextSmall, alignment: Right);
    }

    UiRect Above(string name, float height) => _panel.Box(name).Sized(0, 0).Pin(0.5f, 1).At(0, height);
}
