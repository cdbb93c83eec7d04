/*
 * Shows the monster list beside a pane that holds either facts and a moving picture or a notice
 * that the monster is unknown. Build creates both halves and gives ListChoice the callback
 * SetDeltaWindow, through which a chosen row reaches the facts and MonsterPreview. The passives
 * lie in a second view outside m_main_space; Step and GoBack ask its IsOpen to decide which of the
 * two gets the input, and exactly one of them is meant to be visible.
 */
using System.Numerics;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The monster book: the list at the left, and at the right the chosen monster with what is known about it.</summary>
sealed class MonsterListController : MenuPage
{
    /// <summary>
    /// PaneTop is negative because the boxes hang from the top edge and offsets count upwards.
    /// FactsHeight is cut from the pane's bottom, which leaves 940 - 290 = 650 for the monster's
    /// stage.
    /// </summary>
    const float PaneWidth = 1040, PaneHeight = 940, PaneTop = -Kit.PageTop, FactsHeight = 290;

    static readonly Vector2 Left = new(0, 0.5f);

    UiRect m_main_space = null!, _facts = null!, _notFound = null!;
    ListChoice _choice = null!;
    MonsterPreview _preview = null!;
    MonsterPassiveView _passives = null!;
    ButtonController _change = null!;
    Image _element = null!;
    Label _name = null!, _place = null!;
    FittingText _flavour = null!;

    public override int Id => MenuScene.MENU_MONSTER;

    public override void Step()
    {
        // Stands before the early return, so that a picture goes on loading and fading in while
        // the passives cover the page.
        _preview.Step();
        if (_passives.IsOpen)
        {
            // The result of ReadPress is dropped here, so no row of the hidden list can be chosen.
            _passives.KeyProc();
            ReadPress();
            return;
        }
        _choice.KeyProc();
        if (GamePadController.PUSH_TRIANGLE_ONE())
            UIManager.RequestBtnClick(_change.Object);
        var (row, button) = ReadPress();
        // A press on a row comes first; the button counts only when Press reports None. The
        // triangle key above merely requests a click on that button, so key and tap both end in
        // this one check.
        if (_choice.Press(row) == RowPress.None && button == eButtonUniqueType.Menu_Common_Change)
        {
            // GoBack is the counterpart that closes the passives and brings this space back;
            // change the two together.
            m_main_space.Object.Active = false;
            _passives.Open(_choice.Chosen);
        }
    }

    public override void Destroy()
    {
        // The preview's effect data is kept by SpriteEffectManager and not only by this page, so
        // it is cleared explicitly before the base takes the page down.
        _preview.Release();
        base.Destroy();
    }

