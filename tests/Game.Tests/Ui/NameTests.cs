namespace Fernway.Tests.Ui;

public class NameTests : UiTest
{
    [Theory]
    [InlineData("A%B<C>", "ABC")]
    [InlineData("NAME_12", "12")]
    [InlineData("NANAME_ME_1", "1")]
    [InlineData("NAME _1", "1")]
    [InlineData("ワラ　ビ", "ワラビ")]
    [InlineData("ゔéRex🦊", "Rex")]
    public void Names_lose_what_a_text_or_a_save_would_misread(string typed, string kept) => Assert.Equal(kept, CharacterName.Clean(typed));

    [Fact]
    public void A_name_is_typed_confirmed_and_kept()
    {
        var root = Engine.Tree.Persistent;
        root.Add<EventManager>();
        root.Add<LocaleManager>();
        for (var tables = root.Add<LoadDataManager>().DataListLoading(); tables.MoveNext();) { }
        var names = root.Add<SaveDataManager>().Characters.m_chara_s;
        var entry = Latch.m_input_field_ctrl;
        entry.ProcStart(1);
        Step(2);
        // The button beside "confirm" leads back to the writing.
        Press(Keys.Left);
        Press(Keys.Enter);
        Step(15);
        for (var i = 0; i < 8; i++)
            Press(Keys.Backspace);
        Player.Type("Rex ");
        Press(Keys.Enter);
        Press(Keys.Right);
        Press(Keys.Enter);
        Step(15);
        Press(Keys.Right);
        Press(Keys.Enter);
        Step(15);
        Assert.False(entry.InputProc());
        Assert.Equal("Rex", names[1]);

        void Step(int frames)
        {
            for (; frames > 0; frames--)
            {
                Player.Step();
                entry.InputProc();
            }
        }

        void Press(Keys key)
        {
            Player.Hold(key);
            Step(1);
            Player.Release(key);
            Step(1);
        }
    }
}
