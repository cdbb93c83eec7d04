namespace Engine2D;

/// <summary>
/// How pixels get their colour: GLSL code with a function <c>vec4 paint()</c>, which returns a colour with alpha multiplied in. It
/// can use <c>tex</c> (the texture), <c>uv</c>, <c>tint</c> (the corner's colour, alpha multiplied in), <c>mixin</c> (the colour to
/// lay over it), <c>pixel</c> (the place in the picture from the lower left), <c>size</c> (of the picture), <c>time</c> (seconds),
/// and the properties of its material, which it declares as uniforms: numbers and switches as float.
/// </summary>
public sealed class Shader(string name, string code)
{
    /// <summary>Texture times colour, with the other colour laid over it.</summary>
    public static readonly Shader Plain = new("Plain", """
        vec4 paint()
        {
            vec4 color = texture(tex, uv) * tint;
            return vec4(mix(color.rgb, mixin.rgb * color.a, mixin.a), color.a);
        }
        """);

    /// <summary>The same in shades of grey.</summary>
    public static readonly Shader Grey = new("Grey", """
        vec4 paint()
        {
            vec4 color = texture(tex, uv) * tint;
            vec3 grey = vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114)));
            return vec4(mix(grey, mixin.rgb * color.a, mixin.a), color.a);
        }
        """);

    /// <summary>Covers the picture from the bright parts of a mask to the dark ones: nothing at range 1, everything at 0.</summary>
    public static readonly Shader Wipe = new("Wipe", """
        uniform sampler2D _MaskTex;
        uniform float _Range;
        uniform vec4 _Color;
        vec4 paint()
        {
            float cover = clamp(texture(_MaskTex, uv).r + 1 - 2 * _Range, 0, 1);
            return vec4(_Color.rgb, 1) * _Color.a * cover * tint;
        }
        """);

    public string Name { get; } = name;
    public string Code { get; } = code;

    public override string ToString() => Name;
}
