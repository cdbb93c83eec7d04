/*
 * Hosts a SaveUIController inside the menu: Build creates it and hands it the load flag and the
 * menu's callbacks, Step passes input on, and Destroy removes its object before the base page
 * goes.
 */
namespace Fernway.Menus;

/// <summary>The four slots as a page of the menu.</summary>
sealed class SavePage(bool load) : MenuPage
{
    SaveUIController _slots = null!;

    protected override void Build(UiRect screen)
    {
        _slots = SaveUIController.Make(Menu.Object, Menu.NextOrder);
        _slots.Initialize(load, SaveUIController.BACK_FUNC_TYPE_NONE, Menu.Back, Menu.RequestLoad);
    }

    public override void Step() => _slots.InputProc();

    public override void Destroy()
    {
        _slots.Object.Destroy();
        base.Destroy();
    }
}
