using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Scenario;

/// <summary>
/// Scripts speak and ask one after the other, so that every answer reaches the script that waits for it. A command that opens a window
/// first asks here whether it has to wait.
/// </summary>
static class ScriptWindows
{
    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    /// <summary>For words: they wait until what another script says or asks is over, and may come over what the player has open.</summary>
    public static bool WaitsToSpeak(this EventSlot slot)
    {
        var events = EventManager.Instance;
        if (events.MessagePlayEventer != slot.Number && (events.TextIsBeingRead() || AreOpen))
            return slot.WaitWhile(true);
        events.MessagePlayEventer = slot.Number;
        return false;
    }

    /// <summary>For windows that fill the screen: they also wait until the player has closed the large map, a shop or a reward.</summary>
    public static bool WaitsToOpen(this EventSlot slot) => slot.WaitWhile(Field is { OwnDialogIsOpen: true }) || slot.WaitsToSpeak();

    /// <summary>For the ways to other maps: they also wait until the loading screen of the last one has gone.</summary>
    public static bool WaitsToLeave(this EventSlot slot) => slot.WaitWhile(Field is { IsArriving: true }) || slot.WaitsToOpen();

    static bool AreOpen => UIManager.Instance is var ui
        && (ui.SysMes_CheckEnabled() && ui.SysMes_CheckEvtEnabled() || ui.Select_CheckEnabled() || ui.InputField_CheckEnabled())
        || Field is { StoryScreenIsOpen: true };
}
