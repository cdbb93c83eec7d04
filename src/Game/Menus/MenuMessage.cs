using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The questions and notices of all menu screens: they stand there at once, dim what lies behind, and begin on the safer answer. While
/// one is open, a screen steps nothing else.
/// </summary>
static class MenuMessage
{
    static SysMesController Window => UIManager.Instance.m_sysmes_ctrl;

    /// <summary>One frame of keys and taps; false when there is nothing to answer.</summary>
    public static bool Step()
    {
        if (!Window.IsOpen)
            return false;
        Window.InputProcess();
        return true;
    }

    public static void Ask(string text, int yes, int no, Action whenYes, Action? whenNo = null, int yesSound = ConstantName.SE_CURSOR_CONFIRM) =>
        Open(new SysMes(text)
        {
            YesText = GetLocaleText(yes), Yes = whenYes, YesSe = yesSound,
            NoText = GetLocaleText(no), No = whenNo, StartsOnNo = true,
        });

    public static void Ask(int text, int yes, int no, Action whenYes) => Ask(GetLocaleText(text), yes, no, whenYes);

    /// <summary>A question about something. Japanese says both in one sentence; English names the thing first.</summary>
    public static string About(string thing, int question, string between = "\n") =>
        thing + (LocaleManager.Language == eLocaleLanguage.JP ? "" : between) + GetLocaleText(question);

    /// <param name="after">Runs when the player has read it.</param>
    public static void Tell(string text, int ok, Action? after = null) =>
        Open(new SysMes(text) { YesText = GetLocaleText(ok), Yes = after, No = after });

    public static void Tell(int text, int ok) => Tell(GetLocaleText(text), ok);

    static void Open(SysMes message)
    {
        UIManager.Instance.ResetButtonData();
        Window.Register(message with
        {
            Scene = SysMes.eSceneType.Menu, FadeCancel = true, WaitCancel = true, UseBackFilter = true, UseBackBtn = true,
        });
    }
}
