namespace Fernway.ContentBuilder.Effects;

/// <summary>A keyframe effect as the game reads it. One unit is one pixel of art, y grows upwards, angles turn left, in degrees.</summary>
public sealed class EffectRecord
{
    public required float Rate;
    public required string Texture;
    /// <summary>Name to x, y, width and height on the texture, from its upper left, and the point within that a key places.</summary>
    public required Dictionary<string, int[]> Pictures;
    public required List<EffectAnimation> Animations;
}

public sealed class EffectAnimation
{
    /// <summary>In frames; <see cref="EffectRecord.Rate"/> of them pass a second.</summary>
    public required int Length;
    /// <summary>Drawn in this order. A part moves with its parent, an earlier part's index, or -1.</summary>
    public List<EffectPart> Parts = [];
    /// <summary>What the effect tells the game as it passes a frame.</summary>
    public List<EffectCue> Cues = [];
}

public sealed class EffectPart
{
    public required string Name;
    public int Parent = -1;
    public List<EffectKey> Keys = [];
}

/// <summary>Numbers run evenly to the next key, the picture stays until then. Without picture the part shows nothing.</summary>
public sealed record EffectKey
{
    public int Frame;
    public string? Picture;
    public float X, Y, Angle;
    public float ScaleX = 1, ScaleY = 1, Alpha = 1;
}

public sealed record EffectCue
{
    public int Frame;
    public int? Number;
    public string? Text;
    public float[]? Point;
}
