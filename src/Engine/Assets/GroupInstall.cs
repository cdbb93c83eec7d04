using System.Security.Cryptography;

namespace Engine2D;

/// <summary>The copying of one group. A copy gets its name only when it is complete and its content is the one that its name promises.</summary>
public sealed class GroupInstall
{
    /// <summary>Every group takes as many frames, so that a gauge which gives each the same share moves evenly.</summary>
    const int Pieces = 8;

    readonly string _from, _to;
    FileStream? _source, _copy;
    IncrementalHash? _hash;

    internal GroupInstall(AssetGroup group, string from, string to, bool done)
    {
        (Group, _from, _to) = (group, from, to);
        if (done)
            End(null);
    }

    public AssetGroup Group { get; }
    public float Fraction { get; private set; }
    public bool Done { get; private set; }
    public bool Succeeded => Done && Fault == null;

    /// <summary>What went wrong.</summary>
    public string? Fault { get; private set; }

    /// <summary>It was the source: another try will not help.</summary>
    public bool SourceIsDamaged { get; private set; }

    internal void CopyNextPiece()
    {
        try
        {
            if (_source == null)
                Begin();
            var piece = new byte[Math.Min(_source!.Length / Pieces + 1, _source.Length - _source.Position)];
            _source.ReadExactly(piece);
            _copy!.Write(piece);
            _hash!.AppendData(piece);
            Fraction = _source.Length == 0 ? 1 : (float)_source.Position / _source.Length;
            if (_source.Position == _source.Length)
                Finish();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            SourceIsDamaged = e is InvalidDataException or FileNotFoundException or EndOfStreamException;
            Close();
            if (_copy != null)
                AssetGroups.TryDelete(Unfinished);
            End($"{Group.Label} could not be installed: {e.Message}");
        }
    }

    string Unfinished => _to + ".part";

    void Begin()
    {
        _source = File.OpenRead(_from);
        Directory.CreateDirectory(Path.GetDirectoryName(_to)!);
        _copy = File.Create(Unfinished);
        _hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
    }

    void Finish()
    {
        var hash = Convert.ToHexStringLower(_hash!.GetHashAndReset());
        Close();
        if (!_to.Contains(hash, StringComparison.Ordinal))
            throw new InvalidDataException($"{_from} is damaged.");
        File.Move(Unfinished, _to, overwrite: true);
        End(null);
    }

    /// <summary>Lets go of the files, so that a broken-off copy can be begun anew.</summary>
    internal void Close()
    {
        _source?.Dispose();
        _copy?.Dispose();
        _hash?.Dispose();
    }

    void End(string? fault)
    {
        Fault = fault;
        Fraction = fault == null ? 1 : Fraction;
        Done = true;
    }
}
