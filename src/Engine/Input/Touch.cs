using System.Numerics;

namespace Engine2D;

public enum TouchPhase { None, Began, Moved, Stationary, Ended, Canceled }

/// <summary>The one finger on the screen, played by the left mouse button. <see cref="TouchPhase.None"/> when there is none.</summary>
public readonly record struct Touch(TouchPhase Phase, Vector2 Position)
{
    public bool Exists => Phase != TouchPhase.None;
    public bool Held => Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Stationary;

    internal Touch Next(in InputFrame frame, bool maySeize)
    {
        if (!Held)
            return maySeize ? new Touch(TouchPhase.Began, frame.Mouse) : default;
        if (frame.FocusLost)
            return new Touch(TouchPhase.Canceled, Position);
        if (!frame.MouseLeft)
            return new Touch(TouchPhase.Ended, frame.Mouse);
        return new Touch(frame.Mouse == Position ? TouchPhase.Stationary : TouchPhase.Moved, frame.Mouse);
    }
}
