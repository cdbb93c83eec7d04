using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>One button of a <see cref="CharaSelectWindow"/>: a face, the name below it, and perhaps a mark above it.</summary>
sealed class FaceCell
{
    public const float Height = 160;
    const float FaceWidth = 96, FaceHeight = 84, MarkHeight = 30, MarkSize = 20;
    static readonly Color Pale = new(1, 1, 1, 0.35f);

    readonly Image _face, _mark;
    readonly Label _name, _markText;

    /// <param name="box">Has its size already.</param>
    /// <param name="index">What a press tells.</param>
    public FaceCell(UiRect box, int index)
    {
        Box = box;
        Button = box.Row().Surface(index);
        _face = box.Box("face").Pin(0.5f, 1).At(0, -MarkHeight - 4).Object.Add<Image>();
        // The hand keeps to this cell as far as it can, so that it hides neither a neighbour's face nor the mark.
        HandPlace = box.Box("hand_place").Pin(0.5f, 0.5f).Sized(FaceWidth + Kit.Gap, Height);
        _name = box.Box("name").Pin(0.5f, 0).At(0, 6).Sized(box.Size.X - 12, 36).Text("");
        var mark = box.Box("mark").Pin(0.5f, 1).At(0, -3).Sized(box.Size.X - 6, MarkHeight);
        _mark = mark.Object.Add<Image>();
        _markText = mark.Box("text").Fill().Text("", color: Kit.Paper);
        box.Object.Active = false;
    }

    public UiRect Box { get; }
    public UiRect HandPlace { get; }
    public ButtonController Button { get; }

    /// <param name="mark">An interface text, or -1; and whether the character cannot be had.</param>
    public void ShowCharacter(int character, (int Text, bool Pale) mark) =>
        Show(Skin.Current[$"face_{character}"], FaceWidth, LoadDataManager.Instance.Chara_GetName(character, true), mark);

    public void ShowSign(string piece, string name) => Show(Skin.Current[piece], FaceHeight, name, (-1, false));

    void Show(Sprite? picture, float width, string name, (int Text, bool Pale) mark)
    {
        (_face.Sprite, _face.Color) = (picture, mark.Pale ? Pale : Color.White);
        _face.Object.Rect.Sized(width, FaceHeight);
        _name.SetFitted(name, Kit.TextTiny);
        _name.Color = mark.Pale ? ConstantName.GetTextColor_Gray() : Kit.Ink;
        _mark.Object.Active = mark.Text != -1;
        if (mark.Text == -1)
            return;
        _mark.Color = mark.Pale ? ConstantName.GetTextColor_Gray() : Kit.Green;
        _markText.SetFitted(LocaleTextNames.GetLocaleText(mark.Text), MarkSize);
    }
}
