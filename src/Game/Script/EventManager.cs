using Fernway.Frame;

namespace Fernway.Script;

/// <summary>
/// Runs the scripts of the story. An eventer runs in one of five slots; each frame every slot executes commands until one of
/// them ends its frame. Here: the slots. What commands do is told by their families.
/// </summary>
public sealed partial class EventManager : ManagerSingleton<EventManager>
{
    public const int PLAY_COUNT = 5;

    /// <summary>More commands than any script needs in one frame: it runs in circles.</summary>
    const int MostCommands = 100_000;

    readonly EventSlot[] _slots = [.. Enumerable.Range(0, PLAY_COUNT).Select(static number => new EventSlot(number))];
    readonly ICommands?[] _families;
    readonly Dictionary<string, (EventFile File, string[] Texts)> _files = [];

    public EventManager()
    {
        _families = new ICommands?[(int)CommandFamily.End / 100];
        Plug(CommandFamily.Control, CommandFamily.Bgm, new ControlCommands(this));
        Plug(CommandFamily.Load, CommandFamily.Select, new LoadCommands());
    }

    /// <summary>An eventer has come to its end: balloons close, feelings fade.</summary>
    public event Action? Finished;

    /// <summary>Holds a command back, or passes over it where it cannot be carried out. True ends the slot's frame.</summary>
    public Func<EventSlot, EventNames, bool>? Gate { get; set; }

    /// <summary>The slot that talks.</summary>
    public int MessagePlayEventer { get; set; }

    /// <summary>The answer to the last choice; CHECK_NUMBER branches on it.</summary>
    public int m_jump_number { get; set; }

    /// <summary>The slot whose eventer the others wait for before they start another one of its kind.</summary>
    internal EventSlot? m_now_sub_evt { get; set; }

    /// <summary>Waits are over at once: a whole eventer runs within one frame.</summary>
    internal bool InOneFrame { get; private set; }

    public IReadOnlyList<EventSlot> Slots => _slots;

    /// <summary>Gives the commands from one family up to another to their handler.</summary>
    public void Plug(CommandFamily first, CommandFamily end, ICommands? commands) =>
        _families.AsSpan((int)first / 100, ((int)end - (int)first) / 100).Fill(commands);

    /// <summary>The handler of a family; null before one is plugged in.</summary>
    public ICommands? this[CommandFamily family] => _families[(int)family / 100];

    /// <summary>Starts an eventer in the lowest free slot and returns that, or -1 when all are busy or there is no such eventer.</summary>
    /// <param name="entry">For those that the map itself runs.</param>
    public int SetEventer(string file, string eventer, MapEntry entry = MapEntry.None)
    {
        try
        {
            return Start(file, eventer, entry);
        }
        catch (ContentFault fault)
        {
            Engine.Current.Device.Log(fault.Message);
            return -1;
        }
    }

    /// <summary>As <see cref="SetEventer"/>, when the flag reference holds.</summary>
    public int StartSetEventer(string file, string eventer, int flag) => CheckFlag(flag) ? SetEventer(file, eventer) : -1;

    internal int Start(string file, string eventer, MapEntry entry = MapEntry.None)
    {
        var free = Array.FindIndex(_slots, static slot => !slot.Active);
        if (free == -1)
            return -1;
        var opened = Open(file);
        var found = opened.File.Find(eventer) ?? throw new ContentFault(file, $"it has no eventer {eventer}.");
        _slots[free].Start(file, found, opened.Texts);
        (_slots[free].Parent, _slots[free].Entry) = (Playing, Playing?.Entry ?? entry);
        return free;
    }

    public bool HasFreeSlot => Array.Exists(_slots, static slot => !slot.Active);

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
    public bool CheckNowEvtPlaying() => Array.Exists(_slots, static slot => slot.Active);

    /// <summary>Is there one that has just begun, or does anything but wait?</summary>
    public bool CheckNowEvtActing() => Array.Exists(_slots, static slot => slot is { Active: true, Waits: false });

    /// <summary>Does the map's init event still run, or any that it has started?</summary>
    public bool CheckInitPlaying() => Array.Exists(_slots, static slot => slot is { Active: true, Entry: MapEntry.Init });

    /// <summary>One frame of all slots but those whose bit is set, and those that rest when it is their turn. Returns how many ran.</summary>
    public int PlayAll(int skipped = 0, Predicate<EventSlot>? rests = null)
    {
        if (!InOneFrame && TextIsBeingRead())
            skipped |= 1 << MessagePlayEventer;
        var played = 0;
        for (var slot = 0; slot < PLAY_COUNT; slot++)
            if ((skipped & 1 << slot) == 0 && _slots[slot].Active && rests?.Invoke(_slots[slot]) != true)
            {
                Play(_slots[slot]);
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
        var others = 0;
        for (var slot = 0; slot < PLAY_COUNT; slot++)
            others |= _slots[slot].Active ? 1 << slot : 0;
        if (SetEventer(file, eventer) == -1)
            return false;
        started?.Invoke();
        InOneFrame = true;
        var passes = 0;
        while (passes < mostPasses && PlayAll(others) > 0)
            passes++;
        InOneFrame = false;
        for (var slot = 0; slot < PLAY_COUNT; slot++)
            if ((others & 1 << slot) == 0)
                Free(_slots[slot]);
        return true;
    }

    /// <summary>Runs the one frame of an eventer that the game cannot do without: what is wrong with it is thrown.</summary>
    internal void RunAtOnce(string file, string eventer)
    {
        var slot = _slots[Start(file, eventer)];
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
            Free(slot);
        }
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
            EndFaulty(slot);
        }
        finally
        {
            Playing = outer;
        }
    }

    void Execute(EventSlot slot)
    {
        for (var commands = 0; commands < MostCommands; commands++)
        {
            var command = slot.ReadCommand();
            // A command that leaves the place ends all eventers, its own too.
            if (Gate?.Invoke(slot, command) == true || Run(slot, command) || !slot.Active)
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
