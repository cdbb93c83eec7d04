/*
 * Walks the leader, his followers and other people over small maps, frame by frame, and checks
 * where they end up. TestField holds the map and the party: Put places them on a chip, and Walk
 * runs a number of frames with a held direction, where a zero direction lets routes, scripts and
 * people proceed by themselves. Chip x, y has its place at 0.24x + 0.12, -0.24(y + 1), the middle
 * of its lower edge. Many expected numbers follow from the walking speed, so changing the speed or
 * its build-up shifts them.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

public class WalkingTests
{
    /// <summary>
    /// Tolerance for places, which is much smaller than one step of 0.015, so a single step too
    /// many or too few is noticed.
    /// </summary>
    const float Exact = 0.0005f;
    static readonly Vector2 Right = new(1, 0), RightUp = new(1, 1);

    [Fact]
    public void The_leader_gathers_speed_and_stops_on_the_spot()
    {
        using var field = new TestField(Maps.Draw(40, 12, 128));
        field.Put(2, 3);
        // From 0.60 the steps are 0.010, 0.012, 0.0144 and then 0.015: each grows by a fifth until
        // the full speed caps it. Every element walks its frame while the sequence is read.
        Assert.Equal([0.6100f, 0.6220f, 0.6364f, 0.6514f], Enumerable.Range(0, 4).Select(_ => { field.Walk(Right, 1); return field.Place.X; }), Near);
        field.Walk(Right, 56);
        // The 56 further frames at full speed add 56 × 0.015 = 0.84 to 0.6514.
        Assert.Equal(1.4914f, field.Place.X, Exact);
        field.Walk(Vector2.Zero, 3);
        Assert.Equal(1.4914f, field.Place.X, Exact);
        Assert.Equal(eFixActionType.Idle, field.Leader.GetAnimController().GetAction());

        field.Put(2, 3);
        field.Walk(Right, 60, dash: true);
        // Dashing doubles every step, so 60 frames cover 1.7828 instead of 0.8914.
        Assert.Equal(2.3828f, field.Place.X, Exact);
        field.Put(2, 10);
        field.Walk(RightUp, 60);
        // A diagonal is no faster: 0.8914 is divided by the root of 2, which gives 0.6303 on both
        // axes.
        Assert.Equal(1.2303f, field.Place.X, Exact);
        Assert.Equal(-2.0097f, field.Place.Y, Exact);
    }

    [Theory]
    [InlineData(2, false, 1.0864f)]
    [InlineData(2, true, 1.0628f)]
    [InlineData(8, false, 1.5536f)]
    public void A_wall_stops_the_leader(int from, bool dash, float stop)
    {
        using var field = new TestField(Wall());
        field.Put(from, 3);
        field.Walk(from < 5 ? Right : -Right, 120, dash);
        // Column 5 covers 1.20 to 1.44. A step that would touch it is not taken at all, so he
        // rests where the last whole step ended: 0.6514 + 29 × 0.015 = 1.0864 on foot. The longer
        // steps of a dash end earlier, at 1.0628.
        Assert.Equal(stop, field.Place.X, Exact);
    }

    [Fact]
    public void He_slides_along_a_wall()
    {
        using var field = new TestField(Wall());
        field.Put(3, 10);
        field.Walk(RightUp, 120);
        Assert.Equal(1.0885f, field.Place.X, Exact);
        // X stops at the wall, but Y keeps its diagonal share for all 120 frames: 1.7914 divided
        // by the root of 2 is 1.2667, added to -2.64.
        Assert.Equal(-1.3733f, field.Place.Y, Exact);
    }

    [Theory]
    [InlineData(0.045f, false)]
    [InlineData(0.047f, true)]
    public void A_step_bends_around_a_corner_that_it_only_grazes(float raised, bool passes)
    {
        using var field = new TestField(Maps.Draw(12, 12, 128, [(16, eTileCollisionType.BLOCK)], (5, 3, 16)));
        field.Put(3, 3);
        field.Leader.Move_SetPosition(field.Place + new Vector2(0, raised));
        // Unhindered, 108 frames would take him well past the block, which ends at 1.44.
        field.Walk(Right, 108);
        Assert.Equal(passes, field.Place.X > 1.7f);
        // With 0.047 he is pushed up from -0.913 to -0.7275 and gets by; with 0.045 he stays in
        // front of the block at his old height.
        Assert.Equal(passes ? -0.7275f : -0.96f + raised, field.Place.Y, Exact);
    }

    /// <summary>Among walls, people and heights he goes up to something, and then another way that is free.</summary>
    [Theory]
    [InlineData(60, false), InlineData(30, true)]
    public void Nothing_holds_him_where_the_next_chip_is_free(int framesPerSecond, bool dash)
    {
        const int Size = 12, Wall = 16, Person = 1, High = 2;
        (int X, int Y)[] ways = [(1, 0), (0, -1), (-1, 0), (0, 1)];
        // The fixed seed makes each run draw the same maps and ways, so a failure can be repeated.
        var random = new Random(1);
        for (var map = 0; map < 10; map++)
        {
            // Two chips in three are free, and the rest are shared evenly between walls, people
            // and heights.
            var chips = Enumerable.Range(0, Size * Size).Select(_ => random.Next(3) > 0 ? 0 : random.Next(3) switch { 0 => Wall, 1 => Person, _ => High }).ToArray();
            bool IsFree(int x, int y) => x is >= 0 and < Size && y is >= 0 and < Size && chips[x + y * Size] == 0;
            // High ground is 6 against 4 elsewhere, a difference of two, which he cannot climb.
            using var field = new TestField(new TileGrid(Maps.Set((Wall, eTileCollisionType.BLOCK)), new TileMapData
            {
                TileMapWidth = Size, TileMapHeight = Size, m_tiles_step = TileRuns.Write([.. chips.Select(chip => chip == High ? 6 : 4)]),
                TileData = [new TileLayer { Tiles = TileRuns.Write([.. chips.Select(chip => chip == Wall ? Wall : 128)]) }],
            })) { FramesPerSecond = framesPerSecond };
            for (var i = 0; i < chips.Length; i++)
                if (chips[i] == Person)
                    field.AddPerson(new MapDataNPC { m_pos_x = i % Size, m_pos_y = i / Size });
            for (var i = 0; i < 60; i++)
            {
                var (x, y, first) = (random.Next(Size), random.Next(Size), random.Next(4));
                if (!IsFree(x, y))
                    continue;
                field.Put(x, y);
                // Rows count downwards while world Y grows upwards, hence the minus. The random
                // number of frames leaves him at odd places, pressed against something or halfway
                // between chips.
                field.Walk(new(ways[first].X, -ways[first].Y), random.Next(1, 40), dash);
                // Adding 1 to 3 to the first index picks one of the other three ways, never the
                // same again.
                var (stop, second) = (field.Place, ways[(first + random.Next(1, 4)) % 4]);
                (x, y) = MapBox.ChipAt(stop + BaseCharacterController.ToCentre);
                // He may have crossed into another chip, so the neighbour is judged from where he
                // stands now. Adding ToCentre moves the point off the chip's lower edge, where the
                // row would be in doubt.
                if (!IsFree(x + second.X, y + second.Y))
                    continue;
                var way = new Vector2(second.X, -second.Y);
                for (var frame = 0; Vector2.Dot(field.Place - stop, way) < 0.1f; frame++)
                {
                    // One second is allowed for 0.1 units, far more than free walking needs, so
                    // that bending around a corner does not count as being held.
                    Assert.True(frame < framesPerSecond, $"On map {map} he is held at {x},{y}, though {second} is free.");
                    field.Walk(way, 1, dash);
                }
            }
        }
    }

    [Theory]
    [InlineData(4, 5, eRider.None, true)]
    [InlineData(4, 6, eRider.None, false)]
    [InlineData(8, 9, eRider.None, false)]
    [InlineData(9, 9, eRider.Umi, true)]
    [InlineData(4, 6, eRider.Sora, true)]
    public void Heights_stop_the_leader_or_not(int left, int right, eRider rider, bool passes)
    {
        var steps = Enumerable.Range(0, 12 * 12).Select(i => i % 12 < 5 ? left : right).ToArray();
        using var field = new TestField(new TileGrid(Maps.Set(), new TileMapData
        {
            TileMapWidth = 12, TileMapHeight = 12, m_tiles_step = TileRuns.Write(steps), TileData = [new TileLayer { Tiles = [-144, 128] }],
        }));
        // The rider is set before he is placed and walks: on Sora the step from 4 to 6, which
        // stops him on foot, no longer matters.
        SaveDataManager.Instance.User_SetRiderEnable(rider != eRider.None, rider);
        field.Put(2, 3);
        field.Walk(Right, 120);
        // The heights change at column 5, whose left edge is 1.2.
        Assert.Equal(passes, field.Place.X > 1.2f);
    }

    [Fact]
    public void Followers_keep_to_the_path_of_the_leader()
    {
        using var field = new TestField(Maps.Draw(40, 40, 128));
        field.Put(2, 20);
        var start = field.Place;
        for (var i = 1; i <= 40; i++)
            field.Leader.Follow_GetCtrl().UpdatePosition(start + new Vector2(0.015f * i, 0), ePlayerAnimationKind.Walk);
        // Followers keep 0.3 apart along the path. After 0.6 the first is at 0.3, the second at
        // the start, and the third has no path yet, so he waits there.
        Assert.Equal([0.3f, 0, 0], field.Followers.Select(f => f.Place.X - start.X), Near);
        for (var i = 1; i <= 40; i++)
            field.Leader.Follow_GetCtrl().UpdatePosition(start + new Vector2(0.6f, 0.015f * i), ePlayerAnimationKind.Walk);
        // The path is now 1.2 long and has a corner. The followers are at lengths 0.9, 0.6 and
        // 0.3, so the third is still on the first leg: nobody cuts the corner.
        Assert.Equal([0.6f, 0.6f, 0.3f], field.Followers.Select(f => f.Place.X - start.X), Near);
        Assert.Equal([0.3f, 0.0f, 0.0f], field.Followers.Select(f => f.Place.Y - start.Y), Near);
    }

    [Fact]
    public void Followers_who_were_left_behind_catch_up_to_their_usual_distance()
    {
        using var field = new TestField(Maps.Draw(40, 12, 128));
        field.Put(2, 3);
        // Only the leader is moved, which opens a gap of one unit that the followers have to make
        // up while he walks on.
        CharacterManager.Instance.Party_SetPosition(field.Place + Right, mainOnly: true);
        field.Walk(Right, 120);
        Assert.Equal([0.3f, 0.6f, 0.9f], field.Followers.Select(f => field.Place.X - f.Place.X), Near);
    }

    [Fact]
    public void He_walks_a_route_to_its_end_and_turns_idle()
    {
        using var field = new TestField(Wall());
        field.Put(2, 3);
        field.Leader.Tgt_Register(Util_Game.ConvertGridToMapCoordinate(3, 6));
        field.Walk(Vector2.Zero, 90);
        // Compared without tolerance, since a route has to end exactly on its goal.
        Assert.Equal(Util_Game.ConvertGridToMapCoordinate(3, 6), field.Place);
        Assert.False(field.Leader.Tgt_CheckEnable());
        Assert.Equal(eFixActionType.Idle, field.Leader.GetAnimController().GetAction());
    }

    [Fact]
    public void Put_into_a_person_the_leader_walks_out_but_not_in_again()
    {
        using var field = new TestField(Maps.Draw(12, 12, 128));
        field.AddPerson(new MapDataNPC { m_pos_x = 5, m_pos_y = 3 });
        field.Put(5, 3);
        field.Walk(Right, 60);
        Assert.True(field.Place.X > 1.6f);
        field.Walk(-Right, 120);
        // He has left the person's chip and returns like anyone from outside, stopped just beyond
        // its edge at 1.44.
        Assert.InRange(field.Place.X, 1.54f, 1.6f);
    }

    [Theory]
    [InlineData(-0.15f, 0, 0, -1), InlineData(0.15f, 0.1f, 0, 1), InlineData(0, 0.2f, 1, 0)]
    public void A_person_who_appears_on_the_leader_is_no_trap_and_others_still_block(float x, float y, float wayX, float wayY)
    {
        using var field = new TestField(Maps.Draw(12, 12, 128));
        field.Put(5, 5);
        field.Leader.Move_SetPosition(field.Place + new Vector2(x, y));
        var (way, start) = (new Vector2(wayX, wayY), field.Place);
        field.AddPerson(new MapDataNPC { m_pos_x = 5, m_pos_y = 5 });
        // The second person stands four chips along the way and one row off it, with an area of
        // three chips, so it reaches into the path.
        field.AddPerson(new MapDataNPC { m_pos_x = 5 + 4 * (int)wayX, m_pos_y = 6 - 4 * (int)wayY, m_coll_rect = new(0, 0, 3, 3) });
        field.Walk(way, 120);
        // More than 0.3 means he got free of the first person; less than 0.7, where 120 free
        // frames give about 1.79, means the second stopped him.
        Assert.InRange(Vector2.Dot(field.Place - start, way), 0.3f, 0.7f);
    }

    [Fact]
    public void Put_into_a_wall_the_leader_can_walk_out_of_it()
    {
        using var field = new TestField(Wall());
        field.Put(5, 3);
        // He starts inside the blocked chip and must be let out; on the way back the same wall
        // counts again.
        field.Walk(Right, 60);
        field.Walk(-Right, 120);
        Assert.InRange(field.Place.X, 1.54f, 1.6f);
    }

    [Fact]
    public void Pressed_against_a_fence_the_leader_still_finds_a_route()
    {
        using var field = new TestField(
            Maps.Draw(12, 12, 128, [(16, eTileCollisionType.FENCE)], [.. Enumerable.Range(0, 12).Select(y => (5, y, 16))]));
        field.Put(3, 3);
        field.Walk(Right, 90);
        // The outer pixels of a fence can be walked on, so he stands in the fence's own column.
        // The search therefore begins on a chip that is partly blocked.
        Assert.Equal(5, Util_Game.ConvertMapCoordinateToGrid(field.Place).X);
        var goal = Util_Game.ConvertGridToMapCoordinate(1, 8);
        Assert.True(field.Leader.Root_Search(goal + BaseCharacterController.ToCentre, skip: false));
        // Without a goal this sets him walking on the route just found by Root_Search, so the
        // search has to come first.
        field.Leader.Tgt_Register();
        field.Walk(Vector2.Zero, 120);
        Assert.Equal(goal, field.Place);
    }

    [Theory]
    [InlineData(0.12f, 0, 6, 2, 6, 9), InlineData(0.22f, 0, 5, 9, 5, 2), InlineData(0, -0.02f, 2, 6, 9, 6)]
    public void A_route_leads_around_whoever_rests_between_two_chips(float x, float y, int fromX, int fromY, int toX, int toY)
    {
        using var field = new TestField(Maps.Draw(12, 12, 128));
        var person = field.AddPerson(new MapDataNPC { m_pos_x = 5, m_pos_y = 5 });
        // The shift leaves the person across two chips, or slightly off one, so a route planned by
        // whole chips could brush against them.
        person.Move_SetPosition(person.Place + new Vector2(x, y));
        field.Put(fromX, fromY);
        field.Leader.Tgt_Register(Util_Game.ConvertGridToMapCoordinate(toX, toY));
        while (field.Leader.Tgt_CheckEnable())
        {
            var before = field.Place;
            field.Walk(Vector2.Zero, 1);
            // Every frame has to bring movement until the route is done. This catches a leader who
            // is stuck, which would otherwise keep the loop running for ever.
            Assert.NotEqual(before, field.Place);
        }
        Assert.Equal(Util_Game.ConvertGridToMapCoordinate(toX, toY), field.Place);
    }

    [Fact]
    public void Pressed_against_each_other_leader_and_person_can_both_go_on()
    {
        using var field = new TestField(Maps.Draw(12, 12, 128));
        var person = field.AddPerson(new MapDataNPC { m_pos_x = 5, m_pos_y = 5 });
        // The party stands on one chip, of which the person takes a hair.
        CharacterManager.Instance.Party_SetPosition(person.Place - new Vector2(0.0055f, 0));
        person.Move_SetPosition(person.Place + new Vector2(0.225f, 0));
        var (beside, aside) = (person.Place, person.Place + new Vector2(0, 0.24f));
        // First the person has to get away, one chip up, with the party pressed against their
        // side.
        person.Move_SetTargetPosition(aside);
        field.Walk(Vector2.Zero, 30);
        Assert.Equal(aside, person.Place);

        // Put back into the same contact, it is now the leader's turn to leave.
        person.Move_SetPosition(beside);
        var goal = Util_Game.ConvertGridToMapCoordinate(9, 5);
        Assert.True(field.Leader.Root_Search(goal + BaseCharacterController.ToCentre, skip: false));
        field.Leader.Tgt_Register();
        field.Walk(Vector2.Zero, 120);
        Assert.Equal(goal, field.Place);
    }

    [Fact]
    public void A_script_walks_the_leader_off_a_person_and_the_followers_turn_again_afterwards()
    {
        using var field = new TestField(Maps.Draw(20, 12, 128));
        field.AddPerson(new MapDataNPC { m_self_id = 1, m_pos_x = 5, m_pos_y = 3 });
        // Puts the whole party onto the person, so that the walk begins inside someone.
        CharacterManager.Instance.Party_SetPositionToNpc(1, mainOnly: false);
        CharacterManager.Instance.MainPlayer_GotoMapIndex(10, 3, ePlayDir.Up);
        field.Walk(Vector2.Zero, 90);
        Assert.Equal((Util_Game.ConvertGridToMapCoordinate(10, 3), ePlayDir.Up), (field.Place, field.Leader.GetAnimController().Direction));
        field.Walk(Right, 30);
        // The scripted walk may set how the party faces, but ordinary walking afterwards must turn
        // the followers again.
        Assert.All(field.Followers, follower => Assert.Equal(ePlayDir.Right, follower.GetAnimController().Direction));
    }

    [Fact]
    public void People_walk_their_rounds_beside_walls()
    {
        using var field = new TestField(Wall());
        var person = field.AddPerson(new MapDataNPC
        {
            m_pos_x = 4, m_pos_y = 6,
            m_move_ctrl = new() { m_enable = true, m_move_type = eNPC_AutoMoveType.Fixed, Rounds = [new(4, 2), new(4, 4), new(4, 6), new(4, 8)] },
        });
        var visited = new List<int>();
        for (var i = 0; i < 600; i++)
        {
            field.Walk(Vector2.Zero, 1);
            // Notes a row only when the person rests there, and only once per stay; rows merely
            // passed are left out.
            if (!person.Move_CheckMoving() && (int)MathF.Round(-person.Place.Y / 0.24f - 1) is var row && visited.LastOrDefault() != row)
                visited.Add(row);
        }
        // He starts on the third point, goes on to the fourth and then begins again with the
        // first.
        Assert.Equal([8, 2, 4, 6], visited.Take(4));
    }

    [Fact]
    public void Who_meets_the_leader_on_a_narrow_round_turns_back()
    {
        // Rows 4 and 6 are blocked from column 3 to 8, which leaves row 5 as a passage one chip
        // wide.
        using var field = new TestField(
            Maps.Draw(12, 12, 128, [(16, eTileCollisionType.BLOCK)], [.. Enumerable.Range(3, 6).SelectMany(x => new[] { (x, 4, 16), (x, 6, 16) })]));
        field.AddPerson(new MapDataNPC
        {
            m_pos_x = 5, m_pos_y = 5,
            m_move_ctrl = new()
            {
                m_enable = true, m_move_type = eNPC_AutoMoveType.Fixed, m_interval_max = 1,
                Rounds = [new(1, 5), new(10, 5), new(10, 2), new(1, 2)],
            },
        });
        field.Put(10, 5);
        field.Walk(-Right, 15 * 60);
        // The leader never stops pressing left, so he reaches the first columns only if the other
        // one has made way.
        Assert.InRange(field.Place.X, 0, 0.5f);
    }

    [Fact]
    public void In_a_crowd_everybody_finds_a_way_and_nobody_walks_into_walls_or_others()
    {
        // A pen of 6 x 6 chips.
        var walls = Enumerable.Range(0, 8).SelectMany(i => new[] { (i, 0, 16), (i, 7, 16), (0, i, 16), (7, i, 16) }).ToArray();
        using var field = new TestField(Maps.Draw(8, 8, 128, [(16, eTileCollisionType.BLOCK)], walls));
        field.Put(3, 3);
        var crowd = Enumerable.Range(0, 12).Select(i => field.AddPerson(new MapDataNPC
        {
            m_pos_x = 1 + i % 6, m_pos_y = i < 6 ? 1 : 6,
            m_move_ctrl = new()
            {
                m_enable = true, Areas = [new(0, 0, 8, 8)], m_can_dis_max = 3, m_interval_max = 1, m_dir_type = eNPC_MoveDirType.Eight,
            },
        })).ToArray();
        var ways = new float[crowd.Length];
        // One minute at 60 frames a second, checked after every frame so that even a brief overlap
        // is found.
        for (var frame = 0; frame < 60 * 60; frame++)
        {
            var before = crowd.Select(person => person.Place).ToArray();
            field.Walk(Vector2.Zero, 1);
            for (var i = 0; i < crowd.Length; i++)
            {
                ways[i] += Vector2.Distance(before[i], crowd[i].Place);
                var box = MapBox.Within(crowd[i].Coll_GetRect());
                // The person itself is left out of the check and the leader is included.
                Assert.False(CharacterManager.Instance.CheckCollCharacter(box, crowd[i], playerCheck: true));
                // The pen's inside runs from 0.24 to 1.68, and a body keeps about 0.11 away from
                // either side wall. Y below refers to the feet, from -0.48 in the top row to -1.68
                // in the lowest.
                Assert.InRange(crowd[i].Place.X, 0.35f, 1.57f);
                Assert.InRange(crowd[i].Place.Y, -1.69f, -0.47f);
            }
        }
        // Keeping clear of others is not enough: a person who just stood still would fail here.
        Assert.All(ways, way => Assert.True(way > 1));
    }

    /// <summary>
    /// One step of priority is worth 30 in the drawing order, on a map 20 chips high; a difference
    /// of 1 is allowed for rounding.
    /// </summary>
    [Theory]
    [InlineData(-2.70f, 0, 3750)]
    [InlineData(-2.70f, 1, 3780)]
    public void Lower_on_the_map_is_in_front(float y, int priority, int order) =>
        Assert.InRange(CharaLayerManager.OrderAt(y, priority, 20 * 0.24f), order - 1, order + 1);

    /// <summary>Column 5 blocks.</summary>
    static TileGrid Wall() =>
        Maps.Draw(12, 12, 128, [(16, eTileCollisionType.BLOCK)], [.. Enumerable.Range(0, 12).Select(y => (5, y, 16))]);

    /// <summary>
    /// Compares places within sequences, where Assert.Equal takes a function in place of a
    /// tolerance.
    /// </summary>
    static bool Near(float a, float b) => MathF.Abs(a - b) < Exact;
}
