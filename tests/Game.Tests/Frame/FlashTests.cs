/*
 * Checks the swing of a flashing colour by itself and then through FlashManager, which applies it
 * to the picture of a button at each step.
 */
namespace Fernway.Tests;

public class FlashTests
{
    [Fact]
    public void A_colour_swings_and_never_misses_its_ends()
    {
        // The alpha starts at the lower end, 0.5, and moves by 0.2 a call. After 0.9 it stops at 1
        // instead of passing it, then turns, and likewise ends at 0.5 after 0.6.
        var flash = new FlashSetting { MinColor = Color.White.WithAlpha(0.5f) };
        float[] seen = [.. Enumerable.Range(0, 6).Select(_ =>
        {
            flash.FlashProc(0.2f);
            return MathF.Round(flash.Now.A, 3);
        })];
        Assert.Equal([0.7f, 0.9f, 1, 0.8f, 0.6f, 0.5f], seen);
    }

    [Fact]
    public void A_button_out_of_use_rests()
    {
        using var engine = new Engine();
        var flashes = engine.Tree.Persistent.Add<FlashManager>();
        var picture = SceneObject.Make(null, "button", o => o.Add<Image>()).Get<Image>()!;
        var button = picture.Object.Add<Button>();
        flashes.AddBtn(button, picture, eFlashType.Default);
        engine.Step(0.1);
        Assert.NotEqual(Color.White, picture.Color);

        // A button that cannot be pressed gets its plain colour back, as does one taken off the
        // list.
        button.Interactable = false;
        engine.Step(0.1);
        Assert.Equal(Color.White, picture.Color);

        button.Interactable = true;
        engine.Step(0.1);
        flashes.RemoveBtn(button, false);
        engine.Step(0.1);
        Assert.Equal(Color.White, picture.Color);
    }
}
