/*
 * Sets up the engine, input and canvas on which the tests of the user interface build. xUnit makes
 * a new object for each test case, so each has an engine of its own, which Dispose ends. The
 * managers are in place before the constructor of a derived class runs, which may therefore add
 * buttons and settings at once.
 */
namespace Fernway.Tests.Ui;

/// <summary>The managers that buttons and keys need, one canvas, and a player.</summary>
public abstract class UiTest : IDisposable
{
    protected readonly Engine Engine = new();
    protected readonly Player Player;
    protected readonly SceneObject Canvas;

    protected UiTest()
    {
        Player = new Player(Engine);
        var managers = Engine.Tree.Persistent;
        managers.Add<GamePadManager>();
        managers.Add<UIManager>();
        managers.Add<AudioManager>();
        managers.Add<TouchManager>();
        Canvas = SceneObject.Make(null, "canvas", o => o.Add<Canvas>());
    }

    protected int SoundsPlayed => Engine.Sounds.Sources.Sum(source => source.Starts);

    protected static UIManager Latch => UIManager.Instance;

    protected static int ReadUnique() => Latch.GetButtonEvent(eButtonActionType.Unique, false);

    /// <summary>A button of 100 x 100 pixels, on the canvas itself unless it gets a holder.</summary>
    protected T Add<T>(float x, float y, Action<T> fill, SceneObject? holder = null) where T : ButtonController, new()
    {
        var made = SceneObject.Make(holder ?? Canvas, "button", o =>
        {
            o.Rect.Pin(0, 0).At(x, y).Sized(100, 100);
            o.Add<Image>();
            o.Add<Button>();
            // The kind of controller follows from the type of fill. It is added last, when the
            // rectangle, image and button are there.
            o.Add(fill);
        });
        return made.Get<T>()!;
    }

    public void Dispose()
    {
        Engine.Dispose();
        GC.SuppressFinalize(this);
    }
}
