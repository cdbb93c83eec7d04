namespace Fernway.Ui;

/// <summary>Buttons side by side of which one holds: the lit one. A press tells its value as the index.</summary>
public sealed class ChoiceRow
{
    readonly (int Value, Image Face)[] _choices;

    public ChoiceRow(UiRect box, int group, params ReadOnlySpan<(int Value, int Text)> choices)
    {
        _choices = new (int, Image)[choices.Length];
        Buttons = new ButtonController[choices.Length];
        var width = (box.Size.X + Kit.Gap) / choices.Length;
        for (var i = 0; i < choices.Length; i++)
        {
            var button = box.Box($"btn_{i}").Pin(0, 0.5f).At(i * width, 0).Sized(width - Kit.Gap, Kit.RowHeight).Button(choices[i].Value, group);
            button.Caption(choices[i].Text, Kit.TextSmall);
            (Buttons[i], _choices[i]) = (button, (choices[i].Value, button.Get<Image>()!));
        }
    }

    public ButtonController[] Buttons { get; }

    public int Chosen
    {
        set
        {
            foreach (var choice in _choices)
                choice.Face.Sprite = Skin.Current[choice.Value == value ? "button_pressed" : "button"];
        }
    }
}
