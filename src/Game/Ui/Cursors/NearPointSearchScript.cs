using System.Numerics;

namespace Fernway.Ui;

/// <summary>Which button comes next in a direction, judged by places alone. Buttons in line with the start are preferred.</summary>
public static class NearPointSearchScript
{
    /// <summary>How far to the side a search that wraps around looks, at first and at last.</summary>
    const int NarrowBand = 200, WideBand = 300;

    /// <summary>Going forward, distance across counts this often; wrapping around, distance along does.</summary>
    const int AcrossWeight = 3, AlongWeight = 201;

    /// <param name="places">In canvas units; null for a button that cannot be used.</param>
    /// <param name="no">The current button, -1 for none. It is the answer when nothing is found.</param>
    /// <param name="dir">As <see cref="GamePadManager.GetPushKey"/> tells it.</param>
    /// <param name="hDesign">The buttons stand in rows: sideways the search keeps to the row, up and down it takes the next row.</param>
    /// <param name="vDesign">The same for columns.</param>
    public static int ButtonNearPoint(
        ReadOnlySpan<Vector2?> places, int no, Vector2 from, int dir, bool isLoop, bool hDesign = false, bool vDesign = false)
    {
        var sideways = dir is GamePadManager.KYE_DIC_L or GamePadManager.KYE_DIC_R;
        var (keepsToLine, takesNextLine) = sideways ? (hDesign, vDesign) : (vDesign, hDesign);
        var sign = dir is GamePadManager.KYE_DIC_U or GamePadManager.KYE_DIC_R ? 1 : -1;
        foreach (var width in (ReadOnlySpan<int>)[isLoop ? NarrowBand : 0, WideBand])
        {
            var band = keepsToLine && !(sideways && vDesign) ? 1 : takesNextLine ? 0 : width;
            var found = ButtonNearPointCalc(places, no, from, sideways, sign, band, takesNextLine, reverse: false);
            if (found == no && isLoop)
                found = ButtonNearPointCalc(places, no, from, sideways, -sign, band, takesNextLine, reverse: true);
            if (found != no)
                return found;
        }
        return no;
    }

    /// <summary>The nearest button on one side within a band (0 for none), or with <paramref name="reverse"/> the farthest.</summary>
    static int ButtonNearPointCalc(
        ReadOnlySpan<Vector2?> places, int no, Vector2 from, bool sideways, int sign, int band, bool lineByLine, bool reverse)
    {
        var (best, bestScore) = (no, long.MaxValue);
        for (var i = 0; i < places.Length; i++)
        {
            if (i == no || places[i] is not { } place)
                continue;
            var (dx, dy) = ((int)place.X - (int)from.X, (int)place.Y - (int)from.Y);
            var (along, across) = sideways ? (dx * sign, Math.Abs(dy)) : (dy * sign, Math.Abs(dx));
            if (along <= 0 || band > 0 && across > band)
                continue;
            var distance =
                lineByLine ? ((long)along << 32) + across
                : reverse ? AlongWeight * along + across
                : along + AcrossWeight * across;
            var score = reverse ? -distance : distance;
            if (score < bestScore || score == bestScore && !lineByLine)
                (best, bestScore) = (i, score);
        }
        return best;
    }
}
