namespace Fernway.Ui;

/// <summary>Darkens a button with everything that is or will be on it, and takes it out of use.</summary>
public sealed class ButtonDarkState : Component
{
    public const int STATE_DEFAULT = 0;
    public const int STATE_DARK = 1;

    /// <summary>The share of its light that a dark button keeps.</summary>
    public float DarkRate { get; set; } = 0.5f;
    public int SelfType { get; private set; }

    /// <param name="_interactable_cancel">Changes only how it looks.</param>
    public void RequestChangeState(int _state, bool _interactable_cancel)
    {
        if (_state == SelfType)
            return;
        SelfType = _state;
        if (!_interactable_cancel && Object.Below<Button>() is { } button)
        {
            button.DisabledColor = button.NormalColor;
            button.Interactable = _state == STATE_DEFAULT;
        }
        Object.GetOrAdd<CanvasGroup>().Light = _state == STATE_DARK ? DarkRate : 1;
    }
}
