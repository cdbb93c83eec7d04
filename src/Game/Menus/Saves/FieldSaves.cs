namespace Fernway.Menus;

/// <summary>The slots over the field, when a script offers to save.</summary>
public sealed class FieldSaves : Component, IFieldDialog
{
    const int Order = 10;

    SaveUIController? _slots;

    public bool CheckEnable() => _slots != null;
    public void InputProc() => _slots?.InputProc();

    protected override void Created()
    {
        var field = Get<MapScene>()!;
        field.Dialogs.Add(this);
        field.SavesWanted += backKind => Open(field, backKind);
    }

    void Open(MapScene field, int backKind)
    {
        field.Ui.UI_HideProc(_fade_skip: false, _input_active_skip: false);
        _slots = SaveUIController.Make(Object, Order);
        _slots.Initialize(_is_load: false, backKind, () =>
        {
            // On the way to the title the slots stay in view, and their script waits for ever.
            if (backKind == SaveUIController.BACK_FUNC_TYPE_GOTO_TITLE)
                field.RequestChangeTitleScene();
            else
                Close(field);
        });
    }

    void Close(MapScene field)
    {
        _slots!.Object.Destroy();
        _slots = null;
        field.Ui.UI_ShowProc(_fade_skip: false, _input_active_skip: false);
    }
}
