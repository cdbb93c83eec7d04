namespace Fernway.ContentBuilder.Audio;

/// <summary>
/// A tone of two timbres: it begins in the bright one and fades into the mellow one. Held instruments keep their level until
/// the note ends, struck ones ring out by themselves.
/// </summary>
/// <param name="Bright">Strength of each overtone at the start, the ground tone first.</param>
/// <param name="Mellow">The same for the ringing note.</param>
/// <param name="Attack">Seconds to full level.</param>
/// <param name="Ring">Seconds in which a struck note falls to a third; 0 for held instruments.</param>
/// <param name="Release">Seconds in which a note that has ended falls to a third.</param>
public sealed record Instrument(float[] Bright, float[] Mellow, float Attack, float Ring, float Release)
{
    const int TableLength = 2048;
    const int VibratoStep = 64;
    const float Silence = 0.002f;

    public float Vibrato { get; init; }
    /// <summary>A second, slightly higher string beside the first.</summary>
    public float Chorus { get; init; }
    public float Breath { get; init; }
    /// <summary>How fast the bright timbre gives way.</summary>
    public float Softening { get; init; } = 0.15f;

    readonly float[] _bright = Table(Bright);
    readonly float[] _mellow = Table(Mellow);

    public static readonly IReadOnlyDictionary<string, Instrument> All = new Dictionary<string, Instrument>
    {
        ["flute"] = new([1, 0.35f, 0.12f, 0.04f], [1, 0.2f, 0.05f], 0.05f, 0, 0.06f) { Vibrato = 0.004f, Breath = 0.03f, Softening = 0.1f },
        ["ocarina"] = new([1, 0.12f, 0.1f], [1, 0.05f, 0.06f], 0.04f, 0, 0.05f) { Vibrato = 0.005f, Breath = 0.02f },
        ["clarinet"] = new([1, 0.05f, 0.45f, 0.04f, 0.2f, 0, 0.08f], [1, 0.03f, 0.3f, 0.02f, 0.08f], 0.04f, 0, 0.05f) { Vibrato = 0.002f },
        ["oboe"] = new([0.7f, 0.9f, 0.6f, 0.35f, 0.25f, 0.12f, 0.06f], [0.9f, 0.7f, 0.35f, 0.2f, 0.08f], 0.04f, 0, 0.05f) { Vibrato = 0.004f },
        ["horn"] = new([1, 0.7f, 0.45f, 0.25f, 0.12f, 0.05f], [1, 0.45f, 0.2f, 0.06f], 0.06f, 0, 0.09f) { Vibrato = 0.002f, Chorus = 0.001f },
        ["brass"] = new([1, 0.95f, 0.8f, 0.6f, 0.45f, 0.3f, 0.2f, 0.1f], [1, 0.7f, 0.45f, 0.3f, 0.15f, 0.08f], 0.035f, 0, 0.07f) { Vibrato = 0.003f, Chorus = 0.002f, Softening = 0.25f },
        ["strings"] = new([1, 0.55f, 0.38f, 0.28f, 0.2f, 0.14f, 0.1f, 0.06f], [1, 0.45f, 0.26f, 0.16f, 0.1f, 0.05f], 0.14f, 0, 0.22f) { Vibrato = 0.003f, Chorus = 0.004f },
        ["pad"] = new([1, 0.4f, 0.14f, 0.06f], [1, 0.3f, 0.1f, 0.03f], 0.35f, 0, 0.45f) { Chorus = 0.005f },
        ["choir"] = new([1, 0.5f, 0.18f, 0.3f, 0.12f], [1, 0.42f, 0.12f, 0.22f, 0.06f], 0.2f, 0, 0.3f) { Vibrato = 0.004f, Chorus = 0.006f },
        ["harp"] = new([1, 0.6f, 0.4f, 0.25f, 0.14f, 0.08f], [1, 0.15f, 0.03f], 0.003f, 0.7f, 0.35f),
        ["guitar"] = new([1, 0.8f, 0.5f, 0.4f, 0.28f, 0.2f, 0.1f], [1, 0.3f, 0.12f, 0.04f], 0.003f, 0.5f, 0.12f),
        ["fiddle"] = new([0.9f, 0.7f, 0.6f, 0.4f, 0.3f, 0.22f, 0.14f, 0.08f], [1, 0.6f, 0.4f, 0.25f, 0.15f, 0.08f], 0.05f, 0, 0.07f) { Vibrato = 0.005f },
        ["musicbox"] = new([1, 0.1f, 0.35f, 0, 0.2f, 0.12f], [1, 0.02f, 0.04f], 0.002f, 0.55f, 0.5f) { Softening = 0.05f },
        ["bells"] = new([1, 0.45f, 0.3f, 0.4f, 0.1f, 0.25f, 0, 0.12f], [1, 0.2f, 0.06f, 0.08f], 0.002f, 1.1f, 0.9f) { Chorus = 0.002f, Softening = 0.25f },
        ["marimba"] = new([1, 0.05f, 0.02f, 0.35f], [1, 0, 0, 0.03f], 0.002f, 0.22f, 0.2f) { Softening = 0.03f },
        ["piano"] = new([1, 0.6f, 0.35f, 0.22f, 0.16f, 0.1f, 0.05f], [1, 0.25f, 0.08f, 0.03f], 0.003f, 0.8f, 0.15f) { Chorus = 0.0015f, Softening = 0.2f },
        ["bass"] = new([1, 0.5f, 0.22f, 0.1f], [1, 0.22f, 0.05f], 0.008f, 0.9f, 0.08f),
        ["tuba"] = new([1, 0.6f, 0.3f, 0.12f], [1, 0.35f, 0.1f], 0.03f, 0, 0.06f),
    };

