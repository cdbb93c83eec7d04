/*
 * Shows the map screen and turns its commands into a map change, a ride or the end of a tower
 * climb. MapMenu_Show builds everything anew; InputProc then gives each frame to the vehicle list,
 * the warp list or the two commands, whichever is open. Choices come back through the callbacks
 * Board and Warp or through a question, and end in Close, which destroys the screen. Giving up a
 * climb goes on after that in the routine Rogue_Proc, so the dialog can be busy without a screen.
 */
using System.Collections;
using System.Numerics;
using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The large map over the field, with a description of the place and two commands: warp or escape, and vehicles.</summary>
public sealed class MapMenu : Component, IFieldDialog
{
    const int MAP_MENU_BTN_GROUP = 10, MAP_MENU_BTN_WARP = 0, MAP_MENU_BTN_RIDER = 1;
    const float MAP_MENU_MAP_SIZE_LIMIT_W = 950, MAP_MENU_MAP_SIZE_LIMIT_H = 820, MAP_MENU_ICON_SCALE = 1.5f;
    const float MAP_MENU_MASK_SUB_W = 16.1f, MAP_MENU_MASK_SUB_H = 16;
    const float ROGUE_UI_FADE_OUT_TIME = 0.5f;
    const float Side = 60, ColumnWidth = 810, InfoHeight = 330, CommandWidth = 460;

    /// <summary>Built at each opening.</summary>
    UiRect? m_map_menu_canvas;
    ButtonController _back = null!;
    UiRect _commands = null!;
    BtnConnector m_map_menu_hk_top = null!;
    RiderList _riders = null!;

    /// <summary>The line of <see cref="_riders"/> that was last under the cursor.</summary>
    int _riderLine;
    /// <summary>
    /// Made anew with the screen, like the vehicle list, and given the same back button.
    /// </summary>
    WarpUIController m_map_menu_warp_ctrl = null!;
    Routine? _leavingTower;

    static LoadDataManager Tables => LoadDataManager.Instance;
    static SaveDataManager Save => SaveDataManager.Instance;
    static UserCacheManager Here => UserCacheManager.Instance;

    MapScene Field => Get<MapScene>()!;

    /// <summary>
    /// The routine counts as open too: while the result of a climb is shown the screen is already
    /// null, but the dialog is not finished.
    /// </summary>
    public bool CheckEnable() => m_map_menu_canvas != null || _leavingTower is { Running: true };

    public void InputProc()
    {
        if (m_map_menu_canvas == null)
            return;
        // At most one of the three reads the buttons in a frame. A list that closes on the back
        // button still returns true, so the same press cannot also close the map. Any of these
        // steps may destroy the screen, hence the new null check below.
        if (!_riders.MapMenu_Rider_InputProc() && !m_map_menu_warp_ctrl.InputProc())
            StepCommands();
        // An open list takes the place of the commands.
        if (m_map_menu_canvas != null)
            _commands.Object.Active = !_riders.m_map_menu_rider_ui_enable && !m_map_menu_warp_ctrl.m_enable;
    }

    public void Dismiss()
    {
        // Closing the screen does not end a running climb result. Its window is hidden here as
        // well, because the stopped routine never reaches its own SetEnable(false).
        Close();
        if (_leavingTower is { Running: true })
            Get<RogueUIController>()!.SetEnable(false);
        _leavingTower?.Stop();
    }

    /// <summary>A question of the large map: the field's buttons stay as they are.</summary>
    internal static void Ask(string text, int yes, int no, Action whenYes, bool startsOnNo) =>
        UIManager.Instance.SysMes_Register(new SysMes(text)
        {
            Scene = SysMes.eSceneType.Field_UI_Skip,
            YesText = GetLocaleText(yes), Yes = whenYes, NoText = GetLocaleText(no), StartsOnNo = startsOnNo,
            FadeCancel = true, WaitCancel = true, UseBackFilter = true, UseBackBtn = true,
        });

    protected override void Created()
    {
        Field.Dialogs.Add(this);
        Field.MapWanted += MapMenu_Show;
    }

    /// <summary>True where the first command is escape; on the world map it is warp.</summary>
    static bool MapMenu_CheckEscWarpSwitch() => Here.m_map_type != eMapType.World;

    /// <summary>
    /// In the tower escape is allowed whatever the flag says, since &amp;&amp; binds tighter than
    /// ||. Elsewhere the place must permit it and FLAG_ESC_CANCEL must be off.
    /// </summary>
    static bool MapMenu_CheckEscCanUse() =>
        Here.m_map_type == eMapType.RogueLike || Here.m_escapeUse && !EventManager.Instance.Flags[ConstantName.FLAG_ESC_CANCEL];

    /// <summary>
    /// Warp needs both the flag off and at least one row to go to, so the command never opens an
    /// empty table.
    /// </summary>
    static bool MapMenu_CheckWarpCanUse() => !EventManager.Instance.Flags[ConstantName.FLAG_WARP_CANCEL] && Tables.Warp_GetLength() > 0;

