using System.Text;

namespace Fernway.Debug;

/// <summary>What the pad and the keyboard say, raw and as the game's keys. The tool hears them while the game does not.</summary>
public sealed class HardkeyPage : DebugPage
{
    const int Buttons = 10, Axes = 8;

    protected override void Draw()
    {
        var pad = Engine.Current.Input.Pad;
        var raw = new StringBuilder();
        for (var i = 0; i < Buttons; i++)
            raw.Append($"Btn {i}　：　{(pad.Button(i) ? 1 : 0)}\n");
        for (var i = 0; i < Axes; i++)
            raw.Append($"\nAxis {"XY345678"[i]}　：　{FieldPage.Decimal(pad.Axis(i))}");
        var keys = string.Join('\n', Enum.GetValues<GamePadController.Key>()
            .Select(key => $"{key}　：　{(DebugManager.Instance.Keys.Held(key) ? 1 : 0)}"));
        Row(() =>
        {
            Text(raw.ToString(), Width / 2, 1000);
            Text(keys, Width / 2, 1000);
        });
    }
}
