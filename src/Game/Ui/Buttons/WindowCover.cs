namespace Fernway.Ui;

/// <summary>
/// Lies between a window and everything that it opened over. No tap and no key clicks a button behind it, and the presses that were
/// under way or unread when it appeared are over.
/// </summary>
public sealed class WindowCover : ModalArea
{
    protected override void Shown() => UIManager.InstanceOrNull?.WindowShown();
}
