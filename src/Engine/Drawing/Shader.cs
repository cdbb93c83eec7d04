namespace Engine2D;

/// <summary>
/// How pixels get their colour. The code is the body of a GLSL function <c>vec4 paint()</c> that returns a colour with alpha
/// multiplied in, and whatever it needs before that. It can use <c>tex</c> (the texture), <c>uv</c>, <c>tint</c> (colour with
/// alpha multiplied in), <c>mixin</c> (colour to mix in), <c>pixel</c> (place in the picture from the lower left), <c>size</c> (of
/// the picture), <c>time</c> (seconds), and its material's properties, which it declares as uniforms.
/// </summary>
public sealed class Shader(string name, string code)
{
    public string Name { get; } = name;
    public string Code { get; } = code;

    public override string ToString() => Name;
}
