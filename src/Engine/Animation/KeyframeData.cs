using System.Numerics;
using System.Text.Json.Serialization;

namespace Engine2D;

/// <summary>
/// An effect as it was drawn: numbered animations, in which parts move from key to key. One unit is a pixel of art, y grows upwards,
/// angles turn left, in degrees.
/// </summary>
public sealed class KeyframeData : IJsonOnDeserialized
{
    /// <summary>Frames a second.</summary>
    public float Rate { get; init; } = 30;
    public required Texture Texture { get; init; }

    /// <summary>By name: x, y, width and height from the texture's upper left corner, then the point within that a key places.</summary>
    public Dictionary<string, int[]> Pictures { get; init; } = [];
    public required Animation[] Animations { get; init; }

    /// <param name="Length">In frames.</param>
    /// <param name="Parts">The hindmost first.</param>
    /// <param name="Cues">By frame.</param>
    public sealed record Animation(int Length, Part[] Parts, Cue[] Cues);

    /// <param name="Parent">The index of an earlier part that takes this one along, or -1.</param>
    public sealed record Part(string Name, int Parent, Key[] Keys);

    /// <summary>Numbers run evenly to the next key. A picture stays until then; without one the part shows nothing.</summary>
    public sealed record Key
    {
        public int Frame { get; init; }
        public string? Picture { get; init; }
        public float X { get; init; }
        public float Y { get; init; }
        public float Angle { get; init; }
        public float ScaleX { get; init; } = 1;
        public float ScaleY { get; init; } = 1;
        public float Alpha { get; init; } = 1;

        [JsonIgnore]
        public Sprite? Sprite { get; internal set; }
    }

    /// <summary>Something that the effect tells the game when it gets there.</summary>
    public sealed record Cue(int Frame, int? Number, string? Text, float[]? Point);

    public void OnDeserialized()
    {
        var sprites = Pictures.ToDictionary(picture => picture.Key, picture => SpriteOf(picture.Key, picture.Value));
        foreach (var animation in Animations)
        {
            if (animation.Length < 1)
                throw new InvalidDataException("an animation has no length");
            for (var i = 0; i < animation.Parts.Length; i++)
            {
                var part = animation.Parts[i];
                if (part.Parent >= i || part.Keys.Length == 0)
                    throw new InvalidDataException($"part \"{part.Name}\" has no key, or a parent that comes after it");
                foreach (var key in part.Keys)
                    if (key.Picture != null)
                        key.Sprite = sprites.GetValueOrDefault(key.Picture)
                            ?? throw new InvalidDataException($"there is no picture \"{key.Picture}\"");
            }
        }
    }

    Sprite SpriteOf(string name, int[] numbers) => numbers is [var x, var y, > 0 and var width, > 0 and var height, var pointX, var pointY]
        ? new Sprite(Texture, new Rect(x, Texture.Height - y - height, width, height),
            new Vector2((float)pointX / width, 1 - (float)pointY / height), name: name)
        : throw new InvalidDataException($"picture \"{name}\" has no size");
}
