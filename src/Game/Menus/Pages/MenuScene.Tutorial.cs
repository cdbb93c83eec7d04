using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

// What a page explains when the player reaches it for the first time in a game.
public sealed partial class MenuScene
{
    public const int TUTO_TYPE_PSV = 0, TUTO_TYPE_STR = 1, TUTO_TYPE_ITEM = 2, TUTO_TYPE_WARP = 3;

    /// <summary>A lesson is shown only once, so it cannot be closed before there was time to see it.</summary>
    const float TUTO_WAIT_TIME = 1.5f;

    /// <summary>Over the highest layer of pages.</summary>
    const int TutorialOrder = FirstOrder + 5;

    ReadingWindow? _tutorial;

    /// <summary>True the first time that a game asks for this type.</summary>
    public static bool Tuto_CheckNeed(int type)
    {
        if (type is < TUTO_TYPE_PSV or > TUTO_TYPE_WARP)
            return false;
        var flags = EventManager.Instance.Flags;
        var shown = flags[ConstantName.FLAG_TUTO_PSV + type];
        flags[ConstantName.FLAG_TUTO_PSV + type] = true;
        return !shown;
    }

    /// <summary>Opens or closes the overlay. While it is open, the page gets no step.</summary>
    public void Tuto_SetActive(bool active, int type = -1)
    {
        _tutorial?.Destroy();
        _tutorial = active ? new ReadingWindow(Object, TutorialOrder, GetLocaleText(TUTO_MENU_SKILL_ID + type), TUTO_WAIT_TIME) : null;
    }

    bool Tuto_Proc()
    {
        if (_tutorial == null)
            return false;
        if (_tutorial.Step())
            Tuto_SetActive(false);
        return true;
    }
}
