namespace Fernway.Effects;

/// <summary>The game's own shaders, by the numbers that the tables know them by.</summary>
public enum ShaderBinderID
{
    LiquidWaveBG,
    LiquidWaveBG_Hole,
    NoiseBlur_Vertical,
    CharaShadow,
    PostDarkness,
}
