using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>A skill or a passive in one line: icon, name with the character's star level, and what a skill costs.</summary>
public sealed class SkillRow
{
    const float LargestIcon = 64, CostWidth = 96;

    readonly ItemIcon _icon;
    readonly Label _name, _cost, _unit;

    /// <param name="box">Has its size and its frame already.</param>
    public SkillRow(UiRect box)
    {
        var size = Math.Min(LargestIcon, box.Size.Y - 4);
        _icon = new ItemIcon(box.Box("Icon").Pin(0, 0.5f).At(12, 1).Sized(size, size));
        _name = box.Box("Name").Fill(size + 28, 0, CostWidth + 28).Text("", alignment: new(0, 0.5f));
        var cost = box.Box("SP").Pin(1, 0.5f).At(-20, 0).Sized(CostWidth, size);
        _cost = cost.Text("", Kit.TextSmall, alignment: new(1, 0.5f));
        _unit = cost.Box("unit").Fill(left: 8).Text(UTIL_SP_ID, Kit.TextTiny, alignment: new(0, 0.5f));
    }

    /// <param name="id">-1 for the row of an empty list.</param>
    /// <param name="chara">-1 for the plain name.</param>
    public void Show(bool psv, int id, int chara, bool usable = true)
    {
        _icon.SetIconData(ShownItem.Learned(psv, id), dark: !usable);
        _name.SetFitted(SkillUIDataView.GetName(psv, id, chara), Kit.TextSmall);
        _cost.Object.Active = !psv && id != -1;
        if (_cost.Object.Active)
            _cost.Text = $"{LoadDataManager.Instance.Skill_GetLostSpValue(id)}";
        _name.Color = _cost.Color = usable ? ConstantName.GetTextColor_Default() : ConstantName.GetTextColor_Gray();
        _unit.Color = usable ? Kit.Green : _name.Color;
    }
}
