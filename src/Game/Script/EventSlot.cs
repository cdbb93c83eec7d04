using System.Buffers.Binary;

namespace Fernway.Script;

/// <summary>
/// A place in which an eventer runs: how far it is, what it waits for, and the reader for the operands of its commands.
/// </summary>
public sealed class EventSlot(int number = 0)
{
    const int DeepestCall = 16;

    readonly int[] _returns = new int[DeepestCall];
    int _depth;
    byte[] _bytes = [];
    int _start, _end, _at, _command, _loopEnd;
    int[] _blocks = [];
    string[] _texts = [];

    public int Number => number;
    public bool Active { get; private set; }
    public string File { get; private set; } = "";
    public string Eventer { get; private set; } = "";

    /// <summary>In its last frame it did nothing but wait, so it is not about to open a window.</summary>
    public bool Waits { get; internal set; }

    /// <summary>The number that it shares with the eventer that started it, and with all that either of them starts.</summary>
    public int Chain { get; internal set; }

    /// <summary>It goes round between two places of its code.</summary>
    public bool Loops => Active && Position < _loopEnd;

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
        (Active, Waits, Position, _depth, WaitFrames, WaitUntil, _loopEnd) = (true, false, 0, 0, 0, null, -1);
    }

    internal void Free()
    {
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

    public void Jump(int block) => GoTo(PlaceOf(block));

    public void Call(int block)
    {
        if (_depth == DeepestCall)
            throw new ScriptFault($"more than {DeepestCall} calls are open");
        _returns[_depth++] = Position;
        Position = PlaceOf(block);
    }

    /// <summary>Goes on behind the last call; without one the eventer starts over.</summary>
    public void Return()
    {
        if (_depth > 0)
            Position = _returns[--_depth];
        else
            GoTo(0);
    }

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

    void GoTo(int place)
    {
        if (place < Position)
            _loopEnd = Position;
        Position = place;
    }

    int PlaceOf(int block) => (uint)block < _blocks.Length ? _blocks[block] : throw new ScriptFault($"there is no block {block}");

    ReadOnlySpan<byte> ReadEvent(int count)
    {
        var from = _at;
        _at += count;
        return _at <= _end ? _bytes.AsSpan(from, count) : throw new ScriptFault("it runs on past its end");
    }
}
