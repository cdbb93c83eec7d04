namespace Fernway.Ui;

/// <summary>Brings the keys up to date, once a frame and before any screen asks.</summary>
public sealed partial class GamePadManager : ManagerSingleton<GamePadManager>
{
    static readonly string[] SKIP_DEVICE_NAME = ["Virtual"];

    bool _padWasThere;

    public KeyStates Keys { get; } = new();

    /// <summary>Somebody plays with keys: he has a game pad, or has pressed one.</summary>
    public bool m_hardkey_enable { get; set; }

    /// <summary>The game hears no keys while a tool that lies over it does.</summary>
    public bool Muted { get; set; }

    internal Pad Pad => Muted ? default : Engine.Current.Input.Pad;
    internal bool BackKeyHeld => !Muted && Engine.Current.Input.Escape;

    protected override void Step()
    {
        var input = Engine.Current.Input;
        Keys.Update(input.Pad, input.Escape, Engine.Current.Time.RealDelta, Muted);
        // The window finds a pad only some frames after the start.
        var padIsThere = input.PadName != "" && !SKIP_DEVICE_NAME.Contains(input.PadName);
        m_hardkey_enable |= padIsThere && !_padWasThere || Keys.AnyWentDown;
        _padWasThere = padIsThere;
    }
}
