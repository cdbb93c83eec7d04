namespace Engine2D;

/// <summary>A value over time: straight from key to key, held before the first and after the last. Without keys it is 0.</summary>
public sealed class Curve(params (float Time, float Value)[] keys)
{
    public float this[float time]
    {
        get
        {
            var next = 0;
            while (next < keys.Length && keys[next].Time <= time)
                next++;
            if (next == 0 || next == keys.Length)
                return keys.Length == 0 ? 0 : keys[Math.Max(next - 1, 0)].Value;
            var (from, to) = (keys[next - 1], keys[next]);
            return float.Lerp(from.Value, to.Value, (time - from.Time) / (to.Time - from.Time));
        }
    }
}
