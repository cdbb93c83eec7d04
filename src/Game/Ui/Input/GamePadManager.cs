using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>Brings the keys up to date, once a frame and before any screen asks.</summary>
public sealed partial class GamePadManager : ManagerSingleton<GamePadManager>
{
    /// <summary>What the cursors' steps answer: the direction that was pushed, or one of the two below.</summary>
    public const int KYE_DIC_U = 0, KYE_DIC_D = 1, KYE_DIC_L = 2, KYE_DIC_R = 3;
    public const int KeyConfirmed = 4, KeyNone = -1;

    static readonly string[] SKIP_DEVICE_NAME = ["Virtual"];

    bool _padWasThere;

    public KeyStates Keys { get; private set; } = new();

    /// <summary>The player uses keys: a game pad is there, or a key was pressed.</summary>
    public bool m_hardkey_enable { get; set; }

    /// <summary>The game hears no keys while a tool that lies over it does.</summary>
    public bool Muted { get; set; }

    /// <summary>Lets a tool use what is built on the game's keys while they are muted: for one call, its own keys stand in.</summary>
    public TResult Hearing<T, TResult>(KeyStates keys, T subject, Func<T, TResult> ask)
    {
        var own = Keys;
        Keys = keys;
        try
        {
            return ask(subject);
        }
        finally
        {
            Keys = own;
        }
    }

    internal Pad Pad => Muted ? default : Engine.Current.Input.Pad;
    internal bool BackKeyHeld => !Muted && Engine.Current.Input.Escape;

    /// <summary>The direction that went down or repeats in this frame; sideways wins.</summary>
    public static int GetPushKey() =>
        GamePadController.PUSH_RIGHT() ? KYE_DIC_R
        : GamePadController.PUSH_LEFT() ? KYE_DIC_L
        : GamePadController.PUSH_DOWN() ? KYE_DIC_D
        : GamePadController.PUSH_UP() ? KYE_DIC_U
        : KeyNone;

    protected override void Step()
    {
        var input = Engine.Current.Input;
        Keys.Update(input.Pad, input.Escape, Engine.Current.Time.RealDelta, Muted);
        // The window finds a pad only some frames after the start.
        var padIsThere = input.PadName != "" && !SKIP_DEVICE_NAME.Contains(input.PadName);
        m_hardkey_enable |= padIsThere && !_padWasThere || Keys.AnyWentDown && !input.MouseRight;
        _padWasThere = padIsThere;
    }
}
