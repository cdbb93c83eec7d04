/*
 * Draws one place of the party: figure, element, name, level, HP and a header for locked
 * characters. The constructor lays out the parts once, with empty texts, and Show fills them from
 * the save data and the tables. The card does not remember the character or watch the save, so its
 * owner has to call Show again after a change to that place or to the character's data.
 */
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>One place of the party in the party editor, with the character that stands there.</summary>
sealed class MemberCard
{
    /// <summary>From one card to the next.</summary>
    public const float Pitch = 400;

    /// <summary>
    /// The parts that depend on the character; Show sets each of them for an empty place too, so
    /// nothing stays from the one before.
    /// </summary>
    readonly PartyFigure _figure;
    readonly Image _element;
    readonly Label _name, _level, _hp;
    readonly SceneObject _locked;

    /// <param name="place">What a press tells.</param>
    public MemberCard(UiRect box, int place)
    {
        // The card is narrower than Pitch by one gap, so cards placed a Pitch apart do not touch.
        Box = box.Sized(Pitch - Kit.Gap, 290).Row();
        Button = box.Surface(place);
        // The figure hangs on a box without size, which serves only as the point where it stands.
        _figure = PartyFigure.AddTo(box.Box("chip").Pin(0.5f, 1).Sized(0, 0).At(0, -180), scale: 5);
        HandPlace = box.Box("hand_place").Pin(0.5f, 1).At(0, -70).Sized(170, 110);
        _element = box.Box("element").Pin(0, 1).At(Kit.Gap, -Kit.Gap).Sized(60, 60).Object.Add<Image>();
        _name = box.Box("name").Pin(0.5f, 0).At(0, 52).Sized(340, 50).Text("");
        _level = box.Box("level").Pin(0, 0).At(Kit.Margin, 12).Sized(150, 44).Text("", Kit.TextSmall, Kit.Green, new(0, 0.5f));
        _hp = box.Box("hp").Pin(1, 0).At(-Kit.Margin, 12).Sized(150, 44).Text("", Kit.TextSmall, Kit.Green, new(1, 0.5f));
        var header = box.Box("header").Pin(1, 1).At(-12, -12).Sized(100, 40).Fill(Kit.Orange);
        header.Box("text").Fill().Text(MENU_PARTY_HEADER_FIX_ID, Kit.TextTiny, Kit.Paper);
        // The whole header is kept as one object, so that its background and text appear and
        // vanish together.
        _locked = header.Object;
    }

    public UiRect Box { get; }

    /// <summary>The hand points at the figure, within the card.</summary>
    public UiRect HandPlace { get; }
    public ButtonController Button { get; }

    /// <param name="id">-1 for an empty place.</param>
    public void Show(int id)
    {
        var save = SaveDataManager.Instance;
        _figure.Show(id);
        _element.ShowElement(id == -1 ? eElement.None : (eElement)save.Chara_GetElement(id));
        // The test for -1 comes first, because an empty place has no character whose lock could be
        // asked for.
        _locked.Active = id != -1 && save.Chara_CheckPartyLock(id);
        _name.Color = id == -1 ? ConstantName.GetTextColor_Gray() : Kit.Ink;
        var name = id == -1 ? GetLocaleText(MENU_PARTY_CHARA_NAME_EMPTY_ID) : LoadDataManager.Instance.Chara_GetName(id, true);
        // Names differ in length and the label is only 340 wide, so the text is set through
        // fitting, not directly.
        _name.SetFitted(name, Kit.TextNormal);
        // An empty place gets its own texts and ends here; the lines below need a valid character.
        if (id == -1)
        {
            (_level.Text, _hp.Text) = (GetLocaleText(MENU_PARTY_CHARA_LEVEL_EMPTY_ID), GetLocaleText(MENU_PARTY_CHARA_HP_EMPTY_ID));
            return;
        }
        // The number replaces a marker in the localized text, so level 12 appears wherever the
        // translation has put that marker.
        _level.Text = GetLocaleText(MENU_PARTY_CHARA_LEVEL_ID).Replace("【レベル値】", $"{save.Chara_GetLevel(id)}");
        _hp.Text = GetLocaleText(MENU_PARTY_CHARA_HP_ID).Replace("【HP値】", $"{save.Chara_GetStatus(id, SaveDataManager.STATUS_HP)}");
    }
}
