using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// The situation screen, a closer look during the commands: every fighter's buffs by name, the party's attack and defence as they are
/// now, and for the fighter that is pressed twice a window with its passives.
/// </summary>
public sealed class SituationUIController(BattleScene scene)
{
    const float MAP_ELEMENT_NAME_MIN_SIZE = 300, MAP_ELEMENT_NAME_ADD_SIZE = 70;

    UiRect? _screen;
    ButtonController _back = null!, _situationButton = null!;
    bool m_chara_hp_show;

    public SituationDetails Details { get; private set; } = null!;

    /// <summary>The fighter under the cursor.</summary>
    public BaseData Selected { get; private set; } = null!;

    public bool CheckEnable() => _screen is { Object.Active: true };

    public void ProcStart()
    {
        _screen ??= Build();
        _screen.Object.Active = true;
        AllReplaceObject(true);
        Select(Array.Find(scene.Rules.m_enemy_datas, static enemy => enemy.m_now_alive) ?? (BaseData)scene.Commands.Member);
        foreach (var member in scene.m_player_uis)
            member.PlayerSetStatus();
    }

    /// <summary>One frame; false while it is closed. With each <paramref name="buffUpdate"/> the party's panels turn over.</summary>
    public bool InputProc(bool buffUpdate)
    {
        if (!CheckEnable())
            return false;
        scene.HudOf(Selected).BounceCursor();
        if (buffUpdate)
            PlayerStatusSwitch(!m_chara_hp_show);
        if (!Details.IsOpen)
            InputProc_Select();
        else if (Details.InputProc_List() is { } next)
            Select(next);
        else if (!Details.IsOpen)
            Select(Selected);
        return true;
    }

    void InputProc_Select()
    {
        _back.PressWithCross();
        if (PUSH_SQUARE_ONE())
            UIManager.RequestBtnClick(_situationButton.Object);
        MoveCursorHardkey();
        if (PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(scene.HudOf(Selected).GetBtn());
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (pressed is eButtonUniqueType.Menu_Back or eButtonUniqueType.Battle_Situation)
        {
            AllReplaceObject(false);
            _screen!.Object.Active = false;
        }
        else if (FighterOf(pressed) is { } fighter)
        {
            AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(fighter != Selected));
            if (fighter == Selected)
                Details.Open(fighter);
            Select(fighter);
        }
    }

    BaseData? FighterOf(eButtonUniqueType pressed)
    {
        var party = pressed < eButtonUniqueType.Battle_Enemy_0;
        var side = scene.Rules.Side(party);
        var slot = pressed - (party ? eButtonUniqueType.Battle_Player_0 : eButtonUniqueType.Battle_Enemy_0);
        return slot >= 0 && slot < side.Length ? side[slot] : null;
    }

    /// <summary>The hand points at the fighter, unless its details lie over it.</summary>
    void Select(BaseData fighter)
    {
        Selected = fighter;
        foreach (var other in scene.Rules.All)
            scene.HudOf(other).SetCursorEnable(other == fighter && !Details.IsOpen);
    }

    /// <summary>Lifts the panels and plates out of the dark, with the names of the buffs; or puts them back.</summary>
    void AllReplaceObject(bool replace)
    {
        scene.View.LiftPanels(replace);
        foreach (var fighter in scene.Rules.All)
        {
            var hud = scene.HudOf(fighter);
            hud.Buffs.Buff_NameUpdate(replace);
            hud.SetBtnEnable(replace && (fighter.m_now_alive || fighter.m_self_player));
            hud.SetCursorEnable(false);
        }
        foreach (var member in scene.m_player_uis)
            member.ShowsActionWindow = !replace;
        PlayerStatusSwitch(hpShow: true);
    }

    void PlayerStatusSwitch(bool hpShow)
    {
        m_chara_hp_show = hpShow;
        foreach (var member in scene.m_player_uis)
            member.PlayerStatusSwitch(hpShow);
    }

    /// <summary>Left and right go along the own side and on to the other one, up and down go across.</summary>
    void MoveCursorHardkey()
    {
        var (party, slot) = (Selected.m_self_player, Selected.m_ctrl_index);
        var across = scene.Rules.Side(!party).Length;
        var next = (BtnLinks.eKeyDir)GamePadManager.GetPushKey() switch
        {
            BtnLinks.eKeyDir.Left => Search(party, slot - 1, -1) ?? Search(!party, across - 1, -1),
            BtnLinks.eKeyDir.Right => Search(party, slot + 1, 1) ?? Search(!party, 0, 1),
            BtnLinks.eKeyDir.Up or BtnLinks.eKeyDir.Down => slot switch
            {
                0 => Search(!party, 0, 1),
                1 => Search(!party, (across - 1) / 2, -1) ?? Search(!party, (across - 1) / 2 + 1, 1),
                2 => Search(!party, across / 2, 1) ?? Search(!party, across / 2 - 1, -1),
                _ => Search(!party, across - 1, -1),
            },
            _ => null,
        };
        if (next == null)
            return;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        Select(next);
    }

    /// <summary>The first fighter of a side that can be looked at, from a slot on.</summary>
    BaseData? Search(bool party, int from, int way)
    {
        var side = scene.Rules.Side(party);
        for (var slot = from; slot >= 0 && slot < side.Length; slot += way)
            if (party || side[slot].m_now_alive)
                return side[slot];
        return null;
    }

    UiRect Build() => Kit.Screen(scene.Object, "Situation", BattleLayout.WindowOrder, screen =>
    {
        var place = screen.Box("panel_under").Pin(1, 0).At(-Kit.Gap, Kit.Gap).DarkWindow();
        var element = Names.GetMapElementName(scene.Rules.Encounter.StageElement);
        var label = place.Box("text").Fill().Text($"{GetLocaleText(UTIL_MAP_ELEMENT_ID)}  {element}", Kit.TextSmall, Kit.Paper);
        place.Sized(Math.Max(MAP_ELEMENT_NAME_MIN_SIZE, label.Measure(label.Text).X + MAP_ELEMENT_NAME_ADD_SIZE), 76);
        _situationButton = BattleOptions.SituationBox(screen).Button(eButtonUniqueType.Battle_Situation, ConstantName.SE_CANCEL);
        BattleOptions.SignOn(_situationButton.Object.Rect, "situation");
        _back = screen.Box("back_btn").Pin(1, 1).At(-Kit.Gap, -BattleLayout.TopMargin).BackButton();
        Details = new SituationDetails(screen, scene);
    });
}
