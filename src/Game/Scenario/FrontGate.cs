using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>
/// One thing comes to the front at a time. Each command passes here: one that would open something comes again in the next frame as long as
/// anything lies in its way, be it the player's or another script's. Nothing else makes scripts wait for each other.
/// </summary>
static class FrontGate
{
    /// <summary>How far back a command looks; null for those that open nothing.</summary>
    static Layer? WaitsFor(EventNames command) => command switch
    {
        EV_SYS_MES or EV_SYS_MES_PAGES or EV_MAP_REVIEW => Layer.Question,
        >= EV_TALK and <= EV_TALK_PLAYER_FRAME => Layer.Dialog,
        EV_SELECT or EV_SELECT_PICTURE or EV_SELECT_PLAIN or EV_TELOP or EV_TELOP_COLOR or EV_TELOP_COLOR_ALPHA
            or EV_MAP_NAME or EV_MAP_SHOP or EV_MAP_SAVE or EV_MAP_ITEM_GET or EV_JOB_UI
            or EV_PARTY_EDIT or EV_PARTY_EDIT_A or EV_PARTY_EDIT_B or EV_PARTY_EDIT_C => Layer.Caption,
        EV_C_EVENT_INIT => Layer.Scene,
        EV_BATTLE_ENCOUNTER or EV_BATTLE_EFF or EV_BATTLE_START or EV_BATTLE_ROGUE_BOSS
            or EV_MAP_CHANGE or EV_MAP_CHANGE_LOCATION or EV_MAP_CHANGE_SEA or EV_MAP_ROGUE_START or EV_MAP_ROGUE_NEXT
            or EV_MAP_TITLE => Layer.Way,
        _ => null,
    };

    /// <param name="run">Carries the command out, and says whether it ends the script's frame.</param>
    public static bool Pass(EventSlot slot, EventNames command, Func<EventSlot, EventNames, bool> run)
    {
        if (UserSceneManager.Instance.GetScene<MapScene>() is not { } field)
            return command.NeedsField() ? PassOver(slot, command) : run(slot, command);
        if (WaitsFor(command) is { } last)
        {
            if (slot.WaitWhile(field.LiesInFront(last, slot)))
                return true;
            if (last <= Layer.Caption)
                EventManager.Instance.MessagePlayEventer = slot;
        }
        return CarryOut(field, slot, command, run);
    }

    /// <summary>
    /// A window that its author has told nobody of would lock the game one day: the log names its command at once. Only the question of
    /// <see cref="WayOut"/> needs no place in the front, as everything stands still behind it.
    /// </summary>
    public static bool CarryOut(MapScene field, EventSlot slot, EventNames command, Func<EventSlot, EventNames, bool> run)
    {
        var windows = UIManager.Instance.WindowsShown;
        var endsFrame = run(slot, command);
        if (UIManager.Instance.WindowsShown != windows && (WaitsFor(command) is not { } layer || layer <= Layer.Caption && field.IsInView))
            Engine.Current.Device.Log($"{command} opens a window that {nameof(FrontGate)} or {nameof(MapScene)}.Front.cs does not know.");
        return endsFrame;
    }

    static bool PassOver(EventSlot slot, EventNames command)
    {
        Engine.Current.Device.Log($"{slot.File}: eventer {slot.Eventer}: {command} has no place in a battle, and is passed over.");
        slot.SkipOperands(command);
        return true;
    }
}
