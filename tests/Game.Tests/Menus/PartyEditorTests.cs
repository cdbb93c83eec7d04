/*
 * Plays the party editor through MapScene's PartyEdit methods, the way a script would run it. Open
 * enables the editor for a layout and hooks PartyEdit_MainProc to each step of the player; `_runs`
 * keeps its answer, so a test can tell when the editor has finished. Keys and taps on faces then
 * change the party, and Members reads the result from the save data. Finishing does not take the
 * editor off the screen: PartyEdit_Destroy has to be called for that.
 */
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

/// <summary>The party editor as a script opens it. Bracken, Harebell, Mofflet and Wickling are the party, Ploddle is in reserve.</summary>
public sealed class PartyEditorTests : IDisposable
{
    const int Mofflet = 2, Wickling = 3, Ploddle = 8;

    readonly PlayedGame _game = PlayedGame.On("Test_1");
    /// <summary>
    /// True from Open until PartyEdit_MainProc first answers false.
    /// </summary>
    bool _runs;

    public PartyEditorTests()
    {
        foreach (var id in (int[])[1, Mofflet, Wickling, Ploddle])
        {
            Save.Chara_NewEntry(id);
            Save.Party_Entry(id, overwrite: false);
        }
    }

    public void Dispose() => _game.Dispose();

    static SaveDataManager Save => SaveDataManager.Instance;
    /// <summary>
    /// The ids by place, with -1 for an empty one. A layout of -1 means the party in use, the
    /// PARTY_KIND_SH_ID_TEMP constants a kept formation.
    /// </summary>
    static int[] Members(int layout = -1) => [.. Enumerable.Range(0, PARTY_MAX).Select(place => Save.Party_GetID(place, layout))];

    [Fact]
    public void The_reserve_is_out_of_reach_until_a_place_that_may_change_was_pressed_twice()
    {
        Save.Chara_SetPartyLock(Mofflet, true);
        Open();
        // Two steps right lead from the first place to that of Mofflet, who is locked. The taps on
        // the reserve must do nothing, as no place has been confirmed yet.
        _game.Press(Keys.Right, Keys.Right);
        TapFace("Ploddle");
        TapFace("Ploddle");
        Assert.False(_game.Shows("Swap the monsters."));
        _game.Press(Keys.Enter);
        Assert.True(_game.Shows("Mofflet can't be moved."));
        Assert.Equal([0, 1, Mofflet, Wickling], Members());
    }

    [Fact]
    public void A_monster_is_looked_at_and_then_takes_over_place_and_ring()
    {
        // Item_NewAdd returns what Chara_SetEquip needs to put the ring on, so the ring is worn by
        // Wickling before the editor opens.
        Save.Chara_SetEquip(Wickling, CHARA_KIND_SH_RING, Save.Item_NewAdd(ITEM_KIND_RING, 200));
        var ring = Save.Chara_GetEquipID(Wickling, CHARA_KIND_SH_RING);
        Open();
        _game.Press(Keys.Left, Keys.Enter);
        TapFace("Ploddle");
        _game.Tap("Status");
        Assert.True(_game.Shows("Mud Tortoise"));
        _game.Press(Keys.X, Keys.C);
        Assert.True(_game.Shows("Tumble"));

        // Goes back from the details, asks for the swap and cancels it, which must leave Wickling
        // in the last place.
        _game.Press(Keys.X, Keys.Enter, Keys.X);
        Assert.False(_game.Shows("Swap the monsters."));
        Assert.Equal(Wickling, Members()[3]);

        TapFace("Ploddle");
        _game.Tap("With Equipment");
        Assert.Equal([0, 1, Mofflet, Ploddle], Members());
        // Without this check a ring that was never put on would pass: -1 would equal -1 on both
        // sides of the next comparison.
        Assert.NotEqual(-1, ring);
        Assert.Equal(ring, Save.Chara_GetEquipID(Ploddle, CHARA_KIND_SH_RING));
        Assert.Equal(-1, Save.Chara_GetEquipID(Wickling, CHARA_KIND_SH_RING));
    }

