/*
 * Runs small scripts, written as hexadecimal bytes, through EventManager. A test adds a script to
 * its content folder, starts an eventer with SetEventer, which returns the slot, and plays frames
 * with PlayAll or PlayEventAll. Results are read from flags that the script turns on with 000B,
 * from the slots and from the log. EndlessText and Leaving stand in for the message windows and
 * for a family of commands.
 */
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Script;

public sealed class InterpreterTests : IDisposable
{
    readonly ContentFolder _content = new();
    readonly EventManager _events;

    public InterpreterTests() => _events = _content.Engine.Tree.Persistent.Add<EventManager>();

    public void Dispose() => _content.Dispose();

    [Fact]
    public void A_script_runs_frame_by_frame()
    {
        _content.AddScript("ev", []);
        // Replaces the empty script with one that has a second block, which AddScript cannot
        // write. 0002 01 goes on at block 1, byte 13 of the code, past the command for flag 6.
        _content.Add("Bin/ev.bytes", Hex("02 4D41494E0A 5355420A 0000000D0019 000000260004" +
            "| 0002 0000 000D 000B0005 0002010005 000B0006 00090001 0001 | 0000 0001"));
        Assert.Equal(0, _events.SetEventer("ev", "MAIN"));
        Assert.Equal(1, _events.PlayAll());
        Assert.True(_events.Flags[5]);
        // A wait keeps the position on its own command, so 13 is where 0009 stands and not the
        // byte behind it.
        Assert.Equal(13, _events.Slots[0].Position);
        // PlayAll returns how many slots it ran. MAIN ends during this call but still counts; only
        // the next call finds nothing.
        Assert.Equal(1, _events.PlayAll());
        Assert.Equal(0, _events.PlayAll());
        Assert.False(_events.Flags[6]);
    }

    [Fact]
    public void Five_eventers_hold_triggers_back_and_a_freed_slot_is_taken_again()
    {
        _content.AddScript("ev", [], ("STAY", "0000 0000"), ("END", "0001"));
        Assert.Equal([0, 1, 2, 3, 4], Enumerable.Range(0, 5).Select(i => _events.SetEventer("ev", i == 2 ? "END" : "STAY")));
        Assert.False(_events.HasFreeSlot);
        // HasFreeSlot is already false, yet a sixth call still returns 5 and not the -1 of a
        // missing script.
        Assert.Equal(5, _events.SetEventer("ev", "STAY"));
        _events.PlayEventAll();
        // END gave up slot 2 in its first frame while the STAY slots kept theirs.
        Assert.Equal(2, _events.SetEventer("ev", "STAY"));
    }

    [Fact]
    public void Who_starts_others_without_end_is_stopped()
    {
        // BREEDS starts STAY with 0006 and goes back to block 0 with 0002 00, so without a limit
        // the frame would never finish. Text numbers count from 1: 0002 is "STAY".
        _content.AddScript("ev", ["", "STAY"], ("STAY", "0000 0000"), ("BREEDS", "0006 0001 0002 0000 0002 00 0000"));
        _events.SetEventer("ev", "BREEDS");
        _events.PlayEventAll();
        Assert.Contains("without end", Assert.Single(_content.Log));
        Assert.DoesNotContain(_events.Slots, slot => slot is { Active: true, Eventer: "BREEDS" });
    }

    /// <summary>
    /// 0009 counts frames and 000A hundredths of a second, so 0014 is 20 hundredths.
    /// </summary>
    [Theory]
    [InlineData("0009 0003 000B0007 0001", 3)]
    [InlineData("0009 0000 000B0007 0001", 0)]
    [InlineData("000A 0014 000B0007 0001", 2)] // 0.2 s at 0.1 s a frame
    public void Waits_let_frames_pass(string code, int frames)
    {
        _content.AddScript("ev", [], ("WAIT", code));
        _events.SetEventer("ev", "WAIT");
        for (var frame = 0; frame < frames; frame++)
        {
            _events.PlayEventAll();
            Assert.False(_events.Flags[7]);
            // A little over 0.1 s, so that two steps surely reach 0.2 s despite rounding.
            _content.Engine.Step(0.1001);
        }
        _events.PlayEventAll();
        Assert.True(_events.Flags[7]);
    }

    [Fact]
    public void A_second_sub_event_waits_for_the_first_and_starts_when_it_has_ended()
    {
        _content.AddScript("ev", ["", "SUB"],
            ("MAIN", "0008 0001 0002 0000  0008 0001 0002 0000  000B0008 0001"), ("SUB", "0009 0002 0001"));
        _events.SetEventer("ev", "MAIN");
        var frames = 0;
        for (; !_events.Flags[8]; frames++)
            _events.PlayEventAll();
        // SUB waits through frames 1 and 2 and ends in frame 3. MAIN stands in the slot before it,
        // so it sees that only in frame 4, where it starts the second SUB and turns on flag 8.
        Assert.Equal(4, frames);
        Assert.True(_events.CheckSameEventPlaying("ev", "SUB"));
    }

    [Fact]
    public void A_sub_event_does_not_wait_for_the_one_that_it_comes_from()
    {
        _content.AddScript("ev", ["", "SUB", "DEEP"], ("MAIN", "0008 0001 0002 0000  0001"), ("SUB", "0008 0001 0003 0000  0001"), ("DEEP", "000B0008 0001"));
        _events.SetEventer("ev", "MAIN");
        // SUB is itself a running sub event when it starts DEEP. If it waited for itself, flag 8
        // would stay off however many frames were played.
        for (var frame = 0; frame < 3; frame++)
            _events.PlayEventAll();
        Assert.True(_events.Flags[8] && !_events.CheckNowEvtPlaying());
    }

