using System.Numerics;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Shows what the party just got on the field. It has been given already: this only tells of it.</summary>
public sealed class TreasureUIController : Dialog, IRewardDialog
{
    const float FadeTime = 0.1f, IconSize = 96, NameLeft = 130, PictureScale = 2, Overlap = 80;

    Reward _reward;
    ShownItem _item;
    AssetLoad<Texture>? _picture;

    UiRect m_main_space = null!, _thing = null!;
    SceneObject m_delta_space = null!;
    ItemUIDataView _details = null!;
    Label _text = null!, _name = null!, _friendName = null!;
    ItemIcon _icon = null!;
    RawImage _friend = null!;
    ButtonDownAnimation _ok = null!, _detailButton = null!, _back = null!;
    BtnConnector m_hk = null!;

    protected override int Order => 35;

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>Also while the picture of a new friend is on its way.</summary>
    public bool CheckEnable() => IsOpen || _picture != null;

    protected override void Created()
    {
        base.Created();
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.m_treasure_ctrl = this;
    }

    protected override void Build(UiRect screen)
    {
        var chip = screen.Box("chip");
        chip.Pivot = new Vector2(0.5f, 0);
        _friend = chip.Object.Add<RawImage>();
        m_main_space = screen.Box("panel_main").Sized(900, 440).Window().Cover();
        _text = m_main_space.Box("text").Pin(0.5f, 1).At(0, -40).Sized(820, 60).Text("");
        _thing = m_main_space.Box("equip_icon").At(0, 20).Sized(600, IconSize);
        _icon = new ItemIcon(_thing.Box("icon").Pin(0, 0.5f).Sized(IconSize, IconSize));
        _name = _thing.Box("name").Fill(left: NameLeft).Text("", Kit.TextBig, alignment: new Vector2(0, 0.5f));
        _friendName = m_main_space.Box("monster").At(0, 20).Sized(820, IconSize).Text("", Kit.TextBig);

        _ok = m_main_space.Box("yes").Pin(0.5f, 0).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        _ok.Caption(MAP_TREASURE_OK_BTN_TEXT_ID);
        _detailButton = m_main_space.Box("change_btn").Pin(0.5f, 0).At(-190, 44).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Change);
        _detailButton.Caption(MENU_EQUIP_DETAIL_BUTTON_ID);

        var delta = screen.Box("delta_window").Sized(960, 720).Window().Cover();
        m_delta_space = delta.Object;
        _details = new ItemUIDataView(delta, ItemUIDataView.LIST_KIND_NORMAL);
        _back = delta.Box("back_btn").Pin(1, 1).At(-24, -24).BackButton();

        m_hk = screen.Cursor();
        m_hk.Links.AddRow(_detailButton, _ok);
    }

    public void ProcStart(eTreasureType type, int id, int count, int saveP)
    {
        var reward = _reward = new Reward(type, id, count);
        _item = reward.Type switch
        {
            eTreasureType.Item when saveP != -1 => ShownItem.Owned(SaveDataManager.Item_GetKindAtID(reward.Id), saveP),
            eTreasureType.Item => ShownItem.Offered(reward.Id),
            eTreasureType.Skill => new ShownItem(SaveDataManager.ITEM_KIND_SKILL, -1, reward.Id),
            _ => ShownItem.None,
        };
        if (reward.Type == eTreasureType.Friend)
            _picture = Engine.Current.Assets.Load<Texture>(Texture_Names.GetFileName(reward.Id), Show);
        else
            Show(null);
    }

    public void InputProc()
    {
        if (!TakesInput)
            return;
        if (m_delta_space.Active)
        {
            _back.PressWithCross();
            if (UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) == (int)eButtonUniqueType.Menu_Back)
                ShowDetails(false);
            return;
        }
        m_hk.KeyProc();
        _ok.PressWithCross();
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case eButtonUniqueType.Menu_Common_Change:
                ShowDetails(true);
                break;
            case eButtonUniqueType.Menu_Common_Yes:
                Finish();
                break;
        }
    }

    void Finish()
    {
        Close(FadeTime);
        Get<MapScene>()!.Reward_RequestEffHide();
        IFieldUi.Current?.UI_ShowProc();
        if (_reward.Type != eTreasureType.Skill)
            return;
        // A skill may be what a quest was waiting for.
        SaveDataManager.Instance.Quest_AllUpdate();
        var caption = Get<MapScene>()!.Caption;
        caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, _come_back_btl: true);
        caption.MenuText_ProcCheck();
    }

    void Show(Texture? friend)
    {
        _picture = null;
        var isFriend = _reward.Type == eTreasureType.Friend;
        _text.Text = _reward.Type == eTreasureType.None ? "" : GetLocaleText(isFriend ? MAP_FRIEND_GET_ID : MAP_TREASURE_GET_ID);
        _thing.Object.Active = !isFriend;
        _friendName.Object.Active = isFriend;
        _friend.Object.Active = friend != null;
        if (isFriend)
            _friendName.Text = Tables.Chara_GetName(_reward.Id, true);
        else
            ShowThing();
        if (friend != null)
            ShowFriend(friend);

        _detailButton.Object.Active = _item.Exists;
        _ok.Object.Rect.At(_item.Exists ? 190 : 0, 44);
        _ok.Reset();
        ShowDetails(false);
        Get<MapScene>()!.Reward_RequestEffShow(MapScene.REWARD_KIND_TREASURE);
        Get<MapScene>()!.Reward_SetEffLayer(Order - 1);
        IFieldUi.Current?.UI_HideProc();
        Open(FadeTime, wait: 0);
        m_hk.Initialize(1);
    }

    /// <summary>He looks over the upper edge of the window.</summary>
    void ShowFriend(Texture picture)
    {
        _friend.Texture = picture;
        _friend.Object.Rect.Sized(picture.Width * PictureScale, picture.Height * PictureScale);
        _friend.Object.Rect.At(0, m_main_space.Size.Y / 2 - Overlap);
    }

    void ShowThing()
    {
        if (_item.Exists)
            _icon.SetIconData(_item);
        else
            _icon.SetIconDataAtTexture(_reward.Type switch
            {
                eTreasureType.Gold => ConstantName.SKILL_ICON_GOLD,
                eTreasureType.Job => ConstantName.SKILL_ICON_JOB,
                _ => -1,
            });
        _name.Text = _reward.Type switch
        {
            eTreasureType.Gold => $"{_reward.Count}",
            eTreasureType.Job => Tables.m_job_name[_reward.Id],
            eTreasureType.None => GetLocaleText(MAP_TREASURE_GET_NONE_ID),
            _ => _item.Name,
        };
        // Picture and name stand in the middle together.
        var left = _reward.Type == eTreasureType.None ? 0 : NameLeft;
        _name.Object.Rect.Fill(left: left);
        _thing.Sized(left + _name.Measure(_name.Text).X, IconSize);
    }

    void ShowDetails(bool shown)
    {
        m_delta_space.Active = shown;
        m_main_space.Object.Active = !shown;
        if (shown)
            _details.SetViewData(_item);
    }
}
