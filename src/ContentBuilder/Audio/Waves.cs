/*
 * Computes the sound effects' waves sample by sample. Named finds a Shape by the word in the sound
 * table, and Voice.Play calls it once per sample, in order, with a State made for that one
 * playing. The shapes keep all their memory in that State, so sounds can be made in parallel
 * although the table is shared.
 */
namespace Fernway.ContentBuilder.Audio;

/// <summary>The wave forms of the sound effects.</summary>
public static class Waves
{
    /// <summary>
    /// step is the share of a turn that one sample covers: 441 Hz at a rate of 22050 is 0.02.
    /// </summary>
    public delegate float Shape(State state, float step);

    /// <summary>How far a wave has come.</summary>
    public sealed class State(Random random)
    {
        /// <summary>
        /// Phase counts turns; Low and Band are the memory of the noise filters, Slow a clock that
        /// runs independently of pitch.
        /// </summary>
        public float Phase, Low, Band, Slow;

        /// <summary>
        /// Each read draws a new number, so two reads in one formula differ.
        /// </summary>
        public float White => random.NextSingle() * 2 - 1;

        public float Turn(float step)
        {
            Phase += step;
            // Keeps only the fraction, 1.1 becoming 0.1, so that Phase stays small and precise.
            if (Phase >= 1)
                Phase -= (int)Phase;
            return Phase * 2 * MathF.PI;
        }
    }

    /// <summary>
    /// "is var t" always matches; it names the angle so that Turn moves on just once per sample. In
    /// "chirp" Turn comes first, so the phase runs on through the gaps.
    /// </summary>
    static readonly Dictionary<string, Shape> All = new()
    {
        ["sine"] = (state, step) => MathF.Sin(state.Turn(step)),
        ["soft"] = (state, step) => state.Turn(step) is var t ? 0.8f * MathF.Sin(t) + 0.2f * MathF.Sin(2 * t) : 0,
        ["reed"] = (state, step) => state.Turn(step) is var t ? 0.6f * MathF.Sin(t) + 0.25f * MathF.Sin(3 * t) + 0.15f * MathF.Sin(5 * t) : 0,
        ["bell"] = (state, step) => state.Turn(step) is var t ? 0.6f * MathF.Sin(t + 1.2f * MathF.Sin(t * 3.5f)) + 0.3f * MathF.Sin(2 * t) : 0,
        ["growl"] = (state, step) => state.Turn(step) is var t ? MathF.Tanh(2 * MathF.Sin(t + 2 * MathF.Sin(t * 0.5f))) * (0.8f + 0.2f * state.White) : 0,
        ["wobble"] = (state, step) => state.Turn(step) is var t ? MathF.Sin(t) * MathF.Sin((state.Slow += 0.0012f) * 2 * MathF.PI) : 0,
        ["noise"] = (state, step) => Band(state, step),
        ["rumble"] = (state, step) => state.Low += (state.White - state.Low) * Math.Min(1, step * 4),
        ["crackle"] = (state, step) => Math.Abs(state.White) < step * 8 ? state.White : 0,
        ["chirp"] = (state, step) => state.Turn(step) is var t && (state.Slow += 0.00075f) % 1 < 0.4f && state.Slow * 9 % 1 < 0.5f ? MathF.Sin(t) : 0,
    };

    public static Shape Named(string name) =>
        All.TryGetValue(name, out var shape) ? shape : throw new SourceFault($"\"{name}\" is no wave: {string.Join(", ", All.Keys)}");

    /// <summary>Noise around a pitch: a swish when it slides, wind when it stays.</summary>
    static float Band(State state, float step)
    {
        // The cap holds pull below about 1.37; near 2, Low and Band would drive each other up
        // without limit.
        var pull = 2 * MathF.Sin(MathF.PI * Math.Min(step, 0.24f));
        // Low moves first, since Band is worked out from its new value.
        state.Low += pull * state.Band;
        state.Band += pull * (state.White - state.Low - 0.6f * state.Band);
        return state.Band;
    }
}
