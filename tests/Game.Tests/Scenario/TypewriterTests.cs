/*
 * Drives MessageTyper with short messages and compares what the label shows. The constructor puts
 * label and typer into an engine and hooks two callbacks, which leave their last values in _closes
 * and _icon. TypeText starts a message, Frames lets time pass and ReleaseWaiting stands for the
 * reader's tap. VisibleText is tested alone, one Next call per letter.
 */
namespace Fernway.Tests.Scenario;

public sealed class TypewriterTests : IDisposable
{
    readonly Engine _engine = new();
    readonly Label _label;
    readonly MessageTyper _typer;
    /// <summary>
    /// Null until PrintCompleted is called, so a message still being written differs from one that
    /// ended with false.
    /// </summary>
    bool? _closes;
    bool _icon;

    public TypewriterTests()
    {
        _engine.Tree.Persistent.Add<SaveDataManager>();
        _label = SceneObject.Make(null, "canvas", o => o.Add<Canvas>()).Add("text").Add<Label>();
        _typer = _engine.Tree.Persistent.Add<MessageTyper>();
        _typer.PrintCompleted = closes => _closes = closes;
        _typer.TapWaitImageSetActive = on => _icon = on;
    }

    public void Dispose() => _engine.Dispose();

    void Frames(int count)
    {
        for (; count > 0; count--)
            _engine.Step(1 / 60.0);
    }

    [Fact]
    public void Letters_come_one_by_one_and_old_lines_go()
    {
        // "a" shows at once, then a letter comes every second frame; %r takes no time, so "c" is
        // there at frame 4. With room for 3 lines, "g" at frame 12 opens a fourth: "ab" goes and
        // the alignment turns from 1 to 0.
        _typer.TypeText(_label, "ab%rcd%ref%rgh%w%cij%w%F", 3);
        Assert.Equal("a", _label.Text);
        var frame = 0;
        foreach (var (at, shown) in ((int, string)[])[(2, "ab"), (4, "ab\nc"), (10, "ab\ncd\nef"), (12, "cd\nef\ng"), (14, "cd\nef\ngh")])
        {
            Frames(at - frame);
            frame = at;
            Assert.Equal(shown, _label.Text);
            Assert.Equal(at < 12 ? 1 : 0, _label.Alignment.Y);
        }
        Frames(2);
        Assert.True(_icon);
        Frames(40);
        Assert.Equal("cd\nef\ngh", _label.Text);

        _typer.ReleaseWaiting();
        Frames(1);
        Assert.Equal(("i", 1, false), (_label.Text, _label.Alignment.Y, _icon));
        Frames(4);
        Assert.Equal(("ij", true, null), (_label.Text, _icon, _closes));
        _typer.ReleaseWaiting();
        Frames(1);
        Assert.True(_closes);
    }

    /// <summary>
    /// No frame is stepped, so text and end must both come within TypeText. A % that starts no code
    /// stays as text, and a colour tag is closed before a line break and opened again after it.
    /// </summary>
    [Theory]
    [InlineData("", "", false)]
    [InlineData("%Sall%rat once%k", "all\nat once", false)]
    [InlineData("%S50% off, 1 < 2 %F", "50% off, 1 < 2 ", true)]
    [InlineData("%S<color=red>a<delay=5>b</delay>%rc</color>d%", "<color=red>ab</color>\n<color=red>c</color>d%", false)]
    public void A_whole_text_at_once(string message, string shown, bool closes)
    {
        _typer.TypeText(_label, message, 3);
        Assert.Equal((shown, closes), (_label.Text, _closes));
    }

    [Fact]
    public void A_tag_is_closed_behind_the_last_letter()
    {
        var text = new VisibleText("<color=red>AB</color>C");
        var shown = new List<string>();
        while (text.Next() == MessageStep.Letter)
            shown.Add(text.Shown);
        Assert.Equal(["<color=red>A</color>", "<color=red>AB</color>", "<color=red>AB</color>C"], shown);
    }

    [Fact]
    public void A_tap_while_it_writes_shows_the_rest_up_to_the_next_wait()
    {
        _typer.TypeText(_label, "one%ctwo%wthree", 3);
        _typer.ReleaseWaiting();
        Frames(3);
        // %c has wiped "one", and %w still holds "three" back.
        Assert.Equal("two", _label.Text);
        Assert.True(_typer.CheckNowWaiting());
    }
}
