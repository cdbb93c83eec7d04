using System.Numerics;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Shows what the party just got on the field. It has been given already: this only tells of it.</summary>
public sealed class TreasureUIController : Dialog, IFieldDialog
{
    const float FadeTime = 0.1f, IconSize = 96, NameLeft = 150;

    Reward _reward;
    Label _text = null!, _name = null!, _friendName = null!;
    Image _icon = null!;
    RawImage _friend = null!;
    UiRect _thing = null!, _stars = null!;
    ButtonDownAnimation _ok = null!;
    BtnConnector m_hk = null!;
    AssetLoad<Texture>? _picture;

    protected override int Order => 35;

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>Also while the picture of a new friend is on its way.</summary>
    public bool CheckEnable() => IsOpen || _picture != null;

    protected override void Created()
    {
        base.Created();
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.RewardGot += ProcStart;
    }

    protected override void Build(UiRect screen)
    {
        var window = screen.Box("window").Sized(900, 440).Window().Cover();
        _text = window.Box("text").Pin(0.5f, 1).At(0, -40).Sized(820, 60).Text("");
        _thing = window.Box("equip_icon").At(0, 20).Sized(600, IconSize);
        _icon = _thing.Box("icon").Pin(0, 0.5f).Sized(IconSize, IconSize).Object.Add<Image>();
        _name = _thing.Box("name").Fill(left: NameLeft).Text("", Kit.TextBig, alignment: new Vector2(0, 0.5f));
        _stars = _thing.Box("star_space").Pin(0, 0).At(NameLeft, -30).Sized(300, 48);
        _friend = screen.Box("chip").Pin(0.5f, 0).Object.Add<RawImage>();
        _friendName = window.Box("monster").At(0, 20).Sized(820, IconSize).Text("", Kit.TextBig);
        _ok = window.Box("yes").Pin(0.5f, 0).At(0, 44).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        _ok.Caption(MAP_TREASURE_OK_BTN_TEXT_ID);
        m_hk = screen.Cursor();
        m_hk.Links.AddRow(_ok);
    }

    public void ProcStart(Reward reward, int row)
    {
        _reward = reward;
        if (reward.Type == eTreasureType.Friend)
            _picture = Engine.Current.Assets.Load<Texture>(Texture_Names.GetFileName(reward.Id), _ => Show(row));
        else
            Show(row);
    }

    public void InputProc()
    {
        if (!TakesInput)
            return;
        m_hk.KeyProc();
        if (GamePadController.PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(_ok.Object);
        if (UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) != (int)eButtonUniqueType.Menu_Common_Yes)
            return;
        Close(FadeTime);
        IFieldUi.Current?.UI_ShowProc();
        if (_reward.Type != eTreasureType.Skill)
            return;
        // A skill may be what a quest was waiting for.
        SaveDataManager.Instance.Quest_AllUpdate();
        var caption = Get<MapScene>()!.Caption;
        caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, _come_back_btl: true);
        caption.MenuText_ProcCheck();
    }

    void Show(int row)
    {
        var isFriend = _reward.Type == eTreasureType.Friend;
        _text.Text = _reward.Type == eTreasureType.None ? "" : GetLocaleText(isFriend ? MAP_FRIEND_GET_ID : MAP_TREASURE_GET_ID);
        _thing.Object.Active = !isFriend;
        _friendName.Object.Active = isFriend;
        _friend.Object.Active = isFriend && _picture?.Result != null;
        if (isFriend)
            ShowFriend();
        else
            ShowThing(row);
        _picture = null;
        AudioManager.Instance.SE_Play(ConstantName.SE_GET_REWARD);
        IFieldUi.Current?.UI_HideProc();
        Open(FadeTime, wait: 0);
        m_hk.Initialize();
    }

    void ShowFriend()
    {
        _friendName.Text = Tables.Chara_GetName(_reward.Id, true);
        if (_picture?.Result is not { } picture)
            return;
        _friend.Texture = picture;
        _friend.Object.Rect.Sized(picture.Width * 3, picture.Height * 3).At(0, 220);
    }

    void ShowThing(int row)
    {
        var (icon, name) = _reward.Type switch
        {
            eTreasureType.Gold => (ConstantName.SKILL_ICON_GOLD, $"{_reward.Count}"),
            eTreasureType.Item when row != -1 => (Tables.Item_GetIcon(_reward.Id),
                SaveDataManager.Instance.Item_GetName(SaveDataManager.Item_GetKindAtID(_reward.Id), row)),
            eTreasureType.Item => (Tables.Item_GetIcon(_reward.Id), Tables.Item_GetName(_reward.Id)),
            eTreasureType.Skill => (Tables.m_psv_i[_reward.Id, PSV_I_ICON_ID], Tables.m_psv_s[_reward.Id, PSV_S_NAME]),
            eTreasureType.Job => (ConstantName.SKILL_ICON_JOB, Tables.m_job_name[_reward.Id]),
            _ => (-1, GetLocaleText(MAP_TREASURE_GET_NONE_ID)),
        };
        _name.Text = name;
        _icon.Sprite = ItemIcons.Current[icon];
        _icon.Object.Active = _icon.Sprite != null;
        // Picture and name stand in the middle together.
        var left = _icon.Object.Active ? NameLeft : 0;
        _name.Object.Rect.Fill(left: left);
        _thing.Sized(left + _name.Measure(name).X, IconSize);
        ShowStars(_reward.StrengthLevel);
    }

    void ShowStars(int count)
    {
        const int Gold = 5;
        while (_stars.Object.ChildCount < count)
            _stars.Box("star").Pin(0, 0.5f).At(_stars.Object.ChildCount * 52 - 52, 0).Sign("star_silver");
        for (var i = 0; i < _stars.Object.ChildCount; i++)
        {
            var star = _stars.Object.Child(i);
            star.Active = i < count;
            star.Get<Image>()!.Sprite = Skin.Current[count >= Gold ? "star_gold" : "star_silver"];
        }
    }
}
