using Fernway.ContentBuilder.Tiles;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// Tiles that take turns over an area like plants in a meadow: the last of the list grow in drifts, the ones before them around
/// these. By chance, but the same for the same place.
/// </summary>
/// <param name="Tiles">From what is common to what is rare; null leaves the place bare.</param>
public sealed record Drift(TileName?[] Tiles)
{
    /// <summary>How far it is from one drift to the next, in tiles.</summary>
    const int Spread = 5;

    public TileName? At(int x, int y)
    {
        if (Tiles.Length == 1)
            return Tiles[0];
        var (left, top) = (x / Spread, y / Spread);
        var (right, down) = (Soft(x % Spread / (float)Spread), Soft(y % Spread / (float)Spread));
        var wave = Mix(Mix(Chance(left, top, 1), Chance(left + 1, top, 1), right), Mix(Chance(left, top + 1, 1), Chance(left + 1, top + 1, 1), right), down);
        var place = wave * 0.6f + Chance(x, y, 2) * 0.4f;
        // Means of several chances crowd in the middle; this spreads them again.
        return Tiles[(int)(Soft(Soft(place)) * 0.9999f * Tiles.Length)];
    }

    static float Mix(float from, float to, float part) => from + (to - from) * part;
    static float Soft(float part) => part * part * (3 - 2 * part);

    static float Chance(int x, int y, int kind)
    {
        var bits = (uint)(x * 73856093 ^ y * 19349663 ^ kind * 83492791);
        bits = (bits ^ bits >> 15) * 0x2C1B3C6D;
        bits = (bits ^ bits >> 12) * 0x297A2D39;
        return (bits ^ bits >> 15) / (float)uint.MaxValue;
    }
}
