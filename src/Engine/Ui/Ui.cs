namespace Engine2D;

/// <summary>What all canvases share: the pointer, and the moments at which children are arranged.</summary>
public sealed class Ui
{
    readonly List<Canvas> _canvases = [];
    readonly List<LayoutGroup> _layouts = [];

    internal Ui(Picture picture) => Pointer = new Pointer(picture);

    public Pointer Pointer { get; }

    internal void Add(Canvas canvas) => _canvases.Add(canvas);
    internal void Remove(Canvas canvas) => _canvases.Remove(canvas);
    internal void Add(LayoutGroup layout) => _layouts.Add(layout);
    internal void Remove(LayoutGroup layout) => _layouts.Remove(layout);

    /// <summary>Canvases go where their cameras went.</summary>
    internal void FitCanvases()
    {
        foreach (var canvas in _canvases)
            canvas.FitView();
    }

    internal void Arrange()
    {
        foreach (var layout in _layouts)
            layout.Arrange();
    }
}