    void MapMenu_Show()
    {
        m_map_menu_canvas = Kit.Screen(Object, "Map menu", FrontOrder.Dialog, screen =>
        {
            screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
            (_back, _) = screen.Header(Tables.Map_GetName(Here.m_map_data_p));
            // The header above comes first because it yields _back, which both lists take in their
            // constructors. The commands and the two lists get the same area below the
            // description; InputProc hides the commands while a list is open.
            MapMenu_SetMapSprite(screen);
            var column = screen.Box("column").Pin(1, 1).At(-Side, -Kit.PageTop - Kit.Gap).Sized(ColumnWidth, MAP_MENU_MAP_SIZE_LIMIT_H);
            AddDescription(column.Box("window").Pin(0.5f, 1).Sized(ColumnWidth, InfoHeight).Window());
            AddCommands(BelowDescription("btn_group"));
            _riders = new RiderList(BelowDescription("rider_space"), _back, Board, _riderLine);
            m_map_menu_warp_ctrl = new WarpUIController(BelowDescription("warp"), _back, Warp);

            UiRect BelowDescription(string name) => column.Box(name).Fill(top: InfoHeight + Kit.Margin);
        });
        m_map_menu_hk_top.Initialize();
        Field.Ui.SkipFade();
    }

    void MapMenu_SetMapSprite(UiRect screen)
    {
        var grid = FieldTileMap.Instance.Grid;
        var (chips, limit) = (new Vector2(grid.Width, grid.Height), new Vector2(MAP_MENU_MAP_SIZE_LIMIT_W, MAP_MENU_MAP_SIZE_LIMIT_H));
        // The smaller ratio keeps the map's proportions inside 950 by 820. A grid of 50 by 50
        // gives min(19, 16.4), so 820 by 820, and the next line shifts it right by (950 - 820) / 2
        // = 65. A grid of 100 by 50 gives 9.5, so 950 by 475 with no shift.
        var size = chips * Math.Min(limit.X / chips.X, limit.Y / chips.Y);
        var big = screen.Box("big").Pin(0, 1).At(Side + (limit.X - size.X) / 2, -Kit.PageTop - Kit.Gap).Sized(size.X, size.Y);
        var mask = big.Box("mask").Sized(size.X - MAP_MENU_MASK_SUB_W, size.Y - MAP_MENU_MASK_SUB_H);
        mask.Object.Add<ClipMask>();
        var view = new MapView(mask, MAP_MENU_ICON_SCALE, showsNames: true);
        // The view gets the full size, not the slightly smaller size of the mask, so the scale of
        // the map does not depend on the border that is cut off.
        view.Show(grid, size, Field.Ui.Map.Icons);
        view.PlaceLeader(CharacterManager.Instance.MainPlayer_GetCtrl()!.Place);
        big.Box("frame").Fill().Frame("map_frame");
    }

    static void AddDescription(UiRect window)
    {
        // The line with the type is 50 high, so a top of 66 leaves 16 between it and the text.
        const float TextTop = 66, Width = ColumnWidth - 2 * Kit.Margin;
        var row = Tables.MapText_GetArrayP(Here.m_map_name);
        window.Box("map_element").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(Width, 50)
            .Text(Tables.m_map_text_s[row, MAP_TEXT_S_TYPE], color: Kit.Orange, alignment: new(0, 0.5f));
        var text = window.Box("text").Pin(0, 1).At(Kit.Margin, -Kit.Margin - TextTop).Sized(Width, InfoHeight - 2 * Kit.Margin - TextTop);
        text.Text("", alignment: new(0, 1));
        text.Object.Add<LineBreakText>().SetText(Tables.m_map_text_s[row, MAP_TEXT_S_TEXT]);
    }

    void AddCommands(UiRect box)
    {
        _commands = box;
        var escapes = MapMenu_CheckEscWarpSwitch();
        var exit = Command(MAP_MENU_BTN_WARP, escapes ? MAP_MENU_BTN_ESCAPE_ID : MAP_MENU_BTN_WARP_ID);
        // Usability is settled once, as the screen is built; a flag that changes while it is open
        // shows at the next opening.
        exit.SetUsable(escapes ? MapMenu_CheckEscCanUse() : MapMenu_CheckWarpCanUse());
        var rider = Command(MAP_MENU_BTN_RIDER, Save.User_GetRiderEnable() ? MAP_MENU_BTN_RIDEOFF_ID : MAP_MENU_BTN_RIDER_ID);
        m_map_menu_hk_top = box.Cursor();
        m_map_menu_hk_top.Links.AddColumn(exit, rider);

        // The index is both the button's number in its group and its place from the top: 0 sits at
        // the top, 1 one button and a gap lower.
        ButtonController Command(int index, int text)
        {
            var button = box.Box(index == MAP_MENU_BTN_WARP ? "warp_escape" : "rider").Pin(0.5f, 1)
                .At(0, -index * (Kit.ButtonHeight + Kit.Gap)).Sized(CommandWidth, Kit.ButtonHeight).Button(index, MAP_MENU_BTN_GROUP);
            button.Caption(text);
            return button;
        }
    }

