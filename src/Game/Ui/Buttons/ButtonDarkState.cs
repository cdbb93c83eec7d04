namespace Fernway.Ui;

/// <summary>Darkens a button with everything that is or will be on it, and takes it out of use.</summary>
public sealed class ButtonDarkState : Component
{
    public const int STATE_DEFAULT = 0;
    public const int STATE_DARK = 1;

    /// <summary>The share of its light that a dark button keeps.</summary>
    public float DarkRate { get; set; } = 0.5f;
    public int SelfType { get; private set; }

    /// <param name="interactableCancel">Changes only how it looks.</param>
    public void RequestChangeState(int state, bool interactableCancel)
    {
        if (state == SelfType)
            return;
        SelfType = state;
        if (!interactableCancel && Object.Below<Button>() is { } button)
        {
            button.DisabledColor = button.NormalColor;
            button.Interactable = state == STATE_DEFAULT;
        }
        Object.GetOrAdd<CanvasGroup>().Light = state == STATE_DARK ? DarkRate : 1;
    }
}
