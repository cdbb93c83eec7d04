/*
 * Builds one button per choice, all equally wide across the box and in one radio group. A press
 * reports the choice's value and the group number as a Select action. The colours of face and
 * label are set here only through Chosen, so the owner has to set it at the start and again after
 * each choice it accepts.
 */
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>Buttons side by side of which one holds: the lit, slightly wider one among grey ones. A press tells its value as the index.</summary>
public sealed class ChoiceRow
{
    const float Widening = 12, WideningTime = 0.1f;

    static readonly Color Unlit = new(0.5f, 0.5f, 0.5f);

    readonly ButtonSelectColorAnimation[] _buttons;

    public ChoiceRow(UiRect box, int group, params ReadOnlySpan<(int Value, int Text)> choices)
    {
        _buttons = new ButtonSelectColorAnimation[choices.Length];
        // The last button has no gap after it, so one gap is added before dividing: if the gap
        // were 10, three buttons in 320 would get a pitch of 110 and a width of 100.
        var pitch = (box.Group().Size.X + Kit.Gap) / choices.Length;
        var width = pitch - Kit.Gap;
        var look = new ButtonSelectColorSetting
        {
            DefaultColor = Color.Clear, ShowTime = WideningTime, HideTime = WideningTime, ExtendWidth = width + Widening,
        };
        for (var i = 0; i < choices.Length; i++)
        {
            var face = box.Box($"btn_{i}").Pin(0, 0.5f).At(i * pitch, 0).Sized(width, Kit.RowHeight).Frame("button");
            face.MovePivot(new(0.5f));
            face.Object.Add<Button>();
            _buttons[i] = face.Object.Add(new ButtonSelectColorAnimation
            {
                ActionType = eButtonActionType.Select,
                SelectIndex = choices[i].Value,
                GroupIndex = group,
                SeName = ConstantName.SE_CURSOR_CONFIRM,
                AnimData = look,
                ColorChangeTarget = face.Box("light").Fill().Frame("button_lit").Object.Get<Image>()!,
            });
            _buttons[i].Caption(choices[i].Text, Kit.TextSmall);
        }
    }

    public ButtonController[] Buttons => _buttons;

    public int Chosen
    {
        set
        {
            foreach (var button in _buttons)
            {
                // Compares values, not positions; a value that no choice has leaves the whole row
                // grey.
                var chosen = button.SelectIndex == value;
                (button.Get<Image>()!.Color, button.Object.Below<Label>()!.Color) = chosen ? (Color.White, Kit.Ink) : (Unlit, Kit.Paper);
                if (chosen)
                    button.RequestStatePush();
                else
                    button.RequestPullAnimation();
            }
        }
    }
}
