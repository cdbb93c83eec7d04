/*
 * Cuts scripts off in the middle and checks that the player can go on. Run packs commands into the
 * byte form of a script and starts it; PlayOn then checks that no trace is left, walks a little
 * and opens and closes the menu. The theory puts each opening command through four endings in one
 * game: a fault, a change of map, a load, and a return to the title. The last test shows the
 * opposite case, where a fault must leave another script alone.
 */
using System.Buffers.Binary;
using Fernway.Debug;
using static Fernway.Script.EventNames;

namespace Fernway.Tests.Scenario;

/// <summary>Scripts that never reach their own end. Whatever they have open or have taken, the player goes on playing.</summary>
public sealed class ThrownAwayTests : IDisposable
{
    const string Village = "T01_Taperton";
    const int File = 9, Answered = 1270;

    /// <summary>It asks for the count of a weapon.</summary>
    static readonly int[] Fault = [(int)EV_WAIT, 30, (int)EV_MAT_ADD, 1, 1];

    /// <summary>
    /// The first text serves as the trace of a script: PlayOn demands that it is gone, the question
    /// test that it is still there.
    /// </summary>
    static readonly string[] Texts = ["Anybody there?", "Yes"];

    readonly PlayedGame _game = PlayedGame.On(Village);

    public void Dispose() => _game.Dispose();

    static EventManager Events => EventManager.Instance;

    /// <summary>What a script does before it is cut off. All operands are shorts.</summary>
    [Theory]
    [InlineData(EV_SELECT_PLAIN, 1, 2, 0, 2, 2)]
    [InlineData(EV_SYS_MES, 1, 1)]
    [InlineData(EV_TELOP, 0, 1, 10, 10, 50, 20)]
    [InlineData(EV_MAP_NAME, 0)]
    [InlineData(EV_TALK_PLAYER, 200, 0, 2, 1)]
    [InlineData(EV_MAP_ITEM_GET, 1, 0, 0, 50)]
    [InlineData(EV_MAP_SAVE, 0)]
    [InlineData(EV_PARTY_EDIT)]
    [InlineData(EV_MAP_SHOP, 1)]
    [InlineData(EV_C_EVENT_INIT, (int)EV_C_EVENT_INIT_WAIT, (int)EV_C_INPUT_DISABLE_KEEP)]
    [InlineData(EV_C_INPUT_DISABLE, (int)EV_PLAYER_PARTY_HIDE, (int)EV_FAD_COLOR, 1, (int)EV_FAD_OUT, 2000,
        (int)EV_CAM_TRACK_OFF, (int)EV_CAM_TRACK_LATE, 200, (int)EV_CAM_ZOOM, 500, 2000)]
    [InlineData(EV_BATTLE_EFF)]
    public void The_game_goes_on(EventNames first, params int[] rest)
    {
        // The long wait at the end keeps the script running when Run returns, so that it is cut
        // off from outside. 30_000 still fits a short, whose limit is 32767.
        int[] script = [(int)first, .. rest, (int)EV_WAIT_TIME, 30_000];
        // Saved before any script has run, so the later load returns to an untouched state.
        SaveDebugPage.Save(File);
        Run([(int)first, .. rest, .. Fault]);
        // A shop or a reward works without its script, and is the player's to close.
        if (_game.Field!.WindowIsOpen)
            _game.Press(Keys.X);
        PlayOn();
        Run(script);
        MapListPage.GoTo(Village);
        PlayOn();
        Run(script);
        SaveDebugPage.Load(File);
        PlayOn();
        Run(script);
        SaveDataManager.Instance.LetGo();
        _game.Field!.RequestChangeTitleScene();
        _game.WaitForTitle();
        _game.Player.Wait(2.5);
        _game.Press(Keys.Enter);
        _game.Tap("Continue");
        PlayOn();
    }

    [Fact]
    public void A_question_outlives_the_fault_of_another_script()
    {
        // The flag comes after the wait for the answer, so it is set only if this script survived
        // the other's fault and read on.
        Run([(int)EV_SELECT_PLAIN, 1, 2, 0, 2, 2, (int)EV_SELECT_WAIT, (int)EV_EF_ON, Answered, (int)EV_FINISH]);
        Run(Fault);
        Assert.True(_game.Shows(Texts[0]));
        _game.Press(Keys.Enter);
        Assert.True(Events.Flags[Answered]);
    }

    void Run(int[] commands)
    {
        // Called for every script, also for those that do not end in Fault.
        _game.Expect("is no material");
        var code = new byte[2 * commands.Length];
        // Each command or operand takes two bytes, high byte first: 1270 becomes 04 F6. The cast
        // would silently wrap a value outside the range of a short.
        for (var i = 0; i < commands.Length; i++)
            BinaryPrimitives.WriteInt16BigEndian(code.AsSpan(2 * i), (short)commands[i]);
        Events.Begin("test", new EventFile.Eventer("CUT OFF", [], code), Texts);
        _game.Player.Wait(1);
    }

    /// <summary>Nothing is left of the script. The party walks, and the menu opens.</summary>
    void PlayOn()
    {
        _game.WaitForField();
        _game.Player.Wait(0.5);
        var (field, leader) = (_game.Field!, CharacterManager.Instance.MainPlayer_GetCtrl()!);
        // One trace is enough to fail: the question, an open window, a covered screen or a hidden
        // leader.
        Assert.False(_game.Shows(Texts[0]) || field.WindowIsOpen || FadeManager.Instance.IsCovered || !leader.CheckActive());
        // Compared without tolerance, so a camera that a script has zoomed or slowed must be back
        // at exactly these values.
        Assert.Equal((3.5f, 0.15f), (field.View.m_zoom, field.View.m_tracking_late_time));

        var place = leader.Place;
        _game.Player.Hold(Keys.Right);
        _game.Player.Wait(0.3);
        _game.Player.Release(Keys.Right);
        // Needs free ground to the right of the leader wherever PlayOn is called.
        Assert.True(leader.Place.X > place.X);
        _game.Press(Keys.V);
        Assert.True(field.Menu_CheckEnable());
        // The menu is closed again and given time, because the next script is to start from the
        // open field.
        field.Menu_RequestFinish();
        _game.Player.Wait(1);
    }
}
