namespace Fernway.ContentBuilder.Audio;

/// <summary>Soft percussion: a falling tone, a breath of noise, or both.</summary>
/// <param name="Tone">Where the tone starts, in Hz; it falls to a third.</param>
/// <param name="Noise">Share of noise, 0 to 1.</param>
/// <param name="Edge">0 lets all noise through, towards 1 only its hiss.</param>
public sealed record Drum(float Tone, float Length, float Noise, float Edge)
{
    public static readonly IReadOnlyDictionary<string, Drum> All = new Dictionary<string, Drum>
    {
        ["kick"] = new(130, 0.12f, 0.04f, 0),
        ["tom"] = new(190, 0.16f, 0.08f, 0),
        ["timpani"] = new(110, 0.35f, 0.06f, 0),
        ["brush"] = new(0, 0.07f, 0.8f, 0.55f),
        ["snare"] = new(210, 0.07f, 0.65f, 0.4f),
        ["shaker"] = new(0, 0.03f, 0.6f, 0.9f),
        ["hat"] = new(0, 0.02f, 0.6f, 0.95f),
        ["cymbal"] = new(0, 0.5f, 0.5f, 0.9f),
        ["block"] = new(900, 0.03f, 0.02f, 0),
        ["clap"] = new(0, 0.05f, 0.9f, 0.3f),
    };

    public void Play(float[] track, int rate, double at, float volume)
    {
        var random = new Random((int)(at * 1000));
        var place = (int)(at * rate) % track.Length;
        double phase = 0;
        float low = 0;
        for (var i = 0; i < Length * 6 * rate; i++, place = place + 1 == track.Length ? 0 : place + 1)
        {
            var time = (float)i / rate;
            var fall = MathF.Exp(-time / Length);
            phase += Tone * (0.33f + 0.67f * MathF.Exp(-time / (Length * 0.3f))) / rate;
            var white = random.NextSingle() * 2 - 1;
            low += (white - low) * (1 - Edge * 0.95f);
            var hiss = white - Edge * low;
            var sound = (1 - Noise) * (Tone > 0 ? MathF.Sin((float)(phase * 2 * Math.PI)) : 0) + Noise * hiss;
            track[place] += sound * fall * volume * Math.Min(1, time * 1000);
        }
    }
}
