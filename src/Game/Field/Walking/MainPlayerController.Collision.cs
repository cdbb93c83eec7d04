using System.Numerics;

namespace Fernway.Field;

// Where the leader finds room. He is a little narrower than a chip, slides along what blocks him, and helps himself around corners.
public sealed partial class MainPlayerController
{
    const float BoxSize = 0.22f;

    /// <summary>A direction this close to an axis counts as straight.</summary>
    const float Straight = 0.9f;

    /// <summary>How far beside the step he looks for room, and how much he then bends his way.</summary>
    static readonly float[] LookAside = [0.096f, 0.18f];
    const float Bend = 0.25f;

    Vector2 m_move_prev_pos;
    bool m_coll_start_contain_npc, m_coll_start_contain_map;

    static Rect BoxAt(Vector2 place) => Rect.Around(place + new Vector2(0, 0.12f), new Vector2(BoxSize));

    /// <summary>
    /// After he was put somewhere: whoever or whatever he stands in does not hold him until he has walked out of it.
    /// </summary>
    public void CheckStartContain()
    {
        var box = BoxAt(Place);
        m_coll_start_contain_npc = CharacterManager.Instance.PeopleOverlap(box, hiddenToo: true) || CharacterManager.Instance.Treasure_CheckCollision(box);
        m_coll_start_contain_map = MapBox.StandsOnBlocked(FieldTileMap.Instance.Grid, box);
    }

    /// <summary>The ground on which he would stand at a place.</summary>
    public CornerSteps GetFourCornerStep(Vector2 place)
    {
        var (grid, box, people) = (FieldTileMap.Instance.Grid, BoxAt(place), CharacterManager.Instance);
        return people.PeopleOverlap(box) || people.Treasure_CheckCollision(box) ? CornerSteps.None
            : new CornerSteps(Step(box.X, box.Top), Step(box.Right, box.Top), Step(box.X, box.Y), Step(box.Right, box.Y));

        int Step(float x, float y) => new Vector2(x, y) is var corner && grid.IsPassable(corner) ? grid.GetStep(corner) : -1;
    }

    bool IsBlocked(Vector2 place, Vector2 previous, int narrowX = 0, int narrowY = 0)
    {
        var grid = FieldTileMap.Instance.Grid;
        var box = BoxAt(place);
        if (!IsActive || !MapBox.Inside(grid, box))
            return true;
        if (Rider == eRider.Sora)
            return false;
        if (!CharacterManager.Instance.PeopleOverlap(box) && !CharacterManager.Instance.Treasure_CheckCollision(box))
            m_coll_start_contain_npc = false;
        else if (!m_coll_start_contain_npc)
            return true;
        if (MapBox.GroundBlocks(grid, box, BoxAt(previous), Rider == eRider.Umi, heightsOnly: false, m_coll_start_contain_map, narrowX, narrowY))
            return true;
        m_coll_start_contain_map = false;
        return MapBox.EdgesBlock(grid, box);
    }

    /// <summary>Blocked on both axes at once, he tries each alone, else he stays.</summary>
    void SlideAlong()
    {
        var (target, previous) = (Place, m_move_prev_pos);
        if (IsBlocked(target, previous))
        {
            var (across, along) = (new Vector2(target.X, previous.Y), new Vector2(previous.X, target.Y));
            Place = !IsBlocked(across, previous) ? across : !IsBlocked(along, previous) ? along : previous;
        }
        m_move_prev_pos = Place;
    }

    /// <summary>A straight step against the corner of something bends towards the free side.</summary>
    Vector2 AroundCorners(Vector2 target, Vector2 direction, float speed)
    {
        if (!IsBlocked(target, Place))
            return target;
        var upright = MathF.Abs(direction.Y) >= Straight;
        if (!upright && MathF.Abs(direction.X) < Straight)
            return Place + Step(Vector2.Normalize(MoveDirection), speed);

        var aside = upright ? Vector2.UnitX : Vector2.UnitY;
        var (narrowX, narrowY) = upright ? (2, 0) : (0, 2);
        foreach (var distance in LookAside)
        {
            var plus = IsBlocked(target + aside * distance, target, narrowX, narrowY);
            var minus = IsBlocked(target - aside * distance, target, narrowX, narrowY);
            if (plus != minus)
                return Place + Step(Vector2.Normalize(direction + aside * (plus ? -Bend : Bend)), speed);
            if (plus)
                break;
        }
        return target;
    }
}
