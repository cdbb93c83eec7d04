namespace Fernway.Ui;

/// <summary>The sounds that nearly every screen makes.</summary>
public static class Sound
{
    public const int Confirm = 0;
    public const int Cancel = 1;
    public const int CursorMove = 96;
}
