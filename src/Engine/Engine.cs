namespace Engine2D;

/// <summary>
/// The 2D engine without a window. The program that owns the window calls <see cref="Step"/> once a frame and shows what comes out;
/// a test does the same. All game state hangs on the engine of the thread, so several can run side by side.
/// </summary>
public sealed partial class Engine : IDisposable
{
    [ThreadStatic] static Engine? _current;

    object?[] _services = [];
    bool _resumed;

    public Engine(int? seed = null)
    {
        _current = this;
        Random = new SeededRandom(seed ?? Environment.TickCount);
        Routines = new Routines(Time);
        Ui = new Ui(Picture);
        Sounds = new Sounds(Time);
        Scenes = new Scenes(Tree);
        Tree.AddRoot("Persistent");
    }

    public static Engine Current => _current ?? throw new InvalidOperationException("No engine runs on this thread.");

    public Time Time { get; } = new();
    public Tree Tree { get; } = new();
    public Scenes Scenes { get; }
    public Input Input { get; } = new();
    public IRandom Random { get; set; }
    public Picture Picture { get; } = new();

    /// <summary>What texts are written in, unless they say otherwise.</summary>
    public Font Font { get => field ??= new SystemFont(); set; }
    public Ui Ui { get; }
    public Sounds Sounds { get; }
    public Device Device { get; } = new();
    internal Routines Routines { get; }

    /// <summary>
    /// One frame, in this order; whatever is made on the way is started before it steps or is seen.
    /// <paramref name="seconds"/> is the measured length of the last frame.
    /// </summary>
    public void Step(double seconds, in InputFrame input = default)
    {
        _current = this;
        Time.Advance(seconds);
        Input.Sample(input);
        Picture.BeginFrame();
        _assets?.ReportLoads();
        Scenes.MakeDueChange();
        if (_resumed)
        {
            _resumed = false;
            Tree.RunResumed();
        }
        Tree.RunStarts(Ui);
        Ui.FitCanvases();
        Ui.Pointer.Step(Input);
        Tree.RunSteps();
        Routines.Step();
        Tree.RunStarts(Ui);
        Tree.RunLateSteps();
        Tree.RunStarts(Ui);
        Tree.RunDestruction();
        Ui.Arrange();
        Ui.FitCanvases();
        Picture.Compose();
    }

    /// <summary>Called when frames go on after a pause: the next frame tells everybody first.</summary>
    public void Resume() => _resumed = true;

    /// <summary>The one thing of its type that the whole game shares, as a manager; null before it exists.</summary>
    public T? Get<T>() where T : class => Slot<T>.Index < _services.Length ? (T?)_services[Slot<T>.Index] : null;

    /// <summary>The same, made with the first question for it.</summary>
    public T GetOrMake<T>(Func<Engine, T> make) where T : class
    {
        if (Get<T>() is not { } service)
            Set(service = make(this));
        return service;
    }

    public void Set<T>(T? service) where T : class
    {
        if (Slot<T>.Index >= _services.Length)
            Array.Resize(ref _services, Slot<T>.Index + 16);
        _services[Slot<T>.Index] = service;
    }

    public void Dispose()
    {
        _current = this;
        while (Tree.Roots.Count > 0)
            Tree.RemoveRoot(Tree.Roots[^1]);
        _assets?.Groups.BreakOff();
        DropTemporaryFolder();
        _current = null;
    }

    static int _slots;

    static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref _slots) - 1;
    }
}
