/*
 * Checks the dialog in which a name is typed, from the cleaning of the letters to the name in the
 * save. OpenAndClear loads the tables, opens the dialog for character 1 and empties its field;
 * Press and Step then drive it by keys. InputField_InputProc has to run after each frame, as Step
 * does it, and returns true as long as the dialog is not finished.
 */
namespace Fernway.Tests.Ui;

public class NameTests : UiTest
{
    /// <summary>
    /// Taking NAME_ out of NANAME_ME_1 leaves NAME_1, so it must be looked for until none is left.
    /// In "NAME _1" the word appears only once the space is gone.
    /// </summary>
    [Theory]
    [InlineData("A%B<C>", "ABC")]
    [InlineData("NAME_12", "12")]
    [InlineData("NANAME_ME_1", "1")]
    [InlineData("NAME _1", "1")]
    [InlineData("ワラ　ビ", "ワラビ")]
    [InlineData("ゔéRex🦊", "Rex")]
    public void Names_lose_what_a_text_or_a_save_would_misread(string typed, string kept) =>
        Assert.Equal(kept, InputFieldController.Clean(typed));

    [Fact]
    public void A_name_is_typed_confirmed_and_kept()
    {
        var names = OpenAndClear();
        // Letters come one at a time, so NAME_ is complete only in the field; cleaning each letter
        // by itself would miss it.
        foreach (var letter in "NAME_Rex ")
            Player.Type($"{letter}");
        Press(Keys.Enter, Keys.Enter, Keys.Right, Keys.Enter);

        Assert.False(Latch.InputField_InputProc());
        Assert.Equal("Rex", names[1]);
    }

    [Fact]
    public void The_confirm_key_alone_never_fixes_a_name()
    {
        OpenAndClear();
        // The question does not begin on the answer that accepts the name. Without Right, Enter
        // leads back again however often it is pressed.
        Press(Keys.Enter, Keys.Enter, Keys.Enter, Keys.Enter, Keys.Enter);

        Assert.True(Latch.InputField_InputProc());
    }

    [Theory]
    [InlineData(Keys.Enter), InlineData(Keys.X)]
    public void An_empty_name_is_refused_and_either_answer_brings_the_default_back(Keys answer)
    {
        OpenAndClear();
        var dialog = Latch.m_input_field_ctrl.Object;
        Player.Tap(dialog.FindChild(nameof(InputFieldManager))!.FindChild("window")!.FindChild("yes")!);
        Step(15);
        var texts = new List<Label>();
        dialog.Below(texts, withHidden: false);
        Assert.Contains(texts, label => label.Text == LocaleTextNames.GetLocaleText(LocaleTextNames.MAP_NAME_INPUT_NOT_USE_ID));

        // Either key closes the refusal. The other three confirm the default name that is then in
        // the field.
        Press(answer, Keys.Enter, Keys.Right, Keys.Enter);
        Assert.False(Latch.InputField_InputProc());
        Assert.Equal(LoadDataManager.Instance.Chara_GetName(1, false), SaveDataManager.Instance.Characters.m_chara_s[1]);
    }

    [Fact]
    public void A_press_on_confirm_that_slides_off_refuses_no_later_name()
    {
        OpenAndClear();
        var confirm = Player.PixelOf(Latch.m_input_field_ctrl.Object.FindChild(nameof(InputFieldManager))!.FindChild("window")!.FindChild("yes")!);
        // The finger is lifted 300 pixels above the button, so this is no click, and the keys that
        // follow must still finish the dialog.
        Player.Drag(confirm, confirm with { Y = confirm.Y + 300 });
        Press(Keys.Right, Keys.Enter, Keys.Right, Keys.Enter);

        Assert.False(Latch.InputField_InputProc());
    }

    /// <summary>Leaves the field focused and empty.</summary>
    string?[] OpenAndClear()
    {
        var root = Engine.Tree.Persistent;
        root.Add<EventManager>();
        root.Add<LocaleManager>();
        // Loading is an enumerator, run here to its end at once, without frames between its steps.
        for (var tables = root.Add<LoadDataManager>().DataListLoading(); tables.MoveNext();) { }
        var names = root.Add<SaveDataManager>().Characters.m_chara_s;
        Latch.InputField_ProcStart(1);
        Step(2);
        // Left and Enter lead to the field. Eight deletions suffice for a default name of up to
        // eight letters; a longer one would leave a rest.
        Press([Keys.Left, Keys.Enter, .. Enumerable.Repeat(Keys.Backspace, 8)]);
        return names;
    }

    void Step(int frames)
    {
        for (; frames > 0; frames--)
        {
            Player.Step();
            Latch.InputField_InputProc();
        }
    }

    void Press(params Keys[] keys)
    {
        foreach (var key in keys)
        {
            Player.Hold(key);
            Step(1);
            Player.Release(key);
            // The dialog gets 16 frames to answer before the next key comes.
            Step(16);
        }
    }
}
