using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// Finds room for the hand, swing included, that is clear of all other buttons and of the edge of the screen: left of its target if it
/// can, else above, right or below. Where buttons crowd on all sides, it lies on the target itself and is smaller.
/// </summary>
sealed class HandPlacement
{
    const float EdgeGap = 8, CrowdedScale = 2 / 3f;

    /// <summary>How far the hand may move onto its target, in steps, to get clear of something behind it.</summary>
    const float MostOverlap = 32, OverlapStep = 8;

    /// <summary>The ways in which the hand can point, best first.</summary>
    static readonly Vector2[] Ways = [Vector2.UnitX, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitY];

    readonly List<Button> _buttons = [];
    readonly List<Rect> _taken = [];

    /// <param name="cursor">Stands at the finger tip; at rest the hand lies left of it.</param>
    public void Place(SceneObject cursor, Vector2 handSize, UiRect target, Vector2 offset, bool fromAbove)
    {
        if (target.Object.Above<Canvas>()?.Root.Object is not { } canvas || !Matrix3x2.Invert(canvas.WorldPlace.Matrix, out var toCanvas))
            return;
        var aim = AreaOf(target, toCanvas);
        GatherNeighbours(canvas, aim, toCanvas, handSize.X + 2 * UtilUIAnim.Reach);
        var room = Rect.Between(canvas.Rect.Local.Min + new Vector2(EdgeGap), canvas.Rect.Local.Max - new Vector2(EdgeGap));
        if (cursor.Above<ClipMask>() is { } view)
            room = room.Intersect(AreaOf(view.Object.Rect, toCanvas));
        var (tip, way, scale) = Choose(aim, offset, handSize, room, fromAbove ? 1 : 0);

        cursor.WorldPosition = new Vector3(Vector2.Transform(tip, canvas.WorldPlace.Matrix), cursor.WorldPosition.Z);
        cursor.Angle = 90 * way.Y;
        cursor.Scale = new Vector2(way.X < 0 ? -scale : scale, scale);
    }

    (Vector2 Tip, Vector2 Way, float Scale) Choose(Rect aim, Vector2 offset, Vector2 handSize, Rect room, int firstWay)
    {
        for (var i = 0; i < Ways.Length; i++)
        {
            var way = Ways[(firstWay + i) % Ways.Length];
            // From above or below the hand would soon cover the caption.
            var mostOverlap = way.Y == 0 ? MostOverlap : OverlapStep;
            for (var overlap = 0f; overlap <= mostOverlap; overlap += OverlapStep)
            {
                var tip = aim.Center + offset + way * (new Vector2(overlap) - aim.Size / 2);
                var aside = new Vector2(way.Y, way.X) * (handSize.Y / 2);
                var (back, front) = (tip - way * (handSize.X + UtilUIAnim.Reach) - aside, tip + way * UtilUIAnim.Reach + aside);
                if (IsFree(Rect.Between(Vector2.Min(back, front), Vector2.Max(back, front)), room))
                    return (tip, way, 1);
            }
        }
        var length = (handSize.X + UtilUIAnim.Reach) * CrowdedScale;
        return (new Vector2(Math.Max(aim.X, room.X) + length, aim.Center.Y), Ways[0], CrowdedScale);
    }

    bool IsFree(Rect area, Rect room)
    {
        foreach (var taken in _taken)
            if (taken.Overlaps(area))
                return false;
        return room.Contains(area.Min) && room.Contains(area.Max);
    }

    /// <summary>The buttons in play near the target, except for it and for the surfaces on which it lies.</summary>
    void GatherNeighbours(SceneObject canvas, Rect aim, in Matrix3x2 toCanvas, float distance)
    {
        var near = Rect.Between(aim.Min - new Vector2(distance), aim.Max + new Vector2(distance));
        _taken.Clear();
        canvas.Below(_buttons, withHidden: false);
        foreach (var button in _buttons)
            if (AreaOf(button.Object.Rect, toCanvas) is var area && area.Overlaps(near) && !area.Contains(aim.Center)
                && !aim.Contains(area.Center) && !button.Object.Rect.IsCovered())
                _taken.Add(area);
        _buttons.Clear();
    }

    static Rect AreaOf(UiRect box, in Matrix3x2 toCanvas) => box.Local.Transform(box.Object.WorldPlace.Matrix * toCanvas);
}
