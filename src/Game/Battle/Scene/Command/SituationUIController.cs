using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// A closer look, while commands are given: what lasts on everybody, how strong the party is now, and for whoever is chosen twice the
/// passives that act for him.
/// </summary>
public sealed class SituationUIController(BattleScene scene)
{
    const int ScreenOrder = 1;

    UiRect? _screen;
    ButtonDownAnimation _back = null!;
    SituationDetails _details = null!;
    BaseData _chosen = null!;
    int _pagesSeen;
    bool _showsStatus;

    bool CheckEnable => _screen is { Object.Active: true };

    public void ProcStart()
    {
        _screen ??= Build();
        _screen.Object.Active = true;
        AllReplaceObject(true);
        Choose(Array.Find(scene.Rules.m_enemy_datas, static enemy => enemy.m_now_alive)!);
    }

    /// <summary>One frame; false while it is closed.</summary>
    public bool InputProc()
    {
        if (!CheckEnable)
            return false;
        if (_pagesSeen != scene.BuffPages)
            PlayerStatusSwitch(!_showsStatus);
        if (_details.InputProc() is { } shown)
        {
            Choose(shown);
            return true;
        }
        if (PUSH_CROSS_ONE() || PUSH_SQUARE_ONE())
            UIManager.RequestBtnClick(_back.Object);
        if (PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(scene.HudOf(_chosen).Button);
        MoveCursorHardkey();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (pressed == eButtonUniqueType.Menu_Back)
        {
            AllReplaceObject(false);
            _screen!.Object.Active = false;
        }
        else if (FighterOf(pressed) is { } fighter)
        {
            if (fighter == _chosen)
                _details.Open(fighter);
            else
            {
                AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
                Choose(fighter);
            }
        }
        return true;
    }

    BaseData? FighterOf(eButtonUniqueType pressed) =>
        scene.Rules.m_player_datas.ElementAtOrDefault(pressed - eButtonUniqueType.Battle_Player_0) as BaseData
        ?? scene.Rules.m_enemy_datas.ElementAtOrDefault(pressed - eButtonUniqueType.Battle_Enemy_0);

    void Choose(BaseData fighter)
    {
        _chosen = fighter;
        foreach (var other in scene.Rules.All)
            scene.HudOf(other).SetCursorEnable(other == fighter);
    }

    /// <summary>Lifts all that is known out of the dark, with the names of what lasts; or puts it back.</summary>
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
        PlayerStatusSwitch(status: false);
    }

    /// <summary>With each page of lasting effects the party shows its HP, or how strong it is.</summary>
    void PlayerStatusSwitch(bool status)
    {
        (_pagesSeen, _showsStatus) = (scene.BuffPages, status);
        foreach (var member in scene.m_player_uis)
            member.PlayerStatusSwitch(status);
    }

    /// <summary>Left and right go along the own side and around to the other one, up and down go across.</summary>
    void MoveCursorHardkey()
    {
        var (party, slot) = (_chosen.m_self_player, _chosen.m_ctrl_index);
        var across = scene.Rules.Side(!party).Length;
        var next = PUSH_LEFT() ? Search(party, slot - 1, -1) ?? Search(!party, across - 1, -1)
            : PUSH_RIGHT() ? Search(party, slot + 1, 1) ?? Search(!party, 0, 1)
            : !PUSH_UP() && !PUSH_DOWN() ? null
            : slot switch
            {
                0 => Search(!party, 0, 1),
                1 when (across % 2 == 0 && across > 1 ? across / 2 - 1 : across / 2) is var from => Search(!party, from, -1) ?? Search(!party, from + 1, 1),
                2 => Search(!party, across / 2, 1) ?? Search(!party, across / 2 - 1, -1),
                _ => Search(!party, across - 1, -1),
            };
        if (next == null)
            return;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        Choose(next);
    }

    /// <summary>The first on a side that can be looked at, from a slot on.</summary>
    BaseData? Search(bool party, int from, int way)
    {
        var side = scene.Rules.Side(party);
        for (var slot = from; slot >= 0 && slot < side.Length; slot += way)
            if (party || side[slot].m_now_alive)
                return side[slot];
        return null;
    }

    UiRect Build() => Kit.Screen(scene.Object, "Situation", ScreenOrder, screen =>
    {
        var place = screen.Box("panel_under").Sized(400, 76);
        place.Pin(1, 0).At(-24, 24);
        place.DarkWindow().Box("text").Fill().Text(
            $"{GetLocaleText(UTIL_MAP_ELEMENT_ID)}  {Names.GetMapElementName((int)scene.Rules.Encounter.StageElement)}", color: Kit.Paper);
        var back = screen.Box("back_btn");
        back.Pin(1, 1).At(-24, -16);
        _back = back.BackButton();
        _details = new SituationDetails(screen, scene);
    });
}