    [Fact]
    public void A_direction_just_after_the_confirm_key_does_not_change_what_is_confirmed()
    {
        Open();
        // Left from the first place goes round to the last one, where Wickling stands.
        _game.Press(Keys.Left, Keys.Enter, Keys.Left);
        // Ploddle is chosen, and Right would lead on to the entry that empties the place.
        _game.Player.Press(Keys.Enter);
        _game.Press(Keys.Right);
        Assert.True(_game.Shows("Swap the monsters."));
        Assert.Equal(Wickling, Members()[3]);
    }

    [Fact]
    public void Nothing_can_be_pressed_while_the_panels_switch()
    {
        Open();
        _game.Press(Keys.Left);
        // Three inputs without a wait between them. Only Enter, the first, may count: X would lead
        // back and the tap would choose Ploddle.
        _game.Player.Press(Keys.Enter);
        _game.Player.Press(Keys.X);
        _game.Player.Tap(Face("Ploddle"));
        _game.Player.Wait(1);

        // The reserve has the input, and its choice is still the first one: to take the member out.
        _game.Press(Keys.Enter);
        Assert.Equal([0, 1, Mofflet, -1], Members());
    }

    [Fact]
    public void A_kept_formation_is_edited_apart_and_the_editor_stands_until_it_is_destroyed()
    {
        // Ploddle is put into the second kept formation, so the first one, edited here, may not
        // take him as well.
        Save.Party_TempInitialize(PARTY_KIND_SH_ID_TEMP_B, Ploddle);
        Open(PARTY_KIND_SH_ID_TEMP_A);
        _game.Press(Keys.X);
        Assert.True(_game.Shows("Put at least one member in the party."));
        _game.Press(Keys.Enter, Keys.Right, Keys.Enter);
        TapFace("Ploddle");
        _game.Press(Keys.Enter);
        Assert.True(_game.Shows("Ploddle can't be moved."));
        _game.Press(Keys.Enter);
        TapFace("Wickling");
        _game.Press(Keys.Enter, Keys.X);
        // Cancel answers the question about finishing, so the editor must still be running. The
        // next X asks again.
        _game.Tap("Cancel");
        Assert.True(_runs);

        _game.Press(Keys.X);
        // Confirm stands on more than one label, so only the one that nothing covers is taken.
        // Single throws if that leaves none or several.
        _game.Player.Tap(_game.Labels().Single(label => label.Text == "Confirm" && !label.Object.Rect.IsCovered()).Object);
        _game.Player.Wait(0.6);
        Assert.Equal([Wickling, -1, -1, -1], Members(PARTY_KIND_SH_ID_TEMP_A));
        Assert.Equal([0, 1, Mofflet, Wickling], Members());
        // The editor has finished, but its window is still there until it is destroyed.
        Assert.True(!_runs && _game.Shows("Party Formation"));
        _game.Field!.PartyEdit_Destroy();
        Assert.False(_game.Shows("Party Formation"));
    }

    /// <summary>Opens the editor, and looks at it as the waiting command of a script does.</summary>
    void Open(int layout = -1)
    {
        _game.Field!.PartyEdit_SetEnable(layout);
        _runs = true;
        // Once MainProc has answered false, the && keeps it from being called again, and `_runs`
        // stays false for the rest of the test.
        _game.Player.Stepped += () => _runs = _runs && _game.Field.PartyEdit_MainProc();
        _game.Player.Wait(0.3);
    }

    /// <summary>
    /// A name can stand in other parts of the editor too; only the label directly inside a "cell"
    /// is the face. Single throws unless there is exactly one.
    /// </summary>
    SceneObject Face(string name) => _game.Labels().Single(label => label.Text == name && label.Object.Parent!.Name == "cell").Object;

    void TapFace(string name)
    {
        _game.Player.Tap(Face(name));
        _game.Player.Wait(0.6);
    }
}
