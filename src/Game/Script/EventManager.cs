using Fernway.Frame;

namespace Fernway.Script;

/// <summary>
/// Runs the scripts of the story. Each eventer runs in a slot; each frame every slot executes commands until one of them ends its frame.
/// Here: the slots. What commands do is told by their families.
/// </summary>
public sealed partial class EventManager : ManagerSingleton<EventManager>
{
    /// <summary>While so many scripts run, no trigger starts another one.</summary>
    public const int PLAY_COUNT = 5;

    /// <summary>More scripts than any story needs at once: one of them starts others without end.</summary>
    const int MostScripts = 100;

    /// <summary>More commands than any script needs in one frame: it runs in circles.</summary>
    const int MostCommands = 100_000;

    /// <summary>A new script takes the place of the first that has ended.</summary>
    readonly List<EventSlot> _slots = [.. Enumerable.Range(0, PLAY_COUNT).Select(static _ => new EventSlot())];
    readonly ICommands?[] _families;
    readonly Func<EventSlot, EventNames, bool> _run;
    readonly Dictionary<string, (EventFile File, string[] Texts)> _files = [];

    public EventManager()
    {
        _run = Run;
        _families = new ICommands?[(int)CommandFamily.End / 100];
        Plug(CommandFamily.Control, CommandFamily.Bgm, new ControlCommands(this));
        Plug(CommandFamily.Load, CommandFamily.Select, new LoadCommands());
    }

    /// <summary>An eventer has come to its end: balloons close, feelings fade.</summary>
    public event Action? Finished;

    /// <summary>
    /// Each command passes here, if anybody has put a gate up: it holds the command back, passes over it, or calls what carries it out. True
    /// ends the slot's frame.
    /// </summary>
    public Func<EventSlot, EventNames, Func<EventSlot, EventNames, bool>, bool>? Gate { get; set; }

    /// <summary>The script that is carrying out a command.</summary>
    public EventSlot? Playing { get; private set; }

    /// <summary>The script that has spoken or asked last. It stands still while its text is being read.</summary>
    public EventSlot? MessagePlayEventer { get; set; }

    /// <summary>The answer to the last choice; CHECK_NUMBER branches on it.</summary>
    public int m_jump_number { get; set; }

    /// <summary>Waits are over at once: a whole eventer runs within one frame.</summary>
    internal bool InOneFrame { get; private set; }

    public IReadOnlyList<EventSlot> Slots => _slots;

    /// <summary>Gives the commands from one family up to another to their handler.</summary>
    public void Plug(CommandFamily first, CommandFamily end, ICommands? commands) =>
        _families.AsSpan((int)first / 100, ((int)end - (int)first) / 100).Fill(commands);

    /// <summary>The handler of a family; null before one is plugged in.</summary>
    public ICommands? this[CommandFamily family] => _families[(int)family / 100];

    /// <summary>Starts an eventer and returns the number of its slot, or -1 when there is no such eventer.</summary>
    public int SetEventer(string file, string eventer) => Start(file, eventer) is { } slot ? _slots.IndexOf(slot) : -1;

    /// <summary>Starts an eventer; null, with a line in the log, when there is none.</summary>
    /// <param name="line">To which it belongs, if not to that of the script that is playing.</param>
    /// <param name="goesOn">A script that goes on as this one.</param>
    public EventSlot? Start(string file, string eventer, ScriptLine? line = null, EventSlot? goesOn = null)
    {
        try
        {
            var (found, texts) = Find(file, eventer);
            return Begin(file, found, texts, line, goesOn);
        }
        catch (ContentFault fault)
        {
            Engine.Current.Device.Log(fault.Message);
            return null;
        }
    }

    /// <summary>As <see cref="Start"/>, when the flag reference holds.</summary>
    internal EventSlot? StartSetEventer(string file, string eventer, int flag, EventSlot? goesOn = null) =>
        CheckFlag(flag) ? Start(file, eventer, goesOn: goesOn) : null;

    public EventSlot Begin(string file, EventFile.Eventer eventer, string[] texts, ScriptLine? line = null, EventSlot? goesOn = null)
    {
        var slot = goesOn ?? NewSlot(line ?? Playing?.Line ?? new());
        slot.Start(file, eventer, texts);
        return slot;
    }

    /// <summary>A map may have more than so many sounds and falling leaves: its own line does not count.</summary>
    public bool HasFreeSlot
    {
        get
        {
            var others = 0;
            foreach (var slot in _slots)
                if (slot.Active && slot.Line != MapLine)
                    others++;
            return others < PLAY_COUNT;
        }
    }

    /// <summary>A trigger asks this in every frame in which it is touched.</summary>
    public bool CheckSameEventPlaying(string file, string eventer)
    {
        foreach (var slot in _slots)
            if (slot.Active && slot.File == file && slot.Eventer == eventer)
                return true;
        return false;
    }

    /// <summary>One frame of all scripts but those that rest.</summary>
    public void PlayEventAll(Predicate<EventSlot>? rests = null) => PlayAll(rests: rests);

