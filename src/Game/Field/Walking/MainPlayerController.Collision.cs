using System.Numerics;
using Fernway.Save;

namespace Fernway.Field;

// Where the leader finds room. Its box is a little narrower than a chip, slides along what blocks it, and is helped around corners.
public sealed partial class MainPlayerController
{
    const float COLL_RECT_SIZE_TO_NPC = 0.22f;

    /// <summary>A direction this close to an axis counts as straight.</summary>
    const float COL_CORRECT_STRAIGHT = 0.9f;

    /// <summary>How far beside a blocked step room is looked for, and how much the step is then bent.</summary>
    const float COL_CORRECT_DIV_FIRST = 0.096f, COL_CORRECT_DIV_SECOND = 0.18f, COL_CORRECT_ADD = 0.25f;

    /// <summary>The outer columns or rows of sample points that those looks leave out.</summary>
    const int COL_CORRECT_CHECK_SUB = 2;

    /// <summary>A way on is looked for in such steps, up to half a chip beside the leader. A chip leaves the box 0.02 to play.</summary>
    const float GapStep = 0.015f, GapReach = 0.121f;

    /// <summary>A save keeps five decimals of a place, which moves it by less than this: most often to the left and up.</summary>
    const float SaveSlip = 0.00002f;

    Vector2 m_move_prev_pos;
    bool m_coll_start_contain_map;

    static TileGrid Grid => FieldTileMap.Instance.Grid;

    static Rect BoxAt(Vector2 place) => Rect.Around(place + ToCentre, new Vector2(COLL_RECT_SIZE_TO_NPC));

    /// <summary>
    /// Where to put a leader whose place was saved. Without its last decimals it may lie in the wall beside him; then he stands a hair
    /// out of it.
    /// </summary>
    public static Vector2 BackFromSave(Vector2 saved)
    {
        foreach (var y in (ReadOnlySpan<float>)[0, -SaveSlip, SaveSlip])
            foreach (var x in (ReadOnlySpan<float>)[0, SaveSlip, -SaveSlip])
                if (saved + new Vector2(x, y) is var place && BoxAt(place) is var box && !MapBox.EdgesBlock(Grid, box)
                    && !MapBox.GroundBlocks(Grid, box, previous: box, onShip: Rider == eRider.Umi, heightsOnly: false))
                    return place;
        return saved;
    }

    /// <summary>After the leader was put somewhere: tiles that it stands in do not hold it until it has walked out of them.</summary>
    public void CheckStartContain() => m_coll_start_contain_map = MapBox.StandsOnBlocked(Grid, BoxAt(Place));

    /// <summary>The ground on which the leader would stand at a place.</summary>
    public CornerSteps Coll_GetFourCornerStep(Vector2 place)
    {
        var box = BoxAt(place);
        return Actors.CheckCollCharacter(box) || Actors.Treasure_CheckCollision(box) ? CornerSteps.None
            : new CornerSteps(Height(box.X, box.Top), Height(box.Right, box.Top), Height(box.X, box.Y), Height(box.Right, box.Y));

        static int Height(float x, float y) => new Vector2(x, y) is var corner && Grid.IsPassable(corner) ? Grid.GetStep(corner) : -1;
    }

    bool Coll_CheckCollision(Vector2 place, Vector2 previous, int subW = 0, int subH = 0)
    {
        var box = BoxAt(place);
        if (!CheckActive() || !MapBox.Inside(Grid, box))
            return true;
        if (Rider == eRider.Sora)
            return false;
        // A person or chest that the leader already stands in lets it out, however that came about; all others block.
        var (standing, onShip) = (BoxAt(m_move_prev_pos), Rider == eRider.Umi);
        return Actors.CheckCollCharacter(box, leaving: standing) || Actors.Treasure_CheckCollision(box, leaving: standing)
            || MapBox.GroundBlocks(Grid, box, BoxAt(previous), onShip, heightsOnly: false, m_coll_start_contain_map, subW, subH)
            || MapBox.EdgesBlock(Grid, box);
    }

    /// <summary>A blocked step is tried across alone, then upright alone; else the leader stays.</summary>
    void Move_DoCollision()
    {
        var (target, previous) = (Place, m_move_prev_pos);
        if (Coll_CheckCollision(target, previous))
        {
            var (across, upright) = (new Vector2(target.X, previous.Y), new Vector2(previous.X, target.Y));
            Place = !Coll_CheckCollision(across, previous) ? across : !Coll_CheckCollision(upright, previous) ? upright : previous;
            if (m_move_dir != Vector2.Zero && !Tgt_CheckEnable() && Actors.GetSelfData().IsMoveDirectionEight)
                GoTowardsGap(EightDirection * Vector2.Distance(target, previous));
        }
        if (m_coll_start_contain_map)
            CheckStartContain();
    }

    /// <summary>Where a step brings the leader no further, he goes to the nearest place beside him from which it would.</summary>
    void GoTowardsGap(Vector2 step)
    {
        var (from, slid) = (m_move_prev_pos, Place - m_move_prev_pos);
        if (Vector2.Dot(slid, step) > 0)
            return;
        var (ahead, aside) = step.X != 0 ? (new Vector2(step.X, 0), Vector2.UnitY) : (step, Vector2.UnitX);
        // Who slides aside already goes on, but not past a gap.
        var reach = slid == Vector2.Zero ? GapReach : slid.Length();
        for (var distance = GapStep; distance < reach; distance += GapStep)
            foreach (var way in (ReadOnlySpan<Vector2>)[aside, -aside])
                if (from + way * distance is var beside && !Coll_CheckCollision(beside, from) && !Coll_CheckCollision(beside + ahead, beside))
                {
                    Place = from + way * Math.Min(distance, step.Length());
                    return;
                }
    }

    /// <summary>A straight step against the corner of something bends towards the free side.</summary>
    Vector2 Move_EightDirMoveByDestHitCheck(Vector2 target, Vector2 direction, float speed)
    {
        if (!Coll_CheckCollision(target, Place))
            return target;
        var upright = MathF.Abs(direction.Y) >= COL_CORRECT_STRAIGHT;
        if (!upright && MathF.Abs(direction.X) < COL_CORRECT_STRAIGHT)
            return Place + Step(Vector2.Normalize(m_move_dir), speed);

        var aside = upright ? Vector2.UnitX : Vector2.UnitY;
        var (subW, subH) = upright ? (COL_CORRECT_CHECK_SUB, 0) : (0, COL_CORRECT_CHECK_SUB);
        foreach (var distance in (ReadOnlySpan<float>)[COL_CORRECT_DIV_FIRST, COL_CORRECT_DIV_SECOND])
        {
            var plus = Coll_CheckCollision(target + aside * distance, target, subW, subH);
            var minus = Coll_CheckCollision(target - aside * distance, target, subW, subH);
            if (plus != minus)
                return Place + Step(Vector2.Normalize(direction + aside * (plus ? -COL_CORRECT_ADD : COL_CORRECT_ADD)), speed);
            if (plus)
                break;
        }
        return target;
    }
}
