using System.Buffers.Binary;

namespace Fernway.Script;

/// <summary>
/// One run of an eventer: how far it is, what it waits for, and the reader for the operands of its commands. Whoever remembers one never
/// means the next that runs in its place.
/// </summary>
/// <param name="line">The scripts that it belongs to.</param>
/// <param name="parent">The script whose command has started it.</param>
public sealed class EventSlot(ScriptLine? line = null, EventSlot? parent = null)
{
    const int DeepestCall = 16;

    readonly int[] _returns = new int[DeepestCall];
    int _depth;
    byte[] _bytes = [];
    int _start, _end, _at, _command;
    int[] _blocks = [];
    string[] _texts = [];

    public ScriptLine Line { get; } = line ?? new();
    public bool Active { get; private set; }
    public string File { get; private set; } = "";
    public string Eventer { get; private set; } = "";

    /// <summary>In its last frame it did nothing but wait, so it is not about to open a window.</summary>
    public bool Waits { get; internal set; }

    /// <summary>In this frame it has changed into another eventer.</summary>
    internal bool HasChanged { get; set; }

    /// <summary>It has not come to its own end: what it has open goes with it.</summary>
    public bool IsCutOff { get; internal set; }

    /// <summary>Whose command started it, as long as that one runs.</summary>
    internal EventSlot? Parent { get; set; } = parent;

    /// <summary>Others that want to start a sub-event wait for its end.</summary>
    internal bool IsSubEvent { get; set; }

    /// <summary>It stands still until the party has arrived. Nobody who works meanwhile waits for it.</summary>
    public bool Rests { get; internal set; }

    /// <summary>What a command that waits remembers from frame to frame.</summary>
    public object? Memory { get; set; }

    /// <summary>It is that script, or one that this has started, or that one of those has.</summary>
    internal bool ComesFrom(EventSlot script) => this == script || Parent?.ComesFrom(script) == true;

    public bool AtEnd => _at == _end;

    /// <summary>The next byte to read in the code.</summary>
    public int Position { get => _at - _start; private set => _at = _start + value; }

    /// <summary>Frames left of a wait; 0 for none.</summary>
    internal int WaitFrames { get; set; }

    /// <summary>The game time at which a wait ends; null for none.</summary>
    internal double? WaitUntil { get; set; }

    public void Start(string file, EventFile.Eventer eventer, string[] texts)
    {
        (File, Eventer, _blocks, _texts) = (file, eventer.Name, eventer.Blocks, texts);
        (_bytes, _start, _end) = (eventer.Code.Array!, eventer.Code.Offset, eventer.Code.Offset + eventer.Code.Count);
        if (!Active)
            Line.Running++;
        (Active, Waits, Position, _depth, WaitFrames, WaitUntil) = (true, false, 0, 0, 0, null);
    }

    internal void End()
    {
        if (Active)
            Line.Running--;
        Active = false;
        (_bytes, _blocks, _texts) = ([], [], []);
    }

    public EventNames ReadCommand()
    {
        (_command, Waits) = (_at, false);
        return (EventNames)ReadShort();
    }

    /// <summary>Goes back to the command that is being executed, so that it comes again. A command that waits does so each frame.</summary>
    public void ReverseNowEvent() => (_at, Waits) = (_command, true);

    public void Jump(int block) => Position = PlaceOf(block);

    public void Call(int block)
    {
        if (_depth == DeepestCall)
            throw new ScriptFault($"more than {DeepestCall} calls are open");
        _returns[_depth++] = Position;
        Position = PlaceOf(block);
    }

    /// <summary>Goes on behind the last call; without one the eventer starts over.</summary>
    public void Return() => Position = _depth > 0 ? _returns[--_depth] : 0;

    public byte ReadByte() => ReadEvent(1)[0];
    public bool GetReadEvent_Bool() => ReadByte() == 1;
    public short ReadShort() => BinaryPrimitives.ReadInt16BigEndian(ReadEvent(2));
    public ushort ReadUShort() => BinaryPrimitives.ReadUInt16BigEndian(ReadEvent(2));
    public int ReadInt() => BinaryPrimitives.ReadInt32BigEndian(ReadEvent(4));

    /// <summary>A fraction: hundredths in a short.</summary>
    public float GetReadEvent_FloatToShort() => ReadShort() / 100f;

    public string ReadEvent_String() => ReadUShort() is var number && number > 0 && number <= _texts.Length
        ? _texts[number - 1]
        : throw new ScriptFault($"there is no text {number}");

    /// <summary>The next short, which stays to be read.</summary>
    public short PeekShort()
    {
        var next = ReadShort();
        _at -= 2;
        return next;
    }

    int PlaceOf(int block) => (uint)block < _blocks.Length ? _blocks[block] : throw new ScriptFault($"there is no block {block}");

    ReadOnlySpan<byte> ReadEvent(int count)
    {
        var from = _at;
        _at += count;
        return _at <= _end ? _bytes.AsSpan(from, count) : throw new ScriptFault("it runs on past its end");
    }
}
