using System.Numerics;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Frame.AssetNames;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Menus;

/// <summary>
/// Tells what the party has just been given on the field. A thing or a passive has a detail view; a new friend or a job has the
/// skill view.
/// </summary>
public sealed class TreasureUIController : Component, IRewardDialog
{
    const float BodyWidth = 940, BodyHeight = 440, IconSize = 96, NameLeft = 130;

    /// <summary>A friend's picture is enlarged so much, and so much of it is hidden behind the window.</summary>
    const float PictureScale = 2, Overlap = 80;

    /// <summary>From the middle to each of two buttons: far enough that the hand lies between them.</summary>
    const float ButtonAside = 212;

    SceneObject _screen = null!, m_main_space = null!, m_delta_space = null!;
    SkillUIController m_skill_ctrl = null!;
    BtnConnector m_hk = null!;
    ButtonController _back = null!, _detailButton = null!, _skillButton = null!;
    ButtonDownAnimation _ok = null!;
    UiRect _thing = null!;
    Label _text = null!, _name = null!;
    ItemIcon _icon = null!;
    RawImage _friend = null!;

    /// <summary>Equipment needs a tall window for its details; a passive or a treasure has only a few lines.</summary>
    (SceneObject Window, ItemUIDataView View) _equipmentDetails, _otherDetails;

    bool m_enable;
    eTreasureType m_type = eTreasureType.None;
    int m_temp_id = -1, m_temp_count;
    ShownItem _item;

    /// <summary>The picture of a new friend while it is being loaded.</summary>
    AssetLoad<Texture>? _picture;

    MapScene Field => Get<MapScene>()!;
    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>True from the start on, also while the picture of a new friend is on its way.</summary>
    public bool CheckEnable() => m_enable;

    public void ProcStart(eTreasureType type, int id, int count, int saveP)
    {
        (m_type, m_temp_id, m_temp_count, m_enable) = (type, id, count, true);
        _item = type switch
        {
            eTreasureType.Item => ShownItem.Offered(id) with { Row = saveP },
            eTreasureType.Skill => new ShownItem(SaveDataManager.ITEM_KIND_SKILL, -1, id),
            _ => ShownItem.None,
        };
        _picture = type == eTreasureType.Friend ? Engine.Current.Assets.Load<Texture>(Texture_Names.GetFileName(id)) : null;
        if (_picture == null)
            Open(null);
    }

    public void InputProc()
    {
        if (!m_enable || _picture is { Done: false })
            return;
        if (_picture != null)
            Open(_picture.Result);
        if (m_skill_ctrl.InputProc() || _back.IsCovered)
            return;
        _back.PressWithCross();
        if (!m_delta_space.Active)
        {
            m_hk.KeyProc();
            (_item.Exists ? _detailButton : _skillButton).PressIf(GamePadController.PUSH_TRIANGLE_ONE());
        }
        switch ((eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false))
        {
            case Menu_Back when m_delta_space.Active:
                Show(body: true);
                break;
            case Menu_Back or Menu_Common_Yes:
                Close();
                break;
            case Menu_Common_Change:
                Show(details: true);
                break;
            case Menu_Char_Skill:
                Show();
                var owner = m_type == eTreasureType.Job ? SkillUIController.PROC_TYPE_JOB : SkillUIController.PROC_TYPE_CHARA;
                m_skill_ctrl.SetEnable(owner, m_temp_id);
                break;
        }
    }

    public void Dismiss()
    {
        if (!m_enable)
            return;
        Field.Reward_RequestEffHide();
        (m_enable, _picture) = (false, null);
        _screen?.Active = false;
    }

    protected override void Created()
    {
        Field.Dialogs.Add(this);
        Field.m_treasure_ctrl = this;
    }

    /// <summary>Most visits to a map meet no reward, so the popup is built with the first one.</summary>
    void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Cover();
        var main = screen.Box("panel_main").Fill();
        var chip = main.Box("chip").At(0, BodyHeight / 2 - Overlap);
        chip.Pivot = new Vector2(0.5f, 0);
        _friend = chip.Object.Add<RawImage>();
        var window = main.Box("window").Sized(BodyWidth, BodyHeight).Window();
        _text = window.Box("text").Pin(0.5f, 1).At(0, -40).Sized(BodyWidth - 2 * Kit.Margin, 60).Text("");
        _thing = window.Box("equip_icon").At(0, 24);
        _icon = new ItemIcon(_thing.Box("icon").Pin(0, 0.5f).Sized(IconSize, IconSize));
        _name = _thing.Box("name").Text("", alignment: new Vector2(0, 0.5f));
        _ok = AddButton("yes", Menu_Common_Yes, MAP_TREASURE_OK_BTN_TEXT_ID);
        _detailButton = AddButton("change_btn", Menu_Common_Change, MENU_EQUIP_DETAIL_BUTTON_ID);
        _skillButton = AddButton("skill_btn", Menu_Char_Skill, MENU_CHARA_SKILL_BUTTON_ID);
        m_hk = main.Cursor();
        m_hk.Links.AddRow(_ok, _detailButton, _skillButton);
        m_main_space = main.Object;

