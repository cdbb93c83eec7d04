using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A place of the party, with whoever stands there.</summary>
sealed class MemberCard
{
    public const float Width = 400, Height = 380;

    readonly Portrait _portrait;
    readonly Image _element;
    readonly Label _name, _level, _hp;
    readonly SceneObject _locked;

    public MemberCard(UiRect box, int index)
    {
        box.Sized(Width, Height).Window();
        Button = box.Surface(eButtonUniqueType.Menu_Common_Slot_0 + index);
        _portrait = Portrait.AddTo(box.Box("chip").Pin(0.5f, 1).At(0, -30).Sized(192, 192), Portrait.Face);
        _element = box.Box("element").Pin(0, 1).At(30, -30).Sized(60, 60).Object.Add<Image>();
        _name = box.Box("name").Pin(0.5f, 0).At(0, 96).Sized(340, 50).Text("");
        _level = box.Box("level").Pin(0, 0).At(36, 40).Sized(160, 44).Text("", Kit.TextSmall, alignment: new(0, 0.5f));
        _hp = box.Box("hp").Pin(1, 0).At(-36, 40).Sized(160, 44).Text("", Kit.TextSmall, alignment: new(1, 0.5f));
        var header = box.Box("header").Pin(1, 1).At(-24, -24).Sized(110, 44).Fill(Kit.Green);
        header.Box("text").Fill().Text(MENU_PARTY_HEADER_FIX_ID, Kit.TextTiny, Kit.Paper);
        _locked = header.Object;
    }

    public ButtonController Button { get; }

    /// <param name="id">-1 for an empty place.</param>
    public void Show(int id)
    {
        var save = SaveDataManager.Instance;
        _portrait.Character = id;
        _element.Enabled = id != -1;
        _locked.Active = id != -1 && save.Chara_CheckPartyLock(id);
        if (id == -1)
        {
            (_name.Text, _level.Text, _hp.Text) = (GetLocaleText(MENU_PARTY_CHARA_NAME_EMPTY_ID),
                GetLocaleText(MENU_PARTY_CHARA_LEVEL_EMPTY_ID), GetLocaleText(MENU_PARTY_CHARA_HP_EMPTY_ID));
            return;
        }
        _element.Sprite = Skin.Current[$"element_{save.Chara_GetElement(id)}"];
        _name.Text = LoadDataManager.Instance.Chara_GetName(id, true);
        _level.Text = GetLocaleText(MENU_PARTY_CHARA_LEVEL_ID).Replace("【レベル値】", $"{save.Chara_GetLevel(id)}");
        _hp.Text = GetLocaleText(MENU_PARTY_CHARA_HP_ID).Replace("【HP値】", $"{save.Chara_GetStatus(id, SaveDataManager.STATUS_HP)}");
    }
}
