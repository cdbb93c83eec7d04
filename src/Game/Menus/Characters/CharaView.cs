/*
 * Lays the status and equipment windows over a shaded screen and starts hidden. Open fills both
 * and shows them; the owner then calls Step once a frame until the back button hides them again.
 */
namespace Fernway.Menus;

/// <summary>Everything about a character, shown for a moment over another screen.</summary>
sealed class CharaView
{
    readonly SceneObject _space;
    readonly ButtonController _back;
    readonly CharaStatusWindow _status;
    readonly CharaEquipWindow _equipment;

    public CharaView(UiRect screen)
    {
        var space = screen.Box("status_space").Fill().Fill(Kit.Shade).Cover();
        _back = space.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        _status = CharaStatusWindow.AddTo(space);
        _equipment = CharaEquipWindow.AddTo(space);
        _space = space.Object;
        _space.Active = false;
    }

    public void Open(int character)
    {
        // Filled while still hidden: the portrait drops its old picture only when it is out of
        // sight, so showing the view first could leave the previous character's face until the new
        // one is loaded.
        _status.ChangeCharacter(character);
        _equipment.ChangeCharacter(character);
        _space.Active = true;
    }

    /// <summary>One frame; false while it is closed.</summary>
    public bool Step()
    {
        if (!_space.Active)
            return false;
        _back.PressWithCross();
        if (UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) == (int)eButtonUniqueType.Menu_Back)
            _space.Active = false;
        // Still true in the frame that closes the view; only the next call returns false.
        return true;
    }
}
