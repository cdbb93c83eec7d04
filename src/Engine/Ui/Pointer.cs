using System.Numerics;

namespace Engine2D;

/// <summary>
/// The one pointer, finger or mouse. It presses what lies under it; moved far enough, it drags instead; let go where it pressed,
/// it clicks.
/// </summary>
public sealed class Pointer
{
    const float DragThreshold = 10;

    /// <summary>The most seconds between the halves of a double click.</summary>
    const double DoubleClickTime = 0.5;

    readonly HitSearch _search;
    readonly List<Graphic> _hits = [];
    IPressable? _pressed;
    IDraggable? _dragged;
    bool _dragging;
    bool _enabled = true;

    /// <summary>The button went down while the pointer was on, and nothing has cancelled the press.</summary>
    bool _isDown;

    /// <summary>The press is the second half of a double click, and not for what has opened under the pointer in between.</summary>
    bool _withheld;

    /// <summary>The last click: what it was on, null for nothing or once that is forgotten, and where and when.</summary>
    (IPressable? On, Vector2 Place, double Time) _click = (null, default, double.NegativeInfinity);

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

    /// <summary>The next press counts at once, whatever it hits.</summary>
    public void EndDoubleClick() => _click.Time = double.NegativeInfinity;

    /// <summary>For what opens now: no click so far was for it, nor is the rest of a double click, whatever that hits.</summary>
    public void ForgetTargets() => (_pressed, _click.On) = (null, null);

    /// <summary>For the end of a drag that was none to speak of: clicks what it began on if the pointer is still over it.</summary>
    public void ClickPressed()
    {
        if (!_isDown || _pressed is { Alive: false })
            return;
        if (!_withheld)
            _click = (_pressed, PressedAt, Engine.Current.Time.Real);
        if (_pressed is Component pressed && PressableUnder() == _pressed)
            Click(pressed.Object);
    }

    internal void Step(Input input)
    {
        _hits.Clear();
        var touch = input.Touch;
        if (!Enabled && touch.Phase == TouchPhase.Began)
            ProlongDoubleClick(input.Mouse);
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
        _isDown = true;
        _dragged = Under<IDraggable>();
        var under = PressableUnder();
        _withheld = under != null && under != _click.On && !(IsBack(under) && IsBack(_click.On)) && IsSecondHalf(Position);
        if (_withheld)
            return;
        ProlongDoubleClick(Position);
        Selected = _pressed = under;
        _pressed?.PointerDown(this);
    }

    static bool IsBack(IPressable? pressed) => pressed is Button { IsBack: true };

    bool IsSecondHalf(Vector2 place) => Engine.Current.Time.Real < _click.Time + DoubleClickTime
        && Vector2.Distance(place, _click.Place) <= DragThreshold;

    /// <summary>Quick clicks may go on while a window opens. The next one is still not meant for what it brings.</summary>
    void ProlongDoubleClick(Vector2 place)
    {
        if (IsSecondHalf(place))
            _click.Time = Engine.Current.Time.Real;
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
        _isDown = false;
        if (_dragging)
            _dragged.Live()?.DragEnd(this);
        Forget();
    }

    void Forget() => (_pressed, _dragged, _dragging, _isDown) = (null, null, false, false);

    IPressable? PressableUnder() => Under<IPressable>();

    T? Under<T>() where T : class => _hits.Count > 0 ? _hits[0].Object.Above<T>() : null;
}
