using System.Numerics;

namespace Engine2D;

/// <summary>
/// The one pointer, finger or mouse. It presses what lies under it; moved far enough, it drags instead; let go where it pressed,
/// it clicks.
/// </summary>
public sealed class Pointer
{
    const float DragThreshold = 10;

    readonly HitSearch _search;
    readonly List<Graphic> _hits = [];
    IPressable? _pressed;
    IDraggable? _dragged;
    bool _dragging;
    bool _enabled = true;

    internal Pointer(Picture picture) => _search = new HitSearch(picture);

    /// <summary>Where it is, in pixels of the picture.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Where it last went down.</summary>
    public Vector2 PressedAt { get; private set; }

    /// <summary>Whether a touch is over something that notices it.</summary>
    public bool OverUi => _hits.Count > 0 && _hits[0] is not ModalArea { IsClear: true };

    /// <summary>What was pressed last, until something else is or it is cleared.</summary>
    public IPressable? Selected { get => _selected.Live(); set => _selected = value; }
    IPressable? _selected;

    /// <summary>What is held down right now.</summary>
    public IPressable? Pressed => _pressed.Live();

    /// <summary>Off, nothing in any canvas feels it. Switching cancels the press and the drag under way.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            Cancel();
        }
    }

    /// <summary>
    /// Clicks something from code, within this call, even while the pointer is switched off; but only what <see cref="CanClick"/> allows.
    /// </summary>
    public static void Click(SceneObject target)
    {
        if (CanClick(target))
            target.Get<IPressable>()!.Click();
    }

    /// <summary>Shown, in use by itself and by its groups, and not behind a modal window.</summary>
    public static bool CanClick(SceneObject target) =>
        target.Get<IPressable>() is { TakesClicks: true } && CanvasGroup.AllowsClicks(target) && !IsCovered(target);

    /// <summary>Whether a <see cref="ModalArea"/> is drawn in front of the object.</summary>
    public static bool IsCovered(SceneObject target) => Engine.Current.Ui.Pointer._search.IsCovered(target);

    /// <summary>For the end of a drag that was none to speak of: clicks what it began on if the pointer is still over it.</summary>
    public void ClickPressed()
    {
        if (_pressed is Component { Alive: true } pressed && PressableUnder() == _pressed)
            Click(pressed.Object);
    }

    internal void Step(Input input)
    {
        _hits.Clear();
        var touch = input.Touch;
        if (!Enabled || !touch.Exists && input.Wheel == 0)
            return;
        Position = input.Mouse;
        _search.Find(Position, _hits);
        if (input.Wheel != 0)
            Under<IWheelTarget>()?.Wheel(input.Wheel);
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                Press();
                break;
            case TouchPhase.Moved or TouchPhase.Stationary:
                Move();
                break;
            case TouchPhase.Ended:
                Release();
                break;
            case TouchPhase.Canceled:
                Cancel();
                break;
        }
    }

    void Press()
    {
        Cancel();
        PressedAt = Position;
        Selected = _pressed = PressableUnder();
        _dragged = Under<IDraggable>();
        _pressed?.PointerDown(this);
    }

    void Move()
    {
        if (_dragged is not { Live: true } dragged)
        {
            if (_dragging)
                Cancel();
            return;
        }
        if (!_dragging && Vector2.Distance(Position, PressedAt) > DragThreshold)
        {
            _dragging = true;
            dragged.DragBegin(this);
        }
        if (_dragging)
            dragged.Drag(this);
    }

    void Release()
    {
        if (!_dragging)
            ClickPressed();
        else if (_dragged.Live() is { } dragged)
        {
            dragged.Drag(this);
            dragged.DragEnd(this);
        }
        Forget();
    }

    void Cancel()
    {
        _pressed = null;
        if (_dragging)
            _dragged.Live()?.DragEnd(this);
        Forget();
    }

    void Forget() => (_pressed, _dragged, _dragging) = (null, null, false);

    IPressable? PressableUnder() => Under<IPressable>();

    T? Under<T>() where T : class => _hits.Count > 0 ? _hits[0].Object.Above<T>() : null;
}
