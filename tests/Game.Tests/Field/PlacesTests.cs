/*
 * Loads the shipped maps, tile sets and tables and checks that a player can get to what they
 * offer. Most checks rest on Walk, a flood fill on foot from a start chip, whose result is
 * compared with warps, people, places, chests or coasts. Passability and steps are asked of
 * TileGrid at the point that Middle gives for a chip. Two theories run once for each map file,
 * while the boat and tower tests load their own maps.
 */
using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Field;

/// <summary>The game's own maps, walked through chip by chip.</summary>
public sealed class PlacesTests : IDisposable
{
    /// <summary>On the rock in the far west, whose chest is for those who fly.</summary>
    static readonly (int X, int Y) DragonRock = (14, 38);

    readonly Engine _engine = new();

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// One case for each JSON file in the output folder, so a new map is tested without a change
    /// here.
    /// </summary>
    public static TheoryData<string> Names => [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "MapData"), "*.json")
        .Select(file => Path.GetFileNameWithoutExtension(file))];

    [Theory]
    [MemberData(nameof(Names))]
    public void All_that_a_map_offers_can_be_reached(string name)
    {
        _engine.Tree.Persistent.Add<EventManager>();
        var tables = _engine.Tree.Persistent.Add<LoadDataManager>();
        // The loading is a coroutine, driven by hand to its end here, before the tables are read
        // below.
        for (var loading = tables.DataListLoading(); loading.MoveNext();) { }

        var map = _engine.Assets.Get<MapDataObject>("MapData/" + name)!;
        var grid = new TileGrid(_engine.Assets.Get<FieldTileSet>("TileSet/" + map.m_tile_set)!, _engine.Assets.Get<TileMapData>("TileMap/" + map.m_tile_map)!);
        // One flood fill for each arrival point, to be merged into one set below.
        var walks = map.m_locat_datas.Select(arrival => Walk(grid, (arrival.m_pos_x, arrival.m_pos_y))).ToList();

        // The islands belong together only for those who ride.
        var isWorld = tables.Map_GetType(tables.Map_GetIndex(map.m_tile_map)) == eMapType.World;
        // Off the world map a chip must be reachable from every arrival point; on it, from any.
        // With walks {A, B} and {B, C} that is {B} or {A, B, C}. Without a seed, Aggregate throws
        // on a map that has no arrival point.
        var reached = walks.Aggregate((some, others) => isWorld ? [.. some.Union(others)] : [.. some.Intersect(others)]);
        // Each coast not yet reached adds the land behind it. The set grows during the loop, so
        // the other coasts of an island already walked are skipped.
        if (isWorld)
            foreach (var landing in Chips(new ChipRect(0, 0, grid.Width, grid.Height)).Where(chip => IsCoast(grid, chip)).Append(DragonRock))
                if (!reached.Contains(landing))
                    reached.UnionWith(Walk(grid, landing));
        // Walk gives an empty set for a blocked start, so this also catches an arrival inside a
        // wall.
        Assert.All(walks, walk => Assert.True(walk.Count > 40, "one arrives where there is no room"));
        // One reachable chip of the rectangle is enough.
        Assert.All(map.m_warp_datas, warp => Assert.True(Chips(warp.m_coll_rect).Any(reached.Contains), $"the way to {warp.m_goto_map_name} is closed"));
        // An arrival needs two chips of distance to a warp on at least one axis: for a warp chip
        // at (5, 5), (6, 6) is too near and (7, 5) is allowed.
        Assert.All(map.m_locat_datas, arrival => Assert.DoesNotContain(map.m_warp_datas, warp =>
            Chips(warp.m_coll_rect).Any(chip => Math.Abs(chip.X - arrival.m_pos_x) < 2 && Math.Abs(chip.Y - arrival.m_pos_y) < 2)));
        Assert.All(map.m_npc_datas.Where(person => person.m_event_data != null), person =>
            Assert.True(Beside(person.m_pos_x, person.m_pos_y).Any(reached.Contains), $"nobody gets to person {person.m_self_id}"));
        Assert.All(map.m_evt_datas.Where(place => place.m_coll_enable), place => Assert.True(
            Beside(place.m_pos_x, place.m_pos_y).Any(reached.Contains), $"nobody gets to {place.m_res_data.m_file_name}"));
        // Chips on a round need only be passable; whether the player gets there is not asked.
        Assert.All(map.m_npc_datas.Where(person => person.m_move_ctrl.m_enable), person =>
            Assert.All(Rounds(person), chip => Assert.True(grid.IsPassable(Middle(chip)), $"person {person.m_self_id} is held up at {chip}")));
        // The table holds chests of different maps, so rows are picked by map id.
        for (var chest = 0; chest < tables.m_treasure_i.GetLength(0); chest++)
            if (tables.m_treasure_i[chest, TREASURE_I_MAP_ID] == tables.Map_GetID(map.m_tile_map))
                Assert.True(Beside(tables.m_treasure_i[chest, TREASURE_I_X], tables.m_treasure_i[chest, TREASURE_I_Y]).Any(reached.Contains),
                    $"nobody gets to chest {chest}");
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Everybody_has_the_picture_that_he_shows(string name)
    {
        var templates = _engine.Assets.Get<MapDataNPCTemplate>(MapDataNPCTemplate.NPC_TEMP_PATH)!;
        foreach (var person in _engine.Assets.Get<MapDataObject>("MapData/" + name)!.m_npc_datas)
        {
            // The template goes first, because the picture may come from it and not from the
            // person.
            var looks = templates.CopyTemplateData(person, person.m_template_id).m_anim_ctrl;
            var load = new PersonPictureLoad(looks);
            // A step of zero seconds lets the load proceed before its result is read.
            _engine.Step(0);
            // If nothing was loaded, both counts are null and the comparison is false, so a
            // missing picture fails like an index past the end.
            Assert.True(looks.m_action_index < (load.Result?.Sheet?.AnimationCount ?? load.Result?.Effect?.Animations.Length),
                $"person {person.m_self_id} has no such picture");
        }
    }

    [Fact]
    public void Boats_land_everywhere_but_on_the_crag()
    {
        var map = _engine.Assets.Get<MapDataObject>("MapData/F00_Fernway")!;
        var grid = new TileGrid(_engine.Assets.Get<FieldTileSet>("TileSet/" + map.m_tile_set)!, _engine.Assets.Get<TileMapData>("TileMap/" + map.m_tile_map)!);
        const int Village = 0, Beach = 1, Tower = 2, Crag = 3, Bench = 4;
        Assert.Equal([Village, Beach, Tower, Bench], map.m_locat_datas.Where(HasLanding).Select(arrival => arrival.m_self_number));
        // Shows that the crag is absent from the list above for want of a coast, not because its
        // arrival point is missing.
        Assert.Contains(map.m_locat_datas, arrival => arrival.m_self_number == Crag);

        bool HasLanding(MapDataLocation arrival) => Walk(grid, (arrival.m_pos_x, arrival.m_pos_y)).Any(chip => IsCoast(grid, chip));
    }

    /// <summary>The glide between beach and boat ends on the second chip: a palm or a rock there shuts a shore that looks open.</summary>
    [Fact]
    public void Every_open_shore_lets_the_boat_in_and_out()
    {
        var map = _engine.Assets.Get<MapDataObject>("MapData/F00_Fernway")!;
        var grid = new TileGrid(_engine.Assets.Get<FieldTileSet>("TileSet/" + map.m_tile_set)!, _engine.Assets.Get<TileMapData>("TileMap/" + map.m_tile_map)!);
        // Looks at three chips in a row: the one before, chip, and the one behind. Where coast
        // meets sea between the first two, the third must be of the same kind as the second. For
        // chip (10, 10) and way (1, 0) these are (9, 10), (10, 10) and (11, 10). The outer ring is
        // left out so that both neighbours lie on the map.
        var shut = from chip in Chips(new ChipRect(1, 1, grid.Width - 2, grid.Height - 2))
                   from way in ((int X, int Y)[])[(1, 0), (-1, 0), (0, 1), (0, -1)]
                   let shore = (Ground((chip.X - way.X, chip.Y - way.Y)), Ground(chip))
                   where shore is (TileMapData.STEP_KAIGAN, TileMapData.STEP_UMI) or (TileMapData.STEP_UMI, TileMapData.STEP_KAIGAN)
                   let behind = (chip.X + way.X, chip.Y + way.Y)
                   where Ground(behind) != shore.Item2
                   select behind;
        (int, int) riverMouth = (99, 102);
        // The river mouth is the one permitted exception, and it must turn up exactly once.
        Assert.Equal([riverMouth], shut);

        // A blocked chip gives -1, so it counts neither as coast nor as sea, whatever its step is.
        int Ground((int, int) chip) => grid.IsPassable(Middle(chip)) ? grid.GetStep(Middle(chip)) : -1;
    }

    /// <summary>Stairs, chests and the party may stand anywhere on a floor of the tower, so no corner of it may be shut off.</summary>
    [Fact]
    public void Each_floor_of_the_tower_is_one_connected_area()
    {
        var floors = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "TileMap"), "tower_*.json");
        // Assert.All passes on an empty list, so a wrong folder or name pattern would otherwise go
        // unnoticed.
        Assert.NotEmpty(floors);
        Assert.All(floors.Select(Path.GetFileNameWithoutExtension), name =>
        {
            var grid = new TileGrid(_engine.Assets.Get<FieldTileSet>("TileSet/tower_moss")!, _engine.Assets.Get<TileMapData>("TileMap/" + name)!);
            var free = Chips(new ChipRect(0, 0, grid.Width, grid.Height)).Where(chip => grid.IsPassable(Middle(chip))).ToList();
            // Walk only collects passable chips, so equal counts mean equal sets. Areas parted by
            // a step too high count as shut off too.
            Assert.Equal(free.Count, Walk(grid, free[0]).Count);
        });
    }

    static bool IsCoast(TileGrid grid, (int X, int Y) chip) => grid.GetStep(Middle(chip)) == TileMapData.STEP_KAIGAN
        && Beside(chip.X, chip.Y).Any(next => grid.GetStep(Middle(next)) == TileMapData.STEP_UMI);

    /// <summary>
    /// Breadth-first search over the four neighbours, without entering the sea. The result holds
    /// the start, or is empty if the start is blocked or off the map.
    /// </summary>
    static HashSet<(int X, int Y)> Walk(TileGrid grid, (int X, int Y) start)
    {
        var (reached, next) = (new HashSet<(int X, int Y)>(), new Queue<(int X, int Y)>());
        Step(start, start);
        while (next.TryDequeue(out var chip))
            foreach (var (x, y) in Beside(chip.X, chip.Y))
                Step((x, y), chip);
        return reached;

        void Step((int X, int Y) chip, (int X, int Y) from)
        {
            if (chip.X < 0 || chip.Y < 0 || chip.X >= grid.Width || chip.Y >= grid.Height || reached.Contains(chip))
                return;
            var (place, before) = (Middle(chip), Middle(from));
            // A refused chip is not remembered: the step rule depends on where one comes from, so
            // another neighbour may still lead onto it.
            if (grid.IsPassable(place) && grid.CheckSurpassStep(place, before, umiEnable: false, umiSkip: false) && reached.Add(chip))
                next.Enqueue(chip);
        }
    }

    /// <summary>Where somebody stands, and the chips between the points of his rounds.</summary>
    static IEnumerable<(int X, int Y)> Rounds(MapDataNPC person)
    {
        // The remainder leads from the last point back to the first. Without points, only the chip
        // where the person stands is left.
        var points = person.m_move_ctrl.Rounds;
        var corners = points.Select((point, i) => (From: point, To: points[(i + 1) % points.Length]));
        // 33 samples make 32 equal parts, so a side of up to 32 chips is covered without a gap:
        // one of 8 chips is sampled every quarter chip.
        return corners.SelectMany(way => Enumerable.Range(0, 33).Select(part => Vector2.Lerp(Of(way.From), Of(way.To), part / 32f)))
            .Select(place => ((int)MathF.Round(place.X), (int)MathF.Round(place.Y))).Append((person.m_pos_x, person.m_pos_y)).Distinct();

        static Vector2 Of(ChipPoint point) => new(point.X, point.Y);
    }

    /// <summary>
    /// Lifts the converted point by 0.12, half a chip of 0.24.
    /// </summary>
    static Vector2 Middle((int X, int Y) chip) => Util_Game.ConvertGridToMapCoordinate(chip.X, chip.Y) + new Vector2(0, 0.12f);

    /// <summary>
    /// The chip itself comes first, then its four neighbours, which may lie off the map.
    /// </summary>
    static IEnumerable<(int X, int Y)> Beside(int x, int y) => [(x, y), (x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1)];

    static IEnumerable<(int X, int Y)> Chips(ChipRect area) =>
        from y in Enumerable.Range(area.Y, area.Height)
        from x in Enumerable.Range(area.X, area.Width)
        select (x, y);
}
