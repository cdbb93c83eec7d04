namespace Fernway.Field;

/// <summary>Rows of tile ids as they are stored: below -1 a value says how often the next one stands, -1 is an empty tile.</summary>
public static class TileRuns
{
    public const int Empty = -1;

    /// <summary>Fills <paramref name="tiles"/>; what the runs don't reach stays as it is, what is too much is left out.</summary>
    public static void Read(ReadOnlySpan<int> runs, Span<int> tiles)
    {
        var at = 0;
        var repeat = 1;
        foreach (var value in runs)
        {
            if (value < Empty)
            {
                if (-(long)value > tiles.Length)
                    throw new FormatException($"A run of {-(long)value} tiles does not fit a layer of {tiles.Length}.");
                repeat = -value;
                continue;
            }
            var end = Math.Min(at + repeat, tiles.Length);
            tiles[at..end].Fill(value);
            at = end;
            repeat = 1;
        }
    }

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
