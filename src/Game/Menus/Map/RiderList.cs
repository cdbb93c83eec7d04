using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Who could carry the party. Those whom it has not met yet have no name, and those who cannot help here are dark.</summary>
sealed class RiderList
{
    const int CHARA_ID_RIKU = 8, CHARA_ID_UMI = 13;

    static readonly eRider[] Riders = [eRider.Dungeon, eRider.Riku, eRider.Sora, eRider.Umi];

    readonly UiRect _box;
    readonly BtnConnector _cursor;
    readonly Action<eRider> _chosen;

    public RiderList(UiRect box, Action<eRider> chosen)
    {
        (_box, _chosen) = (box, chosen);
        var buttons = Riders.Select((rider, line) =>
        {
            var button = box.Box($"{rider}").Pin(0.5f, 1).At(0, -line * (Kit.ButtonHeight + Kit.Gap)).Sized(620, Kit.ButtonHeight).Button((int)rider);
            button.Caption(IsKnown(rider) ? NameOf(rider) : GetLocaleText(MAP_RIDER_NON_RELEASE_BTN_ID));
            button.SetUsable(IsKnown(rider) && CanCarryHere(rider));
            return button;
        }).ToArray();
        _cursor = box.Cursor();
        _cursor.Links.AddColumn(buttons);
        _cursor.Initialize();
    }

    /// <summary>One frame; false when the player goes back.</summary>
    public bool Step(ButtonController back)
    {
        _cursor.KeyProc();
        back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var rider, out var pressed, out _);
        if (rider != -1)
            MenuMessage.Ask(GetLocaleText(MAP_MENU_RIDER_USE_TEXT_ID).Replace("【モンスター】", NameOf((eRider)rider)),
                MAP_MENU_RIDER_USE_YES_ID, MAP_MENU_RIDER_USE_NO_ID, () => _chosen((eRider)rider));
        return pressed != eButtonUniqueType.Menu_Back;
    }

    public void Remove() => _box.Object.Destroy();

    static bool IsKnown(eRider rider) => rider == eRider.Dungeon || EventManager.Instance.Flags[rider switch
    {
        eRider.Riku => ConstantName.FLAG_RIDER_RIKU,
        eRider.Sora => ConstantName.FLAG_RIDER_SORA,
        _ => ConstantName.FLAG_RIDER_UMI,
    }];

    static bool CanCarryHere(eRider rider) => UserCacheManager.Instance.m_map_type switch
    {
        eMapType.Dungeon => rider == eRider.Dungeon,
        eMapType.World => rider is eRider.Riku or eRider.Sora || rider == eRider.Umi && RiderController.Rider_CheckUmiProc(_up: true),
        _ => false,
    };

    static string NameOf(eRider rider) => rider switch
    {
        eRider.Dungeon => GetLocaleText(MAP_RIDER_BTN_DUNGEON_ID),
        eRider.Riku => GetLocaleText(MAP_RIDER_BTN_RIKU_ID).Replace("【名前】", LoadDataManager.Instance.Chara_GetName(CHARA_ID_RIKU, true)),
        eRider.Sora => GetLocaleText(MAP_RIDER_BTN_SORA_ID),
        _ => GetLocaleText(MAP_RIDER_BTN_UMI_ID).Replace("【名前】", LoadDataManager.Instance.Chara_GetName(CHARA_ID_UMI, true)),
    };
}
