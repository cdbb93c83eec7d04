/*
 * Builds the details panel once in the constructor and refills the same labels each time
 * SetViewData is called. Below the head with icon, name, type and cost lie two boxes over the same
 * area, one for skills and one for passives, so at most one of them may be active. SetViewData
 * picks the box, fills the head and hands a skill's cells on to ShowSkill. GetName is static
 * because the list rows show the same names.
 */
using System.Numerics;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>
/// The window beside a list of skills or passives that tells everything about the chosen one, in the menus and in battle.
/// </summary>
public sealed class SkillUIDataView
{
    const string SKILL_DAMAGE_ZERO_TEXT = "-";
    const float IconSize = 96, CellHeight = 72, CaptionWidth = 150;
    static readonly Vector2 Left = new(0, 0.5f), Right = new(1, 0.5f);

    readonly ItemIcon _icon;
    readonly Label _name, _type, _cost, _element, _power, _target, _range;
    readonly SceneObject _skillSpace, _passiveSpace;
    readonly DescriptionPane _skillText, _passiveText;

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <param name="window">Has its size and its frame already.</param>
    public SkillUIDataView(UiRect window)
    {
        var width = window.Size.X - 2 * Kit.Margin;
        var head = window.Box("equip_icon").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(width, IconSize);
        _icon = new ItemIcon(head.Box("icon").Pin(0, 1).Sized(IconSize, IconSize));
        const float Beside = IconSize + Kit.Gap * 1.5f;
        // The name takes the upper 52 of the head's 96 units. Type and cost share the 44 below it,
        // one aligned left and the other right, so long texts there can run into each other.
        _name = head.Box("name").Fill(Beside, IconSize - 52).Text("", alignment: Left);
        _type = head.Box("type").Fill(Beside, 0, 0, 52).Text("", Kit.TextSmall, Kit.Orange, Left);
        _cost = head.Box("value").Fill(Beside, 0, 0, 52).Text("", Kit.TextSmall, Kit.Blue, Right);

        const float Top = Kit.Margin + IconSize + Kit.Gap * 1.5f;
        var skill = window.Box("skill_space").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Top);
        _element = AddCell(skill, 0, SKILL_TAB_ELEMENT_ID);
        _power = AddCell(skill, 1, SKILL_TAB_DAMAGE_ID);
        _target = AddCell(skill, 2, SKILL_TAB_TARGET_ID);
        _range = AddCell(skill, 3, SKILL_TAB_RANGE_ID);
        // The four cells stand in two lines of two, so the description begins below two cell
        // heights and their gaps. A fifth cell would need a third line here.
        _skillText = new DescriptionPane(skill.Box("description").Fill(top: 2 * (CellHeight + Kit.Gap)));
        var passive = window.Box("passive_space").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Top);
        _passiveText = new DescriptionPane(passive.Box("description").Fill());
        (_skillSpace, _passiveSpace) = (skill.Object, passive.Object);
    }

    /// <summary>The name with the star level at which a character knows it; "None" for the id -1.</summary>
    public static string GetName(bool psv, int id, int chara) => id == -1 ? GetLocaleText(UTIL_NOT_LIST_ID)
        : psv ? Tables.Psv_GetName(id, new(true, chara))
        : Tables.Skill_GetName(id, new(true, chara));

    /// <param name="id">-1 for an empty list.</param>
    /// <param name="chara">The character whose star level counts, or -1.</param>
    public void SetViewData(bool psv, int id, int chara)
    {
        // With the id -1 both boxes are hidden, and only the head remains, with the name for
        // "None".
        _skillSpace.Active = id != -1 && !psv;
        _passiveSpace.Active = id != -1 && psv;
        var learned = ShownItem.Learned(psv, id);
        _icon.SetIconData(learned);
        _name.Text = GetName(psv, id, chara);
        // Cleared first because the branches below don't write both: a passive sets no cost, and
        // the id -1 sets neither. Without this the previous entry's texts would stay.
        _type.Text = _cost.Text = "";
        if (_skillSpace.Active)
            ShowSkill(id, chara);
        else if (_passiveSpace.Active)
        {
            _type.Text = learned.TypeName;
            _passiveText.Show(learned.Text, learned.Icon);
        }
    }

    /// <summary>
    /// Needs a real id, since it indexes the skill table directly; SetViewData calls it only when
    /// the id is not -1.
    /// </summary>
    void ShowSkill(int id, int chara)
    {
        _type.Text = Tables.Skill_GetTypeName(id);
        // The placeholder must match the one in the locale text exactly. Otherwise Replace changes
        // nothing and the number is missing.
        _cost.Text = GetLocaleText(UTIL_LOST_SP_ID).Replace("【消費する数値】", $"{Tables.Skill_GetLostSpValue(id)}");
        _element.Text = ((eElement)Tables.m_skill_i[id, SKILL_I_ELEMENT]).GetName();
        _power.Text = PowerText(id, chara);
        _target.Text = Tables.Skill_GetTargetName(id, new(true, chara));
        _range.Text = Tables.Skill_GetRangeName(id, new(true, chara));
        _skillText.Show(Tables.Skill_GetText(id), ShownItem.Learned(psv: false, id).Icon);
    }

    /// <summary>
    /// A dash for anything but an attack. An attack of power 120 gives "120" with one hit; with
    /// three hits both numbers go into the multi-hit text. The hit count depends on the character,
    /// the power does not.
    /// </summary>
    static string PowerText(int id, int chara)
    {
        if (Tables.Skill_GetType(id) != eSkillType.Attack)
            return SKILL_DAMAGE_ZERO_TEXT;
        var (power, hits) = (Tables.Skill_GetViewPower(id), Tables.Skill_GetHit(id, new(true, chara)));
        return hits > 1
            ? GetLocaleText(SKILL_DAMAGE_MULTI_HIT_FORMAT_ID).Replace("【威力】", $"{power}").Replace("【打数】", $"{hits}")
            : $"{power}";
    }

    static Label AddCell(UiRect space, int number, int caption)
    {
        var (line, column) = Math.DivRem(number, 2);
        var cell = space.Box($"tab_{number + 1}").Pin(column, 1).At(0, -line * (CellHeight + Kit.Gap));
        cell.Sized((space.Size.X - Kit.Gap) / 2, CellHeight).Row();
        cell.Box("title").Pin(0, 0.5f).Sized(CaptionWidth, CellHeight).Frame("row_dark")
            .Box("text").Fill().Text(caption, Kit.TextSmall, Kit.Paper);
        return cell.Box("name").Fill(left: CaptionWidth).Text("", Kit.TextSmall);
    }
}
