/*
 * Tests that showing the same text again restarts its time: shown again at 1.5 seconds, it is
 * still there at 3 and gone at 4.
 */
namespace Engine2D.Tests;

public class ToastTests
{
    [Fact]
    public void The_same_text_again_only_stays_longer()
    {
        using var engine = new Engine();
        Toast.Show("No way back");
        var toast = engine.Tree.First<Toast>()!;
        engine.Step(1.5);
        Toast.Show("No way back");
        engine.Step(1.5);
        Assert.Equal("No way back", toast.Text);
        engine.Step(1);
        Assert.Equal("", toast.Text);
    }
}
