/*
 * Drives the debug tool's pages with key presses, as a player would, and then reads the save data,
 * the event flags or the cursor to see what the presses did. The constructor builds the managers
 * in the order in which they need each other and ends with one frame. Tests then put a page up
 * with Open, send keys with Press and check the result. The device's log goes into a list shared
 * by the whole class, so an error that the tool catches and logs can still fail a test.
 */
using Fernway.Debug;
using Fernway.Tests.Ui;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Debug;

/// <summary>The pages over the real story: a new game, with all its tables.</summary>
public class PageTests : UiTest
{
    readonly DebugManager _tool;
    readonly SaveDataManager _save;
    readonly List<string> _log = [];

    public PageTests()
    {
        // Has to come before the managers are added, so that whatever they log while starting is
        // caught too.
        Engine.Device.Log = _log.Add;
        var root = Engine.Tree.Persistent;
        root.Add<EventManager>();
        // The loading is an enumerator that works only while it is moved on, so the empty loop
        // runs it to its end. The new game below is set up after that, with its tables complete.
        for (var tables = root.Add<LoadDataManager>().DataListLoading(); tables.MoveNext();) { }
        _save = root.Add<SaveDataManager>();
        _save.Private_AllInitialize(false);
        _save.Private_FirstPlaySetting();
        _tool = root.Add<DebugManager>();
        Player.Step();
    }

    /// <summary>
    /// The frame after the opening gives the page its chance to draw and to take the cursor before
    /// a key arrives.
    /// </summary>
    void Open(DebugPage page)
    {
        _tool.Open(page);
        Player.Step();
    }

    void Press(params Keys[] keys)
    {
        foreach (var key in keys)
            Player.Press(key);
    }

    [Fact]
    public void Every_page_draws()
    {
        DebugPage[] pages =
        [
            new ViewPage(), new HardkeyPage(), new FlagPage(), new AudioPage(), new SoundListPage(AssetNames.SeNames, _ => { }),
            new SaveDebugPage(), new SaveFilesPage(_ => { }), new CharaDebugPage(), new CharaActionsPage([0]),
            new CharaActionsPage([0, 1]), new PartyDebugPage(), new PartyPlacesPage(locks: true),
            new PartyChoicePage(0), new ItemDebugPage(), new ItemActionsPage(ITEM_KIND_WEAPON), new GainPage(ITEM_KIND_RING),
            new DiscardPage(ITEM_KIND_SKILL),
            new ItemActionsPage(ITEM_KIND_MATERIAL), new MaterialPage(adds: true), new JobPage(), new JobActionsPage([0]),
            new JobActionsPage([0, 1]), new OtherPage(), new MonsterDebugPage(),
            new QuestDebugPage(), new QuestStatePage(QUEST_KIND_BY_CLEAR), new EffectListPage(), new MapIconFlagsPage(),
            new TutorialFlagsPage(), new RiderFlagsPage(), new StoryFlagsPage(), new BattlePage(), new BuffListPage(), new ChipPage(),
        ];
        // The pages are opened one over the other and none is closed. One that fails while drawing
        // leaves a line in the log, which is why an empty log is the whole check.
        foreach (var page in pages)
            Open(page);
        Assert.Empty(_log);
    }

    [Theory]
    [InlineData(QUEST_KIND_BY_RELEASE)]
    [InlineData(QUEST_KIND_BY_CLEAR)]
    public void Switching_all_quests_on_marks_every_saved_row_as_new(int kind)
    {
        Open(new QuestStatePage(kind));
        Press(Keys.Enter);
        var quests = _save.Quests.m_quest_by;
        // Both columns are read for each quest: the one the page was opened for, and the one for
        // new entries, which the same button has to set along with it.
        Assert.All(Enumerable.Range(0, QUEST_LENGTH), id => Assert.True(quests[id, kind] == 1 && quests[id, QUEST_KIND_BY_NEW] == 1));
    }

    [Fact]
    public void An_action_that_fails_after_leaving_its_page_closes_no_second_one()
    {
        // This page lies under the one whose action fails. The action itself goes back once and
        // then throws. If the handling of the error went back again, the flag page would be closed
        // as well and the tool would no longer be open.
        Open(new FlagPage());
        Open(new SaveFilesPage(_ =>
        {
            _tool.Back();
            throw new InvalidOperationException("too late");
        }));
        Press(Keys.Enter);
        Assert.Single(_log);
        Assert.True(_tool.IsOpen);
    }

    [Theory]
    [InlineData(false, Keys.Right, Keys.Enter)] // "active" stands beside "delete"
    [InlineData(true, Keys.Down, Keys.Right, Keys.Enter)] // "inactive" for all, in the second row
    public void Somebody_stays_in_the_party(bool all, params Keys[] keys)
    {
        // The second character exists in the save data but is not put into the party, so the party
        // still counts one member, and taking character 0 out would leave it empty.
        _save.Chara_NewEntry(1);
        Open(new CharaActionsPage(all ? [0, 1] : [0]));
        Press(keys);
        Assert.Equal((true, 1), (_save.Chara_CheckActive(0), _save.Party_GetCount()));
    }

