using System.Collections;
using System.Numerics;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The large map over the field: where the party is, what the place is like, the way out of it, and who could carry the party.</summary>
public sealed class MapMenu : Component, IFieldDialog
{
    const int Order = 10, Exit = 0, Transport = 1;
    const float Side = 60, ColumnWidth = 790, InfoHeight = 330;

    /// <summary>The tower's result comes after the screen went dark.</summary>
    const float ROGUE_UI_FADE_OUT_TIME = 0.5f;

    static readonly Vector2 LargestMap = new(950, 820);

    UiRect? _screen;
    ButtonController _back = null!;
    UiRect _commands = null!;
    BtnConnector _cursor = null!;
    RiderList? _riders;
    WarpList? _warps;
    Routine? _leavesTower;

    static LoadDataManager Tables => LoadDataManager.Instance;
    static SaveDataManager Save => SaveDataManager.Instance;
    static UserCacheManager Here => UserCacheManager.Instance;

    MapScene Field => Get<MapScene>()!;

    /// <summary>On the world map the party travels by warp; everywhere else it leaves.</summary>
    static bool IsWorld => Here.m_map_type == eMapType.World;

    public bool CheckEnable() => _screen != null || _leavesTower is { Running: true };

    public void InputProc()
    {
        if (_screen == null || MenuMessage.Step())
            return;
        if (_riders != null)
        {
            if (!_riders.Step(_back))
                BackToCommands();
        }
        else if (_warps != null)
        {
            if (!_warps.Step(_back))
                BackToCommands();
        }
        else
            StepCommands();
    }

    protected override void Created()
    {
        Field.Dialogs.Add(this);
        Field.MapWanted += Show;
    }

    void Show()
    {
        Field.Ui.UI_HideProc(fadeSkip: true, inputActiveSkip: false);
        Field.Caption.MapText_KillRoutine();
        UIManager.Instance.ResetButtonData();
        _screen = Kit.Screen(Object, "Map menu", Order, screen =>
        {
            screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
            (_back, _) = screen.Header(Tables.Map_GetName(Here.m_map_data_p));
            ShowMap(screen);
            var column = screen.Box("column").Pin(1, 1).At(-Side, -Kit.PageTop - Kit.Gap).Sized(ColumnWidth, LargestMap.Y);
            ShowInfo(column.Box("window").Pin(0.5f, 1).Sized(ColumnWidth, InfoHeight).Window());
            _commands = column.Box("btn_group").Fill(top: InfoHeight + Kit.Margin);
            var exit = Command(0, Exit, IsWorld ? MAP_MENU_BTN_WARP_ID : MAP_MENU_BTN_ESCAPE_ID, IsWorld ? MayWarp() : MayLeave());
            var transport = Command(1, Transport, Save.User_GetRiderEnable() ? MAP_MENU_BTN_RIDEOFF_ID : MAP_MENU_BTN_RIDER_ID, usable: true);
            _cursor = _commands.Cursor();
            _cursor.Links.AddColumn(exit, transport);
        });
        _cursor.Initialize();
    }

    void ShowMap(UiRect screen)
    {
        var picture = Field.Ui.Map.Picture;
        var size = picture.Size * Math.Min(LargestMap.X / picture.Width, LargestMap.Y / picture.Height);
        var frame = screen.Box("big").Pin(0, 1).At(Side + (LargestMap.X - size.X) / 2, -Kit.PageTop - Kit.Gap - (LargestMap.Y - size.Y) / 2)
            .Sized(size.X + 24, size.Y + 24).Frame("map_frame");
        new MapView(frame, iconScale: 1.5f, names: true).Show(picture, size);
    }

    static void ShowInfo(UiRect window)
    {
        var row = Tables.MapText_GetArrayP(Here.m_map_name);
        window.Box("map_element").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(ColumnWidth - 2 * Kit.Margin, 50)
            .Text(Tables.m_map_text_s[row, MAP_TEXT_S_TYPE], color: Kit.Orange, alignment: new(0, 0.5f));
        var text = window.Box("text").Pin(0, 1).At(Kit.Margin, -Kit.Margin - 66).Sized(ColumnWidth - 2 * Kit.Margin, InfoHeight - 2 * Kit.Margin - 66);
        text.Text("", alignment: new(0, 1));
        text.Object.Add<LineBreakText>().SetText(Tables.m_map_text_s[row, MAP_TEXT_S_TEXT]);
    }

