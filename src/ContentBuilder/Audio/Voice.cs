namespace Fernway.ContentBuilder.Audio;

/// <summary>One voice of a sound effect: a wave whose pitch slides while it swells and dies away.</summary>
public sealed record Voice(float At, Waves.Shape Wave, float From, float To, float Length, float Attack, float Volume)
{
    /// <summary>An attack of 1 makes a sound that neither swells nor dies away: rain, crickets.</summary>
    public bool IsSteady => Attack >= 1;

    public void Play(float[] samples, int rate, int seed)
    {
        var state = new Waves.State(new Random(seed));
        var start = (int)(At * rate);
        var count = Math.Min((int)(Length * rate), samples.Length - start);
        for (var i = 0; i < count; i++)
        {
            var part = (float)i / count;
            var level = IsSteady ? 1 : part < Attack ? part / Attack : MathF.Pow(1 - (part - Attack) / (1 - Attack), 2);
            samples[start + i] += Wave(state, From * MathF.Pow(To / From, part) / rate) * level * Volume;
        }
    }
}