    [Fact]
    public void The_slot_that_talks_stands_still_while_its_text_is_laid_out()
    {
        _content.AddScript("ev", [], ("TALKER", "000B0001 0001"), ("OTHER", "000B0002 0001"));
        // Marks TALKER as the slot whose text is being laid out. EndlessText reports that this
        // never finishes, so TALKER is held while OTHER runs, and PlayAll counts only OTHER.
        _events.MessagePlayEventer = _events.Slots[_events.SetEventer("ev", "TALKER")];
        _events.SetEventer("ev", "OTHER");
        _events.Balloons = new EndlessText();
        Assert.Equal(1, _events.PlayAll());
        Assert.Equal((false, true), (_events.Flags[1], _events.Flags[2]));
    }

    [Fact]
    public void An_eventer_can_run_to_its_end_while_the_others_stand_still()
    {
        _content.AddScript("ev", ["", "NEXT"], ("STAYS", "000B0001 0001"),
            ("NOW", "0009 0064 000A 0064 0006 0001 0002 0000 0001"), ("NEXT", "000B0002 0000 0000"));
        _events.SetEventer("ev", "STAYS");
        _events.Balloons = new EndlessText();
        // No engine step is made, so the waits of 100 frames and of 1 second cannot hold NOW up.
        // NEXT, which NOW starts, is run out in the same call, while STAYS keeps its slot without
        // running.
        _events.PlayToEnd("ev", "NOW");
        Assert.Equal((false, true), (_events.Flags[1], _events.Flags[2]));
        Assert.Equal(["STAYS"], _events.Slots.Where(s => s.Active).Select(s => s.Eventer));
    }

    sealed class EndlessText : IMessageWindows
    {
        public bool CheckRegistered => true;
        public bool AnalyzingIsCheck => true;
        public void Talk_MainProc(bool uiTouchCancel) { }
        public void TextAnalysisEnd(bool clear) { }
    }

    /// <summary>
    /// Ends all eventers from inside a command, so the slot being run disappears under the
    /// interpreter.
    /// </summary>
    sealed class Leaving(EventManager events) : ICommands
    {
        public bool Run(EventSlot slot, EventNames command)
        {
            events.DeleteAllEventer();
            return false;
        }
    }

    [Fact]
    public void A_command_may_end_all_eventers_with_its_own()
    {
        _events.Plug(CommandFamily.Map, CommandFamily.Party, new Leaving(_events));
        _content.AddScript("ev", [], ("LEAVES", "08A7 000B0001 0001"), ("STAYS", "000B0002 0001"));
        _events.SetEventer("ev", "LEAVES");
        _events.SetEventer("ev", "STAYS");
        Assert.Equal(1, _events.PlayAll());
        // Flag 1 would mean that LEAVES read on after its slot was gone, flag 2 that STAYS was
        // still run from an old list.
        Assert.Equal((false, false), (_events.Flags[1], _events.Flags[2]));
        Assert.Empty(_content.Log);
    }

    /// <summary>
    /// Each code breaks one rule: a block, text or flag that does not exist (0500 is 1280), a
    /// missing operand, or a command without a handler. The fault must free slot 0, log one line
    /// and leave SOUND in slot 1 running.
    /// </summary>
    [Theory]
    [InlineData("0002 05 0000", "block 5")]
    [InlineData("0006 0009 0001 0000", "text 9")]
    [InlineData("000B 0500", "flag 1280")]
    [InlineData("0005 0000", "block -1")]
    [InlineData("0009", "past its end")]
    [InlineData("0004", "circles")]
    [InlineData("0DAD 00000005 0001", "no handler carries out EV_MONEY_ADD")]
    public void A_broken_script_ends_alone_and_says_why(string code, string reason)
    {
        _content.AddScript("ev", [""], ("BROKEN", code), ("SOUND", "000B0003 0001"));
        _events.SetEventer("ev", "BROKEN");
        _events.SetEventer("ev", "SOUND");
        _events.PlayEventAll();
        Assert.Contains(reason, Assert.Single(_content.Log));
        Assert.True(_events.Flags[3]);
        Assert.False(_events.Slots[0].Active);
    }

    /// <summary>
    /// Were operands read for such a number, 000B would be swallowed and flag 4 would stay off. The
    /// number only decides whether flag 4 comes on in this frame or the next.
    /// </summary>
    [Theory]
    [InlineData("00C7", false)] // among the music
    [InlineData("0388", true)] // among the captions
    [InlineData("13EC", true)] // beyond all families
    [InlineData("8000", true)]
    public void A_number_that_names_no_command_reads_nothing(string number, bool endsFrame)
    {
        _content.AddScript("ev", [], ("ALL", number + "000B0004 0001"));
        _events.SetEventer("ev", "ALL");
        _events.PlayEventAll();
        Assert.Equal(!endsFrame, _events.Flags[4]);
        _events.PlayEventAll();
        Assert.True(_events.Flags[4]);
        Assert.Empty(_content.Log);
    }

    [Fact]
    public void A_missing_script_is_logged_and_starts_nothing()
    {
        Assert.Equal(-1, _events.SetEventer("ev_nowhere", "A"));
        Assert.Contains("ev_nowhere", Assert.Single(_content.Log));
    }
}