    ButtonController Command(int line, int index, int text, bool usable)
    {
        var button = _commands.Box($"command {index}").Pin(0.5f, 1).At(0, -line * (Kit.ButtonHeight + Kit.Gap)).Sized(460, Kit.ButtonHeight).Button(index);
        button.Caption(text);
        button.SetUsable(usable);
        return button;
    }

    static bool MayLeave() =>
        Here.m_map_type == eMapType.RogueLike || Here.m_escape != null && !EventManager.Instance.Flags[ConstantName.FLAG_ESC_CANCEL];

    static bool MayWarp() => !EventManager.Instance.Flags[ConstantName.FLAG_WARP_CANCEL] && Tables.Warp_GetLength() > 0;

    void StepCommands()
    {
        _cursor.KeyProc();
        _back.PressWithCross();
        if (GamePadController.PUSH_L1_ONE())
            UIManager.RequestBtnClick(_back.Object);
        UIManager.Instance.GetButtonEventAll(out var command, out var pressed, out _);
        if (pressed == eButtonUniqueType.Menu_Back)
            Close();
        else if (command == Transport && Save.User_GetRiderEnable())
        {
            Close();
            Field.Riding.GetOff();
        }
        else if (command == Transport)
            _riders = new RiderList(BesideMap(), rider =>
            {
                Close();
                Field.Riding.GetOn(rider);
            });
        else if (command == Exit && IsWorld)
            _warps = new WarpList(BesideMap(), row =>
                GoTo(Tables.Map_GetResName(Tables.m_warp_i[row, WARP_I_MAP_ID]), Tables.m_warp_i[row, WARP_I_LOCALE_ID]));
        else if (command == Exit)
            AskToLeave();
    }

    /// <summary>What was chosen takes the place of the commands.</summary>
    UiRect BesideMap()
    {
        _commands.Object.Active = false;
        return _commands.Object.Parent!.Rect.Box("choice").Fill(top: InfoHeight + Kit.Margin);
    }

    void BackToCommands()
    {
        _riders?.Remove();
        _warps?.Remove();
        (_riders, _warps) = (null, null);
        _commands.Object.Active = true;
    }

    void AskToLeave()
    {
        var climbs = Save.Rogue_CheckEnable();
        var question = GetLocaleText(climbs ? MENU_ESCAPE_ROGUELIKE_TEXT_ID : MENU_ESCAPE_TEXT_ID)
            .Replace("【マップ名】", Tables.Map_GetName(Here.m_map_data_p));
        MenuMessage.Ask(question, MENU_ESCAPE_YES_BTN_ID, MENU_ESCAPE_NO_BTN_ID, climbs ? LeaveTower : () => GoTo(Here.m_escape!));
    }

    void LeaveTower()
    {
        Remove();
        _leavesTower = Run(ShowResult());
    }

    /// <summary>Whoever gives up a climb still sees how far he came.</summary>
    IEnumerator ShowResult()
    {
        var (fades, result) = (FadeManager.Instance, UIManager.Instance.m_rogue_ctrl);
        fades.FadeOut(ROGUE_UI_FADE_OUT_TIME, _color: Color.Black);
        while (fades.CheckNowFadeProc())
            yield return null;
        result.Register(_success: false);
        while (!result.InputProc())
            yield return null;
        fades.FadeOut(0, _color: Color.Black);
        GoTo(Tables.Map_GetResName(Tables.m_rogue_goto_map), Tables.m_rogue_goto_locat);
    }

    void GoTo(MapDataExit exit) => GoTo(exit.m_goto_map_name, exit.m_goto_locat_number);

    void GoTo(string map, int location)
    {
        Close();
        Field.Load_RequestMapChange(map, location, useFade: true);
    }

    void Close()
    {
        Remove();
        Field.Ui.UI_ShowProc(fadeSkip: true, inputActiveSkip: false);
    }

    void Remove()
    {
        (_riders, _warps) = (null, null);
        _screen?.Object.Destroy();
        _screen = null;
    }
}
