namespace Fernway.Ui;

/// <summary>
/// How the canvases lie over the field, from its buttons up to the notices. Keys and taps go the same way down. A script goes on speaking over
/// the screen that it has opened (<see cref="ScriptScreen"/>: the save slots and the party editor).
/// </summary>
public static class FrontOrder
{
    public const int Buttons = 1, Plate = 2, ScriptScreen = 3, Caption = 4, Balloon = 5, Dialog = 10, Question = 30,
        Reward = 35, Notice = 40;
}
