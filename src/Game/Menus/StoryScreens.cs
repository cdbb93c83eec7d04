namespace Fernway.Menus;

/// <summary>What scripts let the player do over the field: save, and arrange the party.</summary>
public sealed class StoryScreens : Component, IFieldDialog
{
    const int Order = 10;

    SceneObject? _screen;
    Action _step = static () => { };

    public bool CheckEnable() => _screen != null;

    public void InputProc()
    {
        if (_screen != null)
            _step();
    }

    protected override void Created()
    {
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.SavesWanted += backKind => OpenSaves(field, backKind);
        field.PartyWanted += formation => OpenParty(field, formation);
    }

    void OpenSaves(MapScene field, int backKind)
    {
        var slots = SaveUIController.Make(Object, Order);
        Show(field, slots.Object, () => slots.InputProc());
        slots.Initialize(_is_load: false, backKind, () =>
        {
            // On the way to the title the slots stay in view, and their script waits until it is thrown away.
            if (backKind == SaveUIController.BACK_FUNC_TYPE_GOTO_TITLE)
                field.RequestChangeTitleScene();
            else
                Close(field);
        });
    }

    void OpenParty(MapScene field, int formation)
    {
        var party = PartyUIController.Make(Object, Order);
        Show(field, party.Object, party.MainProc);
        party.Initialize(formation, use_proc_end_dialog: true, data_change: null, () => Close(field));
    }

    void Show(MapScene field, SceneObject screen, Action step)
    {
        (_screen, _step) = (screen, step);
        field.Ui.UI_HideProc(_fade_skip: false, _input_active_skip: false);
    }

    void Close(MapScene field)
    {
        _screen!.Destroy();
        _screen = null;
        field.Ui.UI_ShowProc(_fade_skip: false, _input_active_skip: false);
    }
}
