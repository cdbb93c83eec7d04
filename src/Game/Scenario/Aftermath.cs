using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>
/// Scripts that are thrown away, or end on a fault, never reach the commands that would close what they opened and give back what they
/// took. This does it in their place: the title and other maps start afresh, and a mistake in the content costs a scene and not the game.
/// </summary>
sealed class Aftermath(EventManager events, HukidashiManager balloons, StagedScene scene, ScreenCommands screen)
{
    /// <summary>With these a script waits for what the player does in a window.</summary>
    static readonly EventNames[] Asking =
    [
        EV_SELECT_WAIT, EV_SYS_MES_WAIT, EV_TELOP_WAIT, EV_MAP_NAME_WAIT, EV_MAP_REVIEW_WAIT, EV_MAP_SAVE_WAIT, EV_PARTY_EDIT_WAIT,
        EV_PARTY_EDIT_END,
    ];

    static MapScene? Field => UserSceneManager.InstanceOrNull?.GetScene<MapScene>();

    /// <summary>All scripts were thrown away, and the party leaves: what the field itself has open goes, too.</summary>
    public void AfterAll()
    {
        balloons.RemoveForciblyAll();
        events.Btl_ClearEf();
        Field?.Dialogs.ForEach(static dialog => dialog.Dismiss());
        Settle();
    }

    /// <summary>One script has ended on a fault. In a battle the map's scripts rest, and keep what they hold.</summary>
    public void AfterFault()
    {
        if (Field != null)
            Settle();
    }

    /// <summary>A window stays if another script waits for it.</summary>
    void Settle()
    {
        if (!events.Slots.Any(static slot => slot is { Active: true, AtEnd: false } && Asking.Contains((EventNames)slot.PeekShort())))
        {
            UIManager.InstanceOrNull?.DismissDialogs();
            Field?.Save_Destroy();
            Field?.PartyEdit_Destroy();
        }
        scene.GiveBack();
        if (Field is { } field && CharacterManager.Instance.MainPlayer_GetCtrl() != null)
            screen.GiveBack(field);
    }
}