    /// <summary>
    /// Goes back one level at a time: open passives are closed first, and only the next call leaves
    /// the page.
    /// </summary>
    protected override void GoBack()
    {
        if (!_passives.IsOpen)
        {
            base.GoBack();
            return;
        }
        _passives.Close();
        m_main_space.Object.Active = true;
    }

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, GetLocaleText(MENU_TOP_BTN_MONSTER_ID));
        m_main_space = screen.Box("main_space").Fill();
        var view = NameList.View(m_main_space.Box("list_ui").Pin(0, 1).At(90, PaneTop).Sized(660, PaneHeight).Window());
        var list = view.List(new MonsterList { SelfData = NameList.Setting(view) });

        var pane = m_main_space.Box("monster_ui").Pin(1, 1).At(-90, PaneTop).Sized(PaneWidth, PaneHeight);
        var stage = pane.Box("create_space").Fill(bottom: FactsHeight).Window();
        // Monsters have the colour of the window's paper in them, too.
        stage.Box("ground").Fill(12, 12, 12, 12).Fill(Kit.Vacant);
        // The box has no size, as it only marks the point where the monster stands, 10 above the
        // stage's lower edge. The canvas order goes along because the preview draws its effect one
        // above it.
        _preview = new MonsterPreview(stage.Box("eff_space").Pin(0.5f, 0).At(0, 10).Sized(0, 0), screen.Object.Get<Canvas>()!.Order);
        var window = pane.Box("window").Pin(0.5f, 0).Sized(PaneWidth, FactsHeight).Window();
        BuildFacts(_facts = window.Box("delta_space").Fill(Kit.Margin, 24, Kit.Margin, 26));

        _notFound = pane.Box("not_found_space").Fill();
        _notFound.Box("name").Fill(bottom: FactsHeight).Text(MENU_MONSTER_NOT_FOUND_NAME_ID, 2 * Kit.TextBig, Kit.Ink.WithAlpha(0.3f));
        _notFound.Box("text").Pin(0.5f, 0).Sized(PaneWidth, FactsHeight).Text(MENU_MONSTER_NOT_FOUND_ID);

        // Comes after the facts, the notice and the preview, since SetDeltaWindow uses all three.
        _choice = new ListChoice(m_main_space, list, SetDeltaWindow);
        // Hangs on the screen and not on m_main_space, or hiding that space would hide the
        // passives too.
        _passives = new MonsterPassiveView(screen);
    }

    protected override void Opened() => _choice.Fill(0);

    void BuildFacts(UiRect facts)
    {
        var width = facts.Size.X;
        _element = facts.Box("element").Pin(0, 1).At(0, -6).Sized(60, 60).Object.Add<Image>();
        // The 380 are 76 for the element at the left, 280 for the button at the right and a gap of
        // 24 between name and button.
        _name = facts.Box("name").Pin(0, 1).At(76, 0).Sized(width - 380, 72).Text("", color: Kit.Orange, alignment: Left);
        _change = facts.Box("change_btn").Pin(1, 1).Sized(280, Kit.RowHeight).Button(eButtonUniqueType.Menu_Common_Change);
        _change.Caption(MENU_MONSTER_PSV_ID, Kit.TextSmall);
        // The longer English texts get more room above the habitat.
        var split = LocaleRectNames.GetLocaleRect_Pos(LocaleRectNames.MENU_MONSTER_SPLIT_1_ID).Y;
        var text = facts.Box("text").Fill(bottom: split + 4, top: 88);
        text.Text("", alignment: new(0, 1));
        _flavour = text.Object.Add<FittingText>();
        facts.Box("line").Pin(0, 0).At(0, split).Sized(width, 3).Fill(Kit.Rule);
        var place = facts.Box("place_space").Pin(0, 0).Sized(width, 38);
        place.Object.Add(new LocaleRectTransform { m_pos_y_id = LocaleRectNames.MENU_MONSTER_PLACE_ROOT_ID });
        place.Box("caption").Fill().Text(MENU_MONSTER_PLACE_ID, Kit.TextSmall, Kit.Green, Left);
        _place = place.Box("text").Pin(0, 0.5f).Sized(660, place.Size.Y).Text("", Kit.TextSmall, alignment: Left);
        _place.Object.Add(new LocaleRectTransform { m_pos_x_id = LocaleRectNames.MENU_MONSTER_PLACE_ID });
    }

    void SetDeltaWindow(int row)
    {
        // The same test as in MonsterList.Describe, so that list and pane agree on who is known.
        // Row -1 is sorted out before the save data is asked.
        var known = row != -1 && SaveDataManager.Instance.Monster_CheckRelease(row);
        (_facts.Object.Active, _notFound.Object.Active) = (known, !known);
        // Must run before the return below: -1 also takes away the picture of the monster chosen
        // before.
        _preview.Show(known ? row : -1);
        if (!known)
            return;
        var tables = LoadDataManager.Instance;
        _element.ShowElement((eElement)tables.Monster_GetElement(row));
        _name.SetFitted(tables.Monster_GetName(row), Kit.TextNormal);
        _flavour.SetScrollText_ScrollHideTextMinimum(tables.Monster_GetFlavor(row));
        _place.SetFitted(tables.Monster_GetPlace(row), Kit.TextSmall);
    }
}
