using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine2D;

/// <summary>A shader with values for its properties. Everything drawn in a row with one material costs one draw call.</summary>
public sealed class Material(Shader shader)
{
    public readonly record struct Property(string Name, Vector4 Value, int Parts, Texture? Texture);

    readonly List<Property> _properties = [];

    public Shader Shader { get; } = shader;

    /// <summary>The picture that meshes are drawn with; sprites and images bring their own.</summary>
    public Texture? MainTexture { get; set; }

    public ReadOnlySpan<Property> Properties => CollectionsMarshal.AsSpan(_properties);

    public void Set(string name, float value) => Set(new Property(name, new Vector4(value, 0, 0, 0), 1, null));
    public void Set(string name, bool value) => Set(name, value ? 1f : 0f);
    public void Set(string name, Vector2 value) => Set(new Property(name, new Vector4(value, 0, 0), 2, null));
    public void Set(string name, Vector4 value) => Set(new Property(name, value, 4, null));
    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));
    public void Set(string name, Texture value) => Set(new Property(name, default, 0, value));

    /// <summary>The value of a number or vector; zero when it was never set.</summary>
    public Vector4 Get(string name) => IndexOf(name) is >= 0 and var i ? _properties[i].Value : default;

    void Set(Property property)
    {
        if (IndexOf(property.Name) is >= 0 and var i)
            _properties[i] = property;
        else
            _properties.Add(property);
    }

    int IndexOf(string name)
    {
        for (var i = 0; i < _properties.Count; i++)
            if (_properties[i].Name == name)
                return i;
        return -1;
    }
}