    [Fact]
    public void Levels_stay_between_one_and_the_highest()
    {
        Open(new CharaActionsPage([0]));
        // Level, -10, -1, +1, +10 stand in the second row.
        Press(Keys.Down, Keys.Right, Keys.Enter);
        Assert.Equal(1, _save.Chara_GetLevel(0));
        // Moves on to +10. Ten presses ask for a hundred levels more than the 1 checked above, so
        // the sum has to be cut off at the highest level.
        Press(Keys.Right, Keys.Right, Keys.Right);
        for (var i = 0; i < 10; i++)
            Press(Keys.Enter);
        Assert.Equal(ConstantName.PLAYER_LEVEL_MAX, _save.Chara_GetLevel(0));
    }

    [Fact]
    public void Somebody_chosen_from_elsewhere_in_the_party_changes_places()
    {
        foreach (var id in (int[])[1, 2])
        {
            _save.Chara_NewEntry(id);
            // Puts characters 1 and 2 at places 1 and 2, behind character 0, so that the order
            // before the exchange is 0, 1, 2.
            _save.Party_Entry(id, id, -1);
        }
        Open(new PartyPlacesPage(locks: false));
        // Picks place 1 in the second row, which opens the choice of who shall stand there.
        Press(Keys.Down, Keys.Enter);
        // "Take out" and 0 stand in the first row, then come 1 and 2.
        Press(Keys.Down, Keys.Right, Keys.Enter);
        // Character 2 was taken from place 2, so character 1 moves there. Nobody is doubled and no
        // gap is left.
        Assert.Equal([0, 2, 1], Enumerable.Range(0, 3).Select(place => _save.Party_GetID(place)));
    }

    [Fact]
    public void Opening_all_warps_leaves_the_ban_on_warping()
    {
        var flags = EventManager.Instance.Flags;
        flags[ConstantName.FLAG_WARP_CANCEL] = true;
        // All warps are locked first, so that the number taken next is a low one and the button
        // has something to open.
        LoadDataManager.Instance.Warp_SetAllFlag(locked: true);
        var open = LoadDataManager.Instance.Warp_GetLength();
        Open(new WarpFlagsPage());
        Press(Keys.Down, Keys.Enter);
        Assert.True(LoadDataManager.Instance.Warp_GetLength() > open);
        // A button that simply switched every flag in its reach would change this one too.
        Assert.True(flags[ConstantName.FLAG_WARP_CANCEL]);
    }

    [Fact]
    public void Down_past_the_menus_single_button_ends_on_its_last_one()
    {
        Open(new DebugMenu());
        // Right leaves the first column before the way down begins, so the cursor meets the row
        // with a single button from a column that this row does not have.
        Press(Keys.Right, Keys.Down, Keys.Down, Keys.Down, Keys.Down);
        Assert.Equal(802, _tool.Cursor.At);
    }

    [Fact]
    public void A_part_of_a_page_keeps_the_cursor_and_the_numbering_of_its_rows()
    {
        Open(new DebugMenu());
        Open(new OtherPage());
        Press(Keys.Down, Keys.Right, Keys.Enter);
        Assert.Equal(102, _tool.Cursor.At);
        // Two steps left from 102 end at 0 and one step right leads from there to 101, so Left and
        // Right run on from one row into the next.
        Press(Keys.Left, Keys.Left);
        Assert.Equal(0, _tool.Cursor.At);
        Press(Keys.Right);
        Assert.Equal(101, _tool.Cursor.At);
        Press(Keys.X, Keys.X);
        Assert.Equal(0, _tool.Cursor.At);
        Press(Keys.X);
        Assert.Equal(1, _tool.Cursor.At);
    }

    [Fact]
    public void The_flag_page_is_remembered()
    {
        Open(new FlagPage());
        Press(Keys.Enter, Keys.X, Keys.X);
        // This is a new page object, so what the first one remembered has to be kept outside of
        // it. Without that, the same two keys would not reach flag 1200.
        Open(new FlagPage());
        Press(Keys.Down, Keys.Enter);
        Assert.True(EventManager.Instance.Flags[1200]);
    }

    [Fact]
    public void The_key_line_keeps_a_tap_and_the_memory_line_waits_five_frames()
    {
        _tool.Labels.m_view_key = _tool.Labels.m_view_memory = true;
        // One frame short of the five, so the line has its heading but no figures yet.
        Player.Step(4);
        Assert.Equal("Memory : ", _tool.Labels.Lines[0]);
        Press(Keys.Enter);
        // These frames fill the memory line. They also put the tap well into the past, so the key
        // line must have kept it rather than show what is held now.
        Player.Step(5);
        Assert.Matches(@"^Memory : \d+KB  [\d.]+MB$", _tool.Labels.Lines[0]);
        Assert.Equal("KEY : Circle/", _tool.Labels.Lines[1]);
    }

    [Fact]
    public void The_canvas_panel_turns_its_flag_pages_and_closes_layer_by_layer()
    {
        // The first entry is three keys held together, which opens the panel; the two single
        // presses after it choose the flags and turn their pages.
        Press(Keys.Q | Keys.E | Keys.V, Keys.Enter, Keys.Enter);
        Assert.Equal((DebugController_Canvas.TURN_FLAG, 12), (_tool.Panel.m_turn_state, _tool.Panel.m_flag_page));
        Press(Keys.X);
        Assert.Equal(DebugController_Canvas.TURN_TOP, _tool.Panel.m_turn_state);
        Press(Keys.X);
        // The panel mutes the game pad while it is open, so both have to be over: a pad left muted
        // would make the game deaf.
        Assert.False(_tool.Panel.IsOpen || GamePadManager.Instance.Muted);
    }
}
