using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>A skill or a passive in one line: icon, name with the character's star level, and what a skill costs.</summary>
public sealed class SkillRow
{
    const float IconSize = 64, NameLeft = 92, CostWidth = 120;

    readonly SkillIcon _icon;
    readonly Label _name, _cost, _unit;

    /// <param name="box">Has its size and its frame already.</param>
    public SkillRow(UiRect box)
    {
        _icon = new SkillIcon(box.Box("Icon").Pin(0, 0.5f).At(12, 1).Sized(IconSize, IconSize));
        _name = box.Box("Name").Fill(NameLeft, 0, CostWidth + Kit.Gap).Text("", Kit.TextSmall, alignment: new(0, 0.5f));
        var cost = box.Box("SP").Pin(1, 0.5f).At(-20, 0).Sized(CostWidth, IconSize);
        _cost = cost.Text("", Kit.TextSmall, alignment: new(1, 0.5f));
        _unit = cost.Box("unit").Fill(left: 20).Text(UTIL_SP_ID, Kit.TextTiny, alignment: new(0, 0.5f));
    }

    /// <param name="id">-1 for the row of an empty list.</param>
    /// <param name="chara">-1 for the plain name.</param>
    public void Show(bool psv, int id, int chara, bool usable = true)
    {
        _icon.Show(psv, id, dark: !usable);
        _name.Text = SkillUIDataView.GetName(psv, id, chara);
        _cost.Object.Active = !psv && id != -1;
        if (_cost.Object.Active)
            _cost.Text = $"{LoadDataManager.Instance.Skill_GetLostSpValue(id)}";
        _name.Color = _cost.Color = usable ? ConstantName.GetTextColor_Default() : ConstantName.GetTextColor_Gray();
        _unit.Color = usable ? Kit.Green : _name.Color;
    }
}
