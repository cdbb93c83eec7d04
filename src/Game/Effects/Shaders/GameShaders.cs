namespace Fernway.Effects;

/// <summary>What <see cref="ShaderBinderID"/> stands for. Places and lengths in their properties are pixels of the screen.</summary>
public static class GameShaders
{
    /// <summary>
    /// A seamless picture that ripples by itself. It is read texel by texel: smoothed, it would not look like the pixel art around it.
    /// </summary>
    const string Ripple = """
        vec4 ripple()
        {
            vec2 sheet = vec2(textureSize(tex, 0));
            vec2 at = floor(uv * sheet);
            vec2 sway = vec2(sin(at.y * 0.11 + time * 1.9) * 3, sin(at.x * 0.07 + time * 1.3) * 2);
            vec4 near = texelFetch(tex, ivec2(mod(floor(at + sway + vec2(time * 4, 0)), sheet)), 0);
            vec4 far = texelFetch(tex, ivec2(mod(floor(at.yx - sway.yx + vec2(time * 2, 77)), sheet)).yx, 0);
            return max(near, far) * tint;
        }

        """;

    static readonly Shader LiquidWaveBG = new("LiquidWaveBG", Ripple + "vec4 paint() { return ripple(); }");

    /// <summary>The same with a soft hole in it.</summary>
    static readonly Shader LiquidWaveBG_Hole = new("LiquidWaveBG_Hole", Ripple + """
        uniform vec2 _HolePos;
        uniform float _HoleSize;
        vec4 paint()
        {
            vec2 place = pixel * 1920 / size.x;
            return ripple() * smoothstep(0.5, 1, distance(place, _HolePos) / _HoleSize);
        }
        """);

    /// <summary>Tears a picture up and down, column by column. It never shows what lies outside the ranges (lowest, highest).</summary>
    static readonly Shader NoiseBlur_Vertical = new("NoiseBlur_Vertical", """
        uniform float _Displacement_Value;
        uniform vec2 _X_Range;
        uniform vec2 _Y_Range;
        float noise(float x)
        {
            vec2 ends = fract(sin(vec2(floor(x), floor(x) + 1) * 12.9898) * 43758.5453);
            return mix(ends.x, ends.y, smoothstep(0, 1, fract(x))) * 2 - 1;
        }
        vec4 paint()
        {
            float torn = noise(uv.x * 90) * 0.6 + noise(uv.x * 23 + 7) * 0.4;
            vec2 low = vec2(_X_Range.x, _Y_Range.x), high = vec2(_X_Range.y, _Y_Range.y);
            if (high == low)
                high = vec2(1, 1);
            return texture(tex, clamp(uv + vec2(0, torn * _Displacement_Value), low, high)) * tint;
        }
        """);

    /// <summary>A shadow on the ground: dark at the feet, on the left, and lost towards the other end.</summary>
    static readonly Shader CharaShadow = new("CharaShadow", """
        vec4 paint()
        {
            float across = 1 - abs(uv.y * 2 - 1);
            float along = smoothstep(0, 0.15, uv.x) * (1 - uv.x);
            return vec4(0, 0, 0, smoothstep(0, 0.5, across) * along * texture(tex, uv).a * 0.6 * tint.a);
        }
        """);

    /// <summary>
    /// Night over the whole picture, and up to five lamps in it. The switch that is on says how many. Every pixel comes through
    /// here: without a graphics card a root or a sine more would halve the number of pictures a second.
    /// </summary>
    static readonly Shader PostDarkness = new("PostDarkness", """
        uniform vec2 _LightPos_1, _LightPos_2, _LightPos_3, _LightPos_4, _LightPos_5;
        uniform float _LightRange_1, _LightRange_2, _LightRange_3, _LightRange_4, _LightRange_5;
        uniform float _COUNT_LIGHT_1, _COUNT_LIGHT_2, _COUNT_LIGHT_3, _COUNT_LIGHT_4, _COUNT_LIGHT_5;
        float night(vec2 way, float range)
        {
            return smoothstep(0.12, 1.0, (dot(way, way) + 1) / (range * range + 0.01));
        }
        vec4 paint()
        {
            vec2 at = pixel * (1920 / size.x);
            float on5 = _COUNT_LIGHT_5, on4 = on5 + _COUNT_LIGHT_4, on3 = on4 + _COUNT_LIGHT_3, on2 = on3 + _COUNT_LIGHT_2;
            float dark = night(at - _LightPos_1, _LightRange_1 * (on2 + _COUNT_LIGHT_1)) * night(at - _LightPos_2, _LightRange_2 * on2)
                * night(at - _LightPos_3, _LightRange_3 * on3) * night(at - _LightPos_4, _LightRange_4 * on4)
                * night(at - _LightPos_5, _LightRange_5 * on5);
            vec3 color = texture(tex, uv).rgb;
            // Flames, crystals and glow-worms are the brightest things there are: they are seen from afar.
            float glow = 0.6 * smoothstep(0.7, 0.95, max(color.g, color.b));
            return vec4(color * mix(vec3(1.08, 1, 0.88), mix(vec3(0.27, 0.33, 0.45), vec3(1), glow), dark), 1);
        }
        """);

    /// <summary>In the order of their numbers.</summary>
    public static readonly IReadOnlyList<Shader> All = [LiquidWaveBG, LiquidWaveBG_Hole, NoiseBlur_Vertical, CharaShadow, PostDarkness];
}
