using Fernway.Ui;

namespace Fernway.Debug;

/// <summary>What the pad and the keyboard say, raw and as the game's keys. The tool hears them while the game does not.</summary>
public sealed class HardkeyPage : DebugPage
{
    const int Buttons = 10;
    const string Axes = "XY345678";

    protected override void Draw() => UseHorizontalScope(() =>
    {
        Button("コード確認", () => Open(new ReadoutPage(Codes)));
        Button("キー確認", () => Open(new ReadoutPage(KeyNames)));
    });

    static IEnumerable<string> Codes()
    {
        var pad = Engine.Current.Input.Pad;
        return Enumerable.Range(0, Buttons).Select(i => $"Btn {i}　：　{(pad.Button(i) ? 1 : 0)}")
            .Append("")
            .Concat(Axes.Select((name, i) => $"Axis {name}　：　{Decimal(pad.Axis(i))}"));
    }

    static IEnumerable<string> KeyNames() =>
        Enum.GetValues<GamePadController.Key>().Select(key => $"{key}　：　{(DebugManager.Instance.Keys.Held(key) ? 1 : 0)}");

    sealed class ReadoutPage(Func<IEnumerable<string>> lines) : DebugPage
    {
        protected override void Draw() => Text(string.Join('\n', lines()));
    }
}
