/*
 * Plays a strip of nine pictures once for each automatic save. Created builds a hidden canvas and
 * subscribes to the save manager's AutoSaving event, whose handler restarts the Turn routine; Turn
 * shows the canvas, steps through the strip and hides it again.
 */
using System.Collections;

namespace Fernway.Save;

/// <summary>Turns a little picture in a corner of the screen while the game saves by itself.</summary>
public sealed class SaveWriteIconController : Component
{
    const int RAW_LENGTH = 9, Order = 50;
    /// <summary>
    /// The strip ends short of the texture's right edge: the ninth picture runs from 8 * 0.109375 =
    /// 0.875 to 0.984375.
    /// </summary>
    const float RAW_W = 0.109375f, SHOW_TIME = 0.2f;

    RawImage _icon = null!;
    Canvas _canvas = null!;
    Routine? _routine;

    public static SceneObject Make(SceneObject parent) => parent.Add("SaveWriteIcon", o => o.Add<SaveWriteIconController>());

    protected override void Created()
    {
        _canvas = Object.Add<Canvas>(canvas => (canvas.Order, canvas.Enabled) = (Order, false));
        Object.Add("icon", icon =>
        {
            icon.Rect.Pin(0, 0).Sized(112, 112).At(24, 24);
            _icon = icon.Add<RawImage>(image => image.Texture = Engine.Current.Assets.Get<Texture>("Texture/saving"));
        });
        SaveDataManager.Instance.AutoSaving += RequestStart;
    }

    protected override void Destroyed()
    {
        if (SaveDataManager.InstanceOrNull is { } save)
            save.AutoSaving -= RequestStart;
    }

    /// <summary>Starts from the first picture, also when it is still turning.</summary>
    public void RequestStart()
    {
        // Two routines at once would fight over the picture, and the older would hide the canvas
        // early.
        _routine?.Stop();
        _routine = Run(Turn());
    }

    IEnumerator Turn()
    {
        _canvas.Enabled = true;
        for (var frame = 0; frame < RAW_LENGTH; frame++)
        {
            _icon.Uv = new Rect(frame * RAW_W, 0, RAW_W, 1);
            // Waits by the clock, not by frames, so a turn takes at least 9 * 0.2 = 1.8 seconds.
            for (var end = Engine.Current.Time.Now + SHOW_TIME; Engine.Current.Time.Now <= end;)
                yield return null;
        }
        _canvas.Enabled = false;
    }
}
