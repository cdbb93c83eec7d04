namespace Fernway.ContentBuilder.Audio;

/// <summary>The small wooden hall in which the music plays: a few delays that answer each other, darker with each turn.</summary>
public static class Room
{
    static readonly float[] Walls = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0531f, 0.0613f];

    /// <param name="loops">The track goes round, so its end is already heard in the room when it begins.</param>
    public static void Fill(float[] track, int rate, float wet, float seconds, bool loops)
    {
        var answer = new float[track.Length];
        foreach (var wall in Walls)
        {
            var line = new float[(int)(wall * rate)];
            var back = MathF.Pow(0.001f, wall / seconds);
            var (at, dark) = (0, 0f);
            for (var round = loops ? 0 : 1; round < 2; round++)
                for (var i = 0; i < track.Length; i++)
                {
                    var heard = line[at];
                    dark += (heard - dark) * 0.55f;
                    line[at] = track[i] + dark * back;
                    at = at + 1 == line.Length ? 0 : at + 1;
                    if (round == 1)
                        answer[i] += heard;
                }
        }
        for (var i = 0; i < track.Length; i++)
            track[i] += answer[i] * wet / Walls.Length;
    }
}
