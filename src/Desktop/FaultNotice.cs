using System.Numerics;
using System.Text;

namespace Fernway.Desktop;

/// <summary>
/// What the window shows when the game cannot start, or a fault has stopped it, so that it does not just vanish. It stands on an engine
/// of its own and speaks both languages, because the game's own texts may be what failed.
/// </summary>
static class FaultNotice
{
    const string ReportFile = "fault.txt";
    const float TextSize = 32, Width = Screen.Width - 200;

    /// <summary>Logs the fault and prepares the notice.</summary>
    public static Engine Make(Exception fault, Engine stopped)
    {
        stopped.Device.Log($"The game has stopped. {fault}");
        var reason = fault is StartupException ? fault.Message : Report(fault, stopped.Storage);
        var notice = new Engine { Font = stopped.Font };
        SceneObject.Make(null, "fault", screen =>
        {
            screen.Add<Canvas>();
            screen.Add("text").Add(new Label
            {
                Size = TextSize,
                Alignment = new Vector2(0.5f),
                LineSpacing = 1.3f,
                WithTags = false,
                Text = $"""
                    {Wrap(reason, notice.Font)}

                    ウィンドウを閉じると終了します。
                    Close the window to leave.
                    """,
            });
        });
        return notice;
    }

    /// <summary>Keeps the whole fault in a file, and says in short what happened.</summary>
    static string Report(Exception fault, Storage storage)
    {
        var kept = storage.Write(ReportFile, Encoding.UTF8.GetBytes(fault.ToString()), out _);
        return $"""
            問題が起きたため、ゲームを続けられません。セーブデータは残っています。
            The game cannot go on because of a fault. Your saved games are safe.

            {fault.Message}
            {(kept ? Path.Combine(storage.Folder, ReportFile) : "")}
            """;
    }

    /// <summary>Breaks at any letter: a path has no spaces to break at.</summary>
    static string Wrap(string text, Font font)
    {
        var (wrapped, line) = (new StringBuilder(), 0f);
        foreach (var letter in text.EnumerateRunes())
        {
            var width = font.Width(letter) * TextSize;
            line = letter.Value == '\n' ? 0 : line + width;
            if (line > Width)
            {
                wrapped.Append('\n');
                line = width;
            }
            wrapped.Append(letter);
        }
        return wrapped.ToString();
    }
}