    /// <summary>Adds one note to a track that goes round: what rings on beyond its end is heard at its start.</summary>
    public void Play(float[] track, int rate, double at, double length, float frequency, float volume)
    {
        var random = new Random((int)(at * 1000) ^ (int)frequency);
        var step = frequency / rate * TableLength;
        var soften = MathF.Exp(-1 / (Softening * rate));
        var release = MathF.Exp(-1 / (Release * rate));
        var fade = Ring == 0 ? 1 : MathF.Exp(-1 / (Ring * MathF.Sqrt(261 / frequency) * rate));
        double phase = 0, second = TableLength / 3.0;
        float bright = 1, level = 1, breath = 0, bend = 1;
        var place = (int)(at * rate) % track.Length;
        var end = (int)(length * rate);
        var rise = 1 / (Attack * rate);
        for (var i = 0; level > Silence; i++)
        {
            if (Vibrato > 0 && i % VibratoStep == 0)
                bend = 1 + Vibrato * Math.Clamp(((float)i / rate - 0.25f) * 4, 0, 1) * MathF.Sin(33f * i / rate);
            phase += step * bend;
            var tone = Read(phase, bright);
            if (Chorus > 0)
            {
                second += step * bend * (1 + Chorus);
                tone = 0.6f * (tone + Read(second, bright));
            }
            if (Breath > 0)
                tone += Breath * (breath = breath * 0.7f + (random.NextSingle() - 0.5f) * 0.6f);
            bright *= soften;
            level *= i > end ? release : fade;
            track[place] += tone * volume * level * Math.Min(1, i * rise);
            if (++place == track.Length)
                place = 0;
        }
    }

    float Read(double phase, float bright)
    {
        var place = (int)phase;
        var part = (float)(phase - place);
        var (i, j) = (place & TableLength - 1, place + 1 & TableLength - 1);
        var mellow = _mellow[i] + (_mellow[j] - _mellow[i]) * part;
        return mellow + (_bright[i] + (_bright[j] - _bright[i]) * part - mellow) * bright;
    }

    static float[] Table(float[] overtones)
    {
        var table = new float[TableLength];
        var sum = overtones.Sum();
        for (var i = 0; i < TableLength; i++)
            for (var n = 0; n < overtones.Length; n++)
                table[i] += overtones[n] / sum * 1.6f * MathF.Sin(2 * MathF.PI * i * (n + 1) / TableLength);
        return table;
    }
}
