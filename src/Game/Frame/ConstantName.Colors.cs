/*
 * Builds text colours from byte channels of 0 to 255, but the gauge's colour from floats of 0 to
 * 1, so numbers can't move between the two unscaled.
 */
namespace Fernway.Frame;

// The colours of texts.
public static partial class ConstantName
{
    public static Color GetTextColor_Default() => new Color32(52, 7, 25);
    public static Color GetTextColor_Red() => new Color32(226, 12, 37);
    public static Color GetTextColor_Blue() => new Color32(13, 100, 226);
    public static Color GetTextColor_Gray() => new Color32(150, 150, 150);
    public static Color GetTextColor_Green() => new Color32(0, 159, 30);
    /// <summary>
    /// A raised status borrows red and a lowered one blue, so changing either base shade changes
    /// the status texts with it.
    /// </summary>
    public static Color GetTextColor_StatusUp() => GetTextColor_Red();
    public static Color GetTextColor_StatusDown() => GetTextColor_Blue();

    /// <summary>The colour of the experience gauge at the highest level.</summary>
    public const float EXP_GAUGE_MAX_COLOR_R = 1, EXP_GAUGE_MAX_COLOR_G = 1, EXP_GAUGE_MAX_COLOR_B = 0.5f, EXP_GAUGE_MAX_COLOR_A = 1;

    public static Color LevelMaxGaugeColor =>
        new(EXP_GAUGE_MAX_COLOR_R, EXP_GAUGE_MAX_COLOR_G, EXP_GAUGE_MAX_COLOR_B, EXP_GAUGE_MAX_COLOR_A);
}