    void StepCommands()
    {
        m_map_menu_hk_top.KeyProc();
        _back.PressWithCross();
        // L1 is turned into a click on the back button, so it takes the same path as any other way
        // back.
        if (GamePadController.PUSH_L1_ONE())
            UIManager.RequestBtnClick(_back.Object);
        UIManager.Instance.GetButtonEventAll(out var command, out var pressed, out var group);
        // A number alone does not identify a command, as other buttons may use 0 or 1 too; the
        // group has to match as well.
        if (pressed == eButtonUniqueType.Menu_Back)
            BackToField();
        else if (group == MAP_MENU_BTN_GROUP && command == MAP_MENU_BTN_RIDER)
            ChooseRider();
        else if (group == MAP_MENU_BTN_GROUP && command == MAP_MENU_BTN_WARP)
            ChooseExit();
    }

    void ChooseRider()
    {
        // While the party rides, the same button means getting off, which needs no list or
        // question.
        if (!Save.User_GetRiderEnable())
        {
            _riders.MapMenu_Rider_SetEnable(true);
            return;
        }
        BackToField();
        Field.Riding.Rider_CheckCancel();
    }

    void ChooseExit()
    {
        if (!MapMenu_CheckEscWarpSwitch())
        {
            m_map_menu_warp_ctrl.SetEnable(true);
            return;
        }
        // The climb decides both the wording and what a yes does: with one running, the result is
        // shown before the party leaves; otherwise the map change is requested at once.
        var climbs = Save.Rogue_CheckEnable();
        var question = GetLocaleText(climbs ? MENU_ESCAPE_ROGUELIKE_TEXT_ID : MENU_ESCAPE_TEXT_ID)
            .Replace("【マップ名】", Tables.Map_GetName(Here.m_map_data_p));
        Ask(question, MENU_ESCAPE_YES_BTN_ID, MENU_ESCAPE_NO_BTN_ID, climbs ? Rogue_Register : MapMenu_Esc_Func_Yes, startsOnNo: true);
    }

    void Board(eRider rider)
    {
        Close();
        Field.Riding.MapMenu_Rider_Func_Yes(rider);
    }

    /// <summary>
    /// The table holds a map id, while the request for a map change takes a resource name, so the
    /// id is translated first.
    /// </summary>
    void Warp(int row) => GoTo(Tables.Map_GetResName(Tables.m_warp_i[row, WARP_I_MAP_ID]), Tables.m_warp_i[row, WARP_I_LOCALE_ID]);

    void MapMenu_Esc_Func_Yes()
    {
        // The tower has its own exit in the tables. Other places use the map and location stored
        // in the user cache.
        if (Here.m_map_type == eMapType.RogueLike)
            GoTo(Tables.Map_GetResName(Tables.m_rogue_goto_map), Tables.m_rogue_goto_locat);
        else
            GoTo(Here.m_escapeMapName, Here.m_escapeLocationIndex);
    }

    /// <summary>A climb that is given up still shows its result before the party leaves.</summary>
    void Rogue_Register()
    {
        Close();
        _leavingTower = Run(Rogue_Proc());
    }

    IEnumerator Rogue_Proc()
    {
        // GetOrAdd reuses the result window of an earlier climb, so Register has to reset what it
        // shows.
        var (fades, time, result) = (FadeManager.Instance, Engine.Current.Time, Object.GetOrAdd<RogueUIController>());
        result.Register(false);
        fades.FadeOut(ROGUE_UI_FADE_OUT_TIME, color: Color.Black);
        // One pass for each frame until the 0.5 seconds of the fade are over. Then the black is
        // lifted at once, and the routine steps the result until the player has seen it.
        for (var end = time.Now + ROGUE_UI_FADE_OUT_TIME; time.Now < end;)
            yield return null;
        fades.FadeIn(0);
        while (!result.InputProc())
            yield return null;
        // The screen goes black before the map change is requested and the result hidden, so the
        // field does not flash up between them.
        fades.FadeOut(0, color: Color.Black);
        MapMenu_Esc_Func_Yes();
        result.SetEnable(false);
    }

    void GoTo(string map, int location)
    {
        Field.Load_RequestMapChange(map, location, useFade: true);
        BackToField();
    }

    void BackToField()
    {
        Close();
        Field.Ui.SkipFade();
    }

    void Close()
    {
        if (m_map_menu_canvas == null)
            return;
        // The line has to be read before the list goes with the screen; the next MapMenu_Show
        // hands it to the new list. Because of the null check above, Close may be called again, as
        // happens when a climb ends through GoTo.
        _riderLine = _riders.Line;
        m_map_menu_canvas.Object.Destroy();
        m_map_menu_canvas = null;
    }
}
