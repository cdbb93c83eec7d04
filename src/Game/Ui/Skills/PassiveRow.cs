using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Ui;

/// <summary>A passive with what it does: the icon at the left, the name beside it, and the description below the name.</summary>
public sealed class PassiveRow
{
    const float IconSize = 64, TextLeft = 96, NameHeight = 44, Inset = 10;

    readonly ItemIcon _icon;
    readonly Label _name;
    readonly LineBreakText _text;
    readonly bool _describes;

    /// <param name="box">Has its size and its frame already; 124 high holds two lines of description.</param>
    /// <param name="describes">False leaves the description out.</param>
    public PassiveRow(UiRect box, bool describes = true)
    {
        _describes = describes;
        _icon = new ItemIcon(box.Box("Icon").Pin(0, 0.5f).At(Kit.Gap, 1).Sized(IconSize, IconSize));
        _name = box.Box("name").Text("", Kit.TextSmall, alignment: new(0, 0.5f));
        var text = box.Box("text").Fill(TextLeft, Inset, Kit.Gap * 2, NameHeight + Inset);
        text.Text("", Kit.TextTiny, Kit.Green, new(0, 1));
        _text = text.Object.Add<LineBreakText>();
    }

    /// <param name="chara">-1 for the plain name.</param>
    public void Show(int id, int chara)
    {
        _icon.SetIconData(ShownItem.Learned(psv: true, id));
        (_name.Text, _name.Color) = (SkillUIDataView.GetName(psv: true, id, chara), ConstantName.GetTextColor_Default());
        if (!_describes)
        {
            ShowNameAlone();
            return;
        }
        _text.Object.Active = true;
        _text.SetText(LoadDataManager.Instance.Psv_GetText(id));

        // Name and description stand in the middle together, however many lines there are.
        var (label, height) = (_text.Get<Label>()!, _name.Object.Parent!.Rect.Size.Y);
        var top = Math.Max(0, (height - NameHeight - label.Measure(label.Text).Y) / 2 - Inset / 2);
        _name.Object.Rect.Fill(TextLeft, height - top - NameHeight, Kit.Gap, top);
        _text.Object.Rect.Fill(TextLeft, 0, Kit.Gap * 2, top + NameHeight);
    }

    /// <summary>Says why there is no passive.</summary>
    /// <param name="text">An interface text.</param>
    public void ShowEmpty(int text, bool grey)
    {
        _icon.SetIconData(ShownItem.Learned(psv: true, -1));
        _name.Text = LocaleTextNames.GetLocaleText(text);
        _name.Color = grey ? ConstantName.GetTextColor_Gray() : ConstantName.GetTextColor_Default();
        ShowNameAlone();
    }

    void ShowNameAlone()
    {
        _name.Object.Rect.Fill(TextLeft, 0, Kit.Gap);
        _text.Object.Active = false;
    }
}