    /// <summary>Is there a script that has not ended yet?</summary>
    public bool CheckNowEvtPlaying() => _slots.Exists(static slot => slot.Active);

    /// <summary>Is there one that has just begun, or does anything but wait?</summary>
    public bool CheckNowEvtActing() => _slots.Exists(static slot => slot is { Active: true, Waits: false });

    /// <summary>One frame of all scripts but those that rest when it is their turn. Returns how many ran.</summary>
    public int PlayAll(Predicate<EventSlot>? rests = null)
    {
        var reading = !InOneFrame && TextIsBeingRead() ? MessagePlayEventer : null;
        var played = 0;
        // Known before anybody plays, as others wait for those that do not rest; and looked at again when it is their turn.
        foreach (var slot in _slots)
            slot.Rests = rests?.Invoke(slot) == true;
        for (var i = 0; i < _slots.Count; i++)
            if (_slots[i] is { Active: true } slot && !(slot.Rests |= rests?.Invoke(slot) == true) && slot != reading)
            {
                Play(slot);
                played++;
            }
        return played;
    }

    /// <summary>
    /// Runs an eventer to its end within this call, and whatever it starts. The other slots stand still meanwhile, and nothing waits.
    /// </summary>
    /// <param name="started">Called before its first command.</param>
    /// <returns>False when it could not start.</returns>
    public bool PlayToEnd(string file, string eventer, Action? started = null)
    {
        const int mostPasses = 100;
        var line = new ScriptLine();
        if (Start(file, eventer, line) == null)
            return false;
        started?.Invoke();
        InOneFrame = true;
        var passes = 0;
        while (passes < mostPasses && PlayAll(slot => slot.Line != line) > 0)
            passes++;
        InOneFrame = false;
        CutOff(slot => slot.Line == line);
        return true;
    }

    /// <summary>Runs the one frame of an eventer that the game cannot do without: what is wrong with it is thrown.</summary>
    internal void RunAtOnce(string file, string eventer)
    {
        var (found, texts) = Find(file, eventer);
        var slot = Begin(file, found, texts);
        try
        {
            Execute(slot);
        }
        catch (ScriptFault fault)
        {
            throw new ContentFault(file, Describe(slot, fault));
        }
        finally
        {
            End(slot);
        }
    }

    EventSlot NewSlot(ScriptLine line)
    {
        var slot = new EventSlot(line, Playing);
        if (_slots.FindIndex(static slot => !slot.Active) is var free and >= 0)
            _slots[free] = slot;
        else if (Playing == null || _slots.Count < MostScripts)
            _slots.Add(slot);
        else
            throw new ScriptFault("it starts others without end");
        return slot;
    }

    void Play(EventSlot slot)
    {
        // A battle's scripts may run within the command of another one.
        var outer = Playing;
        Playing = slot;
        try
        {
            Execute(slot);
        }
        catch (ScriptFault fault)
        {
            Engine.Current.Device.Log($"{slot.File}: {Describe(slot, fault)} The eventer ends here.\n{fault}");
            // Nobody else may know what it would have given back.
            slot.Line.Held = Holding.None;
            CutOff(slot);
        }
        finally
        {
            Playing = outer;
        }
    }

    void Execute(EventSlot slot)
    {
        slot.HasChanged = false;
        for (var commands = 0; commands < MostCommands; commands++)
        {
            var command = slot.ReadCommand();
            // A command that leaves the place ends all eventers, its own too.
            if ((Gate?.Invoke(slot, command, _run) ?? Run(slot, command)) || !slot.Active)
                return;
        }
        throw new ScriptFault("it runs in circles and never waits");
    }

    bool Run(EventSlot slot, EventNames command)
    {
        if (!command.IsKnown())
            return command.UnknownEndsFrame();
        try
        {
            return (_families[(int)command / 100] ?? throw ScriptFault.Unhandled(command)).Run(slot, command);
        }
        catch (Exception cause) when (cause is IndexOutOfRangeException or ArgumentOutOfRangeException)
        {
            throw new ScriptFault($"{command} names something that there is not", cause);
        }
    }

    static string Describe(EventSlot slot, ScriptFault fault) => $"eventer {slot.Eventer}, byte {slot.Position}: {fault.Message}.";

    (EventFile.Eventer Eventer, string[] Texts) Find(string file, string eventer)
    {
        var (opened, texts) = Open(file);
        return (opened.Find(eventer) ?? throw new ContentFault(file, $"it has no eventer {eventer}."), texts);
    }

    (EventFile File, string[] Texts) Open(string name)
    {
        if (_files.TryGetValue(name, out var opened))
            return opened;
        var language = LocaleManager.Language;
        var texts = $"ev_str_{name}{language.GetEventName()}";
        opened = (EventFile.Read(name, BinResources.GetLoadResourceBuffer(name)), StringFile.Read(texts, BinResources.GetLoadResourceBuffer(texts), language));
        _files.Add(name, opened);
        return opened;
    }
}
