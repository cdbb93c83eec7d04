namespace Fernway.Field;

/// <summary>Rows of tile ids as they are stored: below -1 a value says how often the next one stands, -1 is an empty tile.</summary>
public static class TileRuns
{
    public const int Empty = -1;

    /// <summary>Fills <paramref name="tiles"/>; what the runs don't reach stays as it is, what is too much is left out.</summary>
    /// <param name="tooLong">Is told of a run that is longer than all tiles, which is then dropped. Without it such a run throws.</param>
    /// <returns>How many tiles the runs reached.</returns>
    public static int Read(ReadOnlySpan<int> runs, Span<int> tiles, Action<long>? tooLong = null)
    {
        var at = 0;
        var repeat = 1L;
        foreach (var value in runs)
        {
            if (value < Empty)
            {
                repeat = -(long)value;
                continue;
            }
            if (repeat <= tiles.Length)
            {
                var end = (int)Math.Min(at + repeat, tiles.Length);
                tiles[at..end].Fill(value);
                at = end;
            }
            else if (tooLong != null)
                tooLong(repeat);
            else
                throw new FormatException($"A run of {repeat} tiles does not fit a layer of {tiles.Length}.");
            repeat = 1;
        }
        return at;
    }

    /// <summary>Fog values use all 32 bits. They are stored without their lowest one, so that none reads as a run.</summary>
    public static int[] WriteFog(IEnumerable<int> values) => Write([.. values.Select(static value => value >>> 1)]);

    public static int[] Write(ReadOnlySpan<int> tiles)
    {
        var runs = new List<int>();
        for (var at = 0; at < tiles.Length;)
        {
            var rest = tiles[at..];
            var length = rest.IndexOfAnyExcept(rest[0]) is var end and >= 0 ? end : rest.Length;
            if (length > 1)
                runs.Add(-length);
            runs.Add(rest[0]);
            at += length;
        }
        return [.. runs];
    }
}