        var delta = screen.Box("delta_space").Fill().Fill(Kit.Shade);
        (_equipmentDetails, _otherDetails) = (AddDetails(820), AddDetails(360));
        m_delta_space = delta.Object;
        _back = screen.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        m_skill_ctrl = new SkillUIController(screen);

        ButtonDownAnimation AddButton(string name, eButtonUniqueType id, int caption)
        {
            var button = window.Box(name).Pin(0.5f, 0).At(ButtonAside, 44).Sized(320, Kit.ButtonHeight).Button(id);
            button.Caption(caption);
            return button;
        }

        (SceneObject, ItemUIDataView) AddDetails(float height)
        {
            var box = delta.Box("delta_window").Sized(BodyWidth, height).Window();
            return (box.Object, new ItemUIDataView(box, ItemUIDataView.LIST_KIND_NORMAL));
        }
    }

    /// <param name="friend">Null for every other reward, and for a friend whose picture is missing.</param>
    void Open(Texture? friend)
    {
        _picture = null;
        _screen ??= Kit.Screen(Object, "Reward", FrontOrder.Reward, Build).Object;
        _screen.Active = true;
        m_skill_ctrl.Initialize(() => Show(body: true), backFilterEnable: true);
        Show(body: true);
        Field.Reward_RequestEffShow(MapScene.REWARD_KIND_TREASURE);
        Field.Reward_SetEffLayer(FrontOrder.Reward - 1);

        var caption = m_type == eTreasureType.Friend ? MAP_FRIEND_GET_ID : MAP_TREASURE_GET_ID;
        _text.Text = m_type == eTreasureType.None ? "" : GetLocaleText(caption);
        (_friend.Texture, _friend.Object.Active) = (friend, friend != null);
        if (friend != null)
            _friend.Object.Rect.Sized(friend.Width * PictureScale, friend.Height * PictureScale);
        ShowIconAndName();

        _detailButton.Object.Active = _item.Exists;
        _skillButton.Object.Active = m_type is eTreasureType.Friend or eTreasureType.Job;
        _ok.Object.Rect.At(_detailButton.Object.Active || _skillButton.Object.Active ? -ButtonAside : 0, 44);
        _ok.Reset();
        (_equipmentDetails.Window.Active, _otherDetails.Window.Active) = (_item.IsEquipment, !_item.IsEquipment);
        if (_item.Exists)
            (_item.IsEquipment ? _equipmentDetails : _otherDetails).View.SetViewData(_item);
        m_hk.Initialize();
    }

    /// <summary>Icon and name stand in the middle together.</summary>
    void ShowIconAndName()
    {
        var icon = m_type switch
        {
            eTreasureType.Gold => ConstantName.SKILL_ICON_GOLD,
            eTreasureType.Job => ConstantName.SKILL_ICON_JOB,
            _ => -1,
        };
        if (_item.Exists)
            _icon.SetIconData(_item);
        else
            _icon.SetIconDataAtTexture(icon);
        var left = _item.Exists || icon != -1 ? NameLeft : 0;
        _thing.Sized(BodyWidth - 2 * Kit.Margin, IconSize);
        _name.Object.Rect.Fill(left: left);
        _name.SetFitted(m_type switch
        {
            eTreasureType.Gold => $"{m_temp_count}",
            eTreasureType.Friend => Tables.Chara_GetName(m_temp_id, true),
            eTreasureType.Job => Tables.m_job_name[m_temp_id],
            eTreasureType.None => GetLocaleText(MAP_TREASURE_GET_NONE_ID),
            _ => _item.Name,
        }, Kit.TextBig);
        _thing.Sized(left + _name.Measure(_name.Text).X, IconSize);
    }

    /// <summary>Shows the body, the detail view, or neither while the skill view is open.</summary>
    void Show(bool body = false, bool details = false)
    {
        _screen.Rect.EndPresses();
        (m_main_space.Active, m_delta_space.Active, _back.Object.Active) = (body, details, body || details);
    }

    void Close()
    {
        Dismiss();
        if (m_type == eTreasureType.Skill)
        {
            // A passive may be what a quest was waiting for.
            SaveDataManager.Instance.Quest_AllUpdate();
            Field.Caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, true);
            Field.Caption.MenuText_ProcCheck();
        }
    }
}
