namespace Fernway.Ui;

/// <summary>What a dialog asks of the field behind it, when there is one.</summary>
public interface IFieldUi
{
    static IFieldUi? Current => Engine.Current.Get<IFieldUi>();

    /// <summary>The field's own buttons and maps.</summary>
    void UI_HideProc();
    void UI_ShowProc();

    /// <summary>The leader and the followers stand still.</summary>
    void Player_Stop();
}
