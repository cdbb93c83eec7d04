namespace Fernway.Menus;

/// <summary>The formation of the party as a page of the menu.</summary>
sealed class PartyPage : MenuPage
{
    PartyUIController _party = null!;

    protected override void Build(UiRect screen)
    {
        _party = PartyUIController.Make(Menu.Object, Menu.NextOrder);
        _party.Initialize(edit_index: -1, use_proc_end_dialog: false, Menu.SetDataChanged, Menu.Back);
    }

    public override void Step() => _party.MainProc();

    public override void Destroy()
    {
        _party.Object.Destroy();
        base.Destroy();
    }
}
