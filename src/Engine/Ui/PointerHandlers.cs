using System.Numerics;

namespace Engine2D;

/// <summary>Takes presses of the pointer and, when it is let go over the same thing, clicks.</summary>
public interface IPressable : IAlive
{
    /// <summary>Whether a click would do something. What takes none still covers what lies behind it.</summary>
    bool TakesClicks { get; }
    void PointerDown(Pointer pointer) { }
    void Click();
}

/// <summary>Follows a pointer that went down on it, or on something in it, and then moved.</summary>
public interface IDraggable : IAlive
{
    /// <summary>What is no longer to be seen is let go.</summary>
    bool Live { get; }
    void DragBegin(Pointer pointer) { }
    void Drag(Pointer pointer);
    void DragEnd(Pointer pointer) { }
}

/// <summary>Narrows the area in which the pointer hits its object and what lies below it.</summary>
public interface IHitFilter
{
    bool Takes(Vector2 worldPoint);
}

/// <summary>Turns with the mouse wheel while the pointer is over it.</summary>
public interface IWheelTarget
{
    void Wheel(float notches);
}
