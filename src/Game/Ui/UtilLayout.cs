using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// Places boxes once, in a row, a column or a grid, from a point in world space. The boxes share a parent and a pivot; inactive ones
/// take no place.
/// </summary>
public static class UtilLayout
{
    public enum eAxis { Horizontal, Vertical }
    public enum eHorizontalAnchor { Left, Center, Right }
    public enum eVerticalAnchor { Top, Center, Bottom }

    /// <summary>Puts a box at a place of a grid that has <paramref name="count"/> places along its start axis; 0 for any number.</summary>
    public static void DoGridLayout(UiRect rect, int place, Vector3 startPos, Vector2 space, eAxis startAxis, int count)
    {
        var (line, inLine) = count == 0 ? (0, place) : Math.DivRem(place, count);
        var cell = startAxis == eAxis.Horizontal ? new Vector2(inLine, -line) : new Vector2(line, -inLine);
        rect.Object.WorldPosition = startPos;
        rect.AnchoredPosition += (space + rect.SizeDelta) * cell;
    }

    public static void DoGridLayout(IEnumerable<UiRect> rects, Vector3 startPos, Vector2 space, eAxis startAxis, int count)
    {
        var place = 0;
        foreach (var rect in rects.Where(rect => rect.Object.Active))
            DoGridLayout(rect, place++, startPos, space, startAxis, count);
    }

    public static void DoHorizontalLayout(IEnumerable<UiRect> rects, Vector3 startPos, float space, eHorizontalAnchor anchor) =>
        LayOutLine(rects, startPos, space, Vector2.UnitX, (int)anchor);

    public static void DoVerticalLayout(IEnumerable<UiRect> rects, Vector3 startPos, float space, eVerticalAnchor anchor) =>
        LayOutLine(rects, startPos, space, -Vector2.UnitY, (int)anchor);

    /// <param name="anchor">Which box stands at the start: 0 the first, 1 the middle one, 2 the last.</param>
    static void LayOutLine(IEnumerable<UiRect> rects, Vector3 startPos, float space, Vector2 way, int anchor)
    {
        var shown = rects.Where(rect => rect.Object.Active).ToArray();
        if (shown.Length == 0)
            return;
        var first = anchor switch { 0 => 0, 1 => shown.Length / 2, _ => shown.Length - 1 };
        shown[first].Object.WorldPosition = startPos;
        if (anchor == 1 && shown.Length % 2 == 0)
            shown[first].AnchoredPosition += Pitch(shown[first]) / 2;
        for (var i = first + 1; i < shown.Length; i++)
            PutBeside(shown[i], shown[i - 1], 1);
        for (var i = first - 1; i >= 0; i--)
            PutBeside(shown[i], shown[i + 1], -1);

        Vector2 Pitch(UiRect rect) => way * (rect.SizeDelta + new Vector2(space));

        void PutBeside(UiRect rect, UiRect neighbour, int side)
        {
            rect.Object.WorldPosition = neighbour.Object.WorldPosition;
            rect.AnchoredPosition += side * Pitch(neighbour);
        }
    }
}
