/*
 * Looks a colour up by its enum number; the cast to uint turns -1 into a huge index, which gives
 * white.
 */
namespace Fernway.Frame;

/// <summary>The colours that scripts can name.</summary>
public enum eColorList { Black, White, Red, Blue, Yellow, Orange, Purple, Green, Pink, SkyBlue, GreenYellow, Gray, Brown }

public static class eColorListExtension
{
    /// <summary>
    /// In the order of the enum: Orange is 5 and finds (1, 0.6471, 0). A member added between
    /// others needs its colour at the same place.
    /// </summary>
    static readonly Color[] Colors =
    [
        new(0, 0, 0), new(1, 1, 1), new(1, 0, 0), new(0, 0, 1), new(1, 1, 0), new(1, 0.6471f, 0), new(0.5f, 0, 0.5f), new(0, 0.5f, 0),
        new(1, 0.7529f, 0.7961f), new(0.5294f, 0.8078f, 0.9216f), new(0.6784f, 1, 0.1843f), new(0.5f, 0.5f, 0.5f), new(0.6471f, 0.1647f, 0.1647f),
    ];

    /// <summary>White for a number without a name.</summary>
    public static Color GetColor(this eColorList color) => (uint)color < Colors.Length ? Colors[(int)color] : Color.White;
}
