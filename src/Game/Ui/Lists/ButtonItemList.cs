namespace Fernway.Ui;

/// <summary>A row that is chosen by pressing it: the guide of its list goes there.</summary>
public sealed class ButtonItemList : ButtonController
{
    ButtonItemListControl? _guide;

    public override void ButtonProc()
    {
        if (SelfEvent != null)
            _guide?.RequestMove(Object, false);
        base.ButtonProc();
    }

    /// <summary>Chooses the row from code, without a sound.</summary>
    public void RequestStatePush(bool _anim_cancel)
    {
        if (SelfEvent == null)
            return;
        SelfEvent();
        _guide?.RequestMove(Object, _anim_cancel);
    }

    protected override void Started()
    {
        base.Started();
        _guide = Object.Parent?.Above<ButtonItemListControl>();
    }
}
