/*
 * Checks typing, editing keys, the length limit and focus of a text field. Type and Press each
 * advance the engine by one short frame per text or key, and input reaches the field only after a
 * tap has focused it. EditEnded adds the finished text to _ended.
 */
using System.Numerics;
using System.Text;

namespace Engine2D.Tests.Ui;

public class TextFieldTests : UiTest
{
    sealed class WideFont : Font
    {
        /// <summary>
        /// At a label size of 20 each letter is 10 wide, so a caret after four letters stands at
        /// 40.
        /// </summary>
        public override float Width(Rune letter) => 0.5f;
    }

    readonly TextField _field;
    readonly List<string> _ended = [];

    public TextFieldTests()
    {
        Engine.Font = new WideFont();
        var box = Box(Canvas, "field", 100, 100, 400, 50);
        var label = box.Add(new Label { Size = 20, Alignment = new Vector2(0, 0.5f) });
        _field = box.Add(new TextField { Label = label, Caret = box.Add("caret").Rect, CharacterLimit = 8 });
        _field.EditEnded += _ended.Add;
        Step();
    }

    void Type(string text) => Engine.Step(0.01, new InputFrame { Text = text });
    void Press(params Keys[] keys) => Array.ForEach(keys, key => Engine.Step(0.01, new InputFrame { Keys = key, Typed = key }));

    [Fact]
    public void The_player_writes_and_mends()
    {
        // Not focused yet, so this text is lost.
        Type("no");
        Tap(200, 120);
        Type("ハル");
        Type("x");
        // The text goes from ハルx to ハx here, then to ハルベx, and Home with Delete leaves ルベx.
        Press(Keys.Left, Keys.Backspace);
        Type("ルベ");
        Press(Keys.Home, Keys.Delete, Keys.End);
        Type("ル");
        Assert.Equal("ルベxル", _field.Text);
        Assert.Equal(40, _field.Caret.AnchoredPosition.X);
        Press(Keys.Enter);
        Assert.False(_field.Focused);
        Assert.Equal(["ルベxル"], _ended);
    }

    [Fact]
    public void It_takes_no_more_than_its_limit_and_no_half_letters()
    {
        Tap(200, 120);
        // The limit of 8 counts UTF-16 units: six digits and a surrogate pair fill it, and 89 is
        // dropped. Backspace then removes the pair as one letter, leaving room for two units.
        Type("123456\U0001F98A89");
        Assert.Equal("123456\U0001F98A", _field.Text);
        Press(Keys.Backspace, Keys.Home);
        // A half-width mark counts, although it is part of the letter before it. What was there before stays.
        Type("ﾊﾞﾊﾟ");
        Assert.Equal("ﾊﾞ123456", _field.Text);
    }

    [Fact]
    public void A_press_elsewhere_ends_the_writing_and_a_click_by_key_does_not_begin_it()
    {
        Tap(200, 120);
        Assert.True(_field.Focused);
        Tap(900, 900);
        Assert.Single(_ended);
        Pointer.Click(_field.Object);
        Assert.False(_field.Focused);
    }
}
