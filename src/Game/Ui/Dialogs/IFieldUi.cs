namespace Fernway.Ui;

/// <summary>What a dialog asks of the field behind it, when there is one.</summary>
public interface IFieldUi
{
    static IFieldUi? Current => Engine.Current.Get<IFieldUi>();

    /// <summary>The leader and the followers stand still.</summary>
    void Player_Stop();
}
