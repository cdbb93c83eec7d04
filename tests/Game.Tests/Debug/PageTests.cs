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
        Engine.Device.Log = _log.Add;
        var root = Engine.Tree.Persistent;
        root.Add<EventManager>();
        for (var tables = root.Add<LoadDataManager>().DataListLoading(); tables.MoveNext();) { }
        _save = root.Add<SaveDataManager>();
        _save.Private_AllInitialize(false);
        _save.Private_FirstPlaySetting();
        _tool = root.Add<DebugManager>();
        Player.Step();
    }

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
            new SavePage(), new SaveFilesPage(_ => { }), new CharaPage(), new CharaActionsPage([0]), new CharaActionsPage([0, 1]), new PartyPage(), new PartyPlacesPage(locks: true),
            new PartyChoicePage(0), new ItemPage(), new ItemActionsPage(ITEM_KIND_WEAPON), new GainPage(ITEM_KIND_RING), new DiscardPage(ITEM_KIND_SKILL),
            new ItemActionsPage(ITEM_KIND_MATERIAL), new MaterialPage(adds: true), new JobPage(), new JobActionsPage([0]), new JobActionsPage([0, 1]), new OtherPage(), new MonsterPage(),
            new QuestPage(), new QuestStatePage(QUEST_KIND_BY_CLEAR),
        ];
        foreach (var page in pages)
            Open(page);
        Assert.Empty(_log);
    }

    [Fact]
    public void Levels_stay_between_one_and_the_highest()
    {
        Open(new CharaActionsPage([0]));
        // Level, -10, -1, +1, +10 stand in the second row.
        Press(Keys.Down, Keys.Right, Keys.Enter);
        Assert.Equal(1, _save.Chara_GetLevel(0));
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
            _save.Party_Entry(id, id, -1);
        }
        Open(new PartyPlacesPage(locks: false));
        Press(Keys.Down, Keys.Enter);
        // "Take out" and 0 stand in the first row, then come 1 and 2.
        Press(Keys.Down, Keys.Right, Keys.Enter);
        Assert.Equal([0, 2, 1], Enumerable.Range(0, 3).Select(place => _save.Party_GetID(place)));
    }

    [Fact]
    public void A_condition_that_wants_a_clear_flag_is_switched_on_by_clearing()
    {
        var flags = EventManager.Instance.Flags;
        flags[1031] = true;
        Open(new FlagListPage([(-1031, "escape")]));
        Press(Keys.Down, Keys.Enter);
        Assert.False(flags[1031]);
    }
}
