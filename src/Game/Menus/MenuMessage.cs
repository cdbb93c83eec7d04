using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The questions and notices of all menu screens: they stand there at once, dim what lies behind, and begin on the safer answer. While
/// one is open, a screen steps nothing else.
/// </summary>
static class MenuMessage
{
    /// <summary>One frame of keys and taps; false when there is nothing to answer.</summary>
    public static bool Step()
    {
        if (!UIManager.Instance.SysMes_CheckEnabled())
            return false;
        UIManager.Instance.SysMes_InputProcess();
        return true;
    }

    public static void Ask(string text, int yes, int no, Action whenYes, Action? whenNo = null,
        int yesSound = ConstantName.SE_CURSOR_CONFIRM) =>
        Open(Question(text, yes, no, whenYes) with { YesSe = yesSound, No = whenNo });

    public static void Ask(int text, int yes, int no, Action whenYes, SysMes.eSceneType scene = SysMes.eSceneType.Menu) =>
        Open(Question(GetLocaleText(text), yes, no, whenYes), scene);

    /// <summary>A question for <see cref="Open"/>, for a caller that changes more about it.</summary>
    public static SysMes Question(string text, int yes, int no, Action whenYes) =>
        new(text) { YesText = GetLocaleText(yes), Yes = whenYes, NoText = GetLocaleText(no), StartsOnNo = true };

    /// <summary>A question about something. Japanese says both in one sentence; English names the thing first.</summary>
    public static string About(string thing, int question, string between = "\n") =>
        thing + (LocaleManager.Language == eLocaleLanguage.JP ? "" : between) + GetLocaleText(question);

    /// <param name="after">Runs when the player has read it.</param>
    public static void Tell(string text, int ok, Action? after = null) =>
        Open(new SysMes(text) { YesText = GetLocaleText(ok), Yes = after, No = after });

    public static void Tell(int text, int ok) => Tell(GetLocaleText(text), ok);

    public static void Open(SysMes message, SysMes.eSceneType scene = SysMes.eSceneType.Menu)
    {
        UIManager.Instance.ResetButtonData();
        UIManager.Instance.SysMes_Register(message with
        {
            Scene = scene, FadeCancel = true, WaitCancel = true, UseBackFilter = true, UseBackBtn = true,
        });
    }
}
