namespace Fernway.Ui;

/// <summary>A number on the corner of a button: so much is new behind it.</summary>
public sealed class Badge
{
    const float Size = 48;

    readonly UiRect _box;
    readonly Label _text;

    public Badge(UiRect button)
    {
        _box = button.Box("hukidasi").Pin(1, 1).At(12, 12).Sized(Size, Size).Frame("button_dark");
        _text = _box.Box("text").Fill(bottom: 4).Text("", Kit.TextTiny, Kit.Paper);
        _box.Object.Active = false;
    }

    public int Count
    {
        set
        {
            _box.Object.Active = value > 0;
            _text.Text = $"{value}";
        }
    }
}
