namespace Engine2D;

/// <summary>Something to click. Its target graphic is what the pointer hits.</summary>
public sealed class Button : Component, IPressable
{
    Graphic? _target;
    bool _interactable = true;

    /// <summary>Shows the button's state by its colour; the first graphic of the object unless another one is given.</summary>
    public Graphic? Target
    {
        get => _target ??= Get<Graphic>();
        set => _target = value;
    }

    public Color NormalColor { get; set; } = Color.White;
    public Color DisabledColor { get; set; } = new(0.78f, 0.78f, 0.78f, 0.5f);

    /// <summary>Off, it takes no clicks, but it still covers what lies behind it.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            if (Life != Phase.Unborn)
                ShowState();
        }
    }

    /// <summary>What belongs to the button for good.</summary>
    public event Action? Clicked;

    /// <summary>What a screen hangs on it for a while, and takes off again by setting null.</summary>
    public Action? Listener { get; set; }

    /// <summary>Quick clicks at such buttons are steps back, however many have come one after the other.</summary>
    public bool IsBack { get; set; }

    public bool TakesClicks => Live && Interactable;

    public void Click()
    {
        Clicked?.Invoke();
        Listener?.Invoke();
    }

    protected internal override void Created()
    {
        if (Target is { } target)
            target.TakesHits = true;
        ShowState();
    }

    void ShowState()
    {
        if (Target is { } target)
            target.Tint = Interactable ? NormalColor : DisabledColor;
    }
}
