using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Bench.Field;

/// <summary>
/// A whole frame of the field, up to what the window draws, while the leader and sixty people walk. Both maps keep their pictures but
/// are made open ground without objects, warps or enemies, so that the same walking is done on each.
/// </summary>
[MemoryDiagnoser]
public class CrowdedMap
{
    const int People = 60, PerRow = 15, FramesPerTurn = 120, WarmUpFrames = 10 * FramesPerTurn;

    /// <summary>From the leader's row, which stays free.</summary>
    static readonly int[] Rows = [-10, -4, 4, 10];

    RunningGame _village = null!, _world = null!;

    [GlobalSetup]
    public void SetUp()
    {
        _village = Enter(RunningGame.Village + " 12,15");
        _world = Enter(RunningGame.World + " 84,40");
    }

    [Benchmark(Baseline = true)]
    public void Village_40_x_30() => Step(_village);

    [Benchmark]
    public void World_180_x_124() => Step(_world);

    /// <summary>The leader walks to and fro.</summary>
    static void Step(RunningGame game) => game.Step(game.Engine.Time.Frame / FramesPerTurn % 2 == 0 ? Keys.Right : Keys.Left);

    static RunningGame Enter(string place)
    {
        var game = new RunningGame(place);
        EventManager.Instance.DeleteAllEventer();
        EventManager.Instance.Flags[ConstantName.FLAG_ENCOUNTER_DISABLE] = true;
        MapScene.DestroyFieldObjects();
        var drawn = FieldTileMap.Instance.Grid;
        FieldTileMap.Instance.LoadMap(new TileGrid(drawn.Atlas.Set with { AutotileCollType = [] }, drawn.Map with { m_tiles_step = [] }));

        var sheet = game.Engine.Assets.Load<XmlAnim_Data>("XmlAnim_4_chara_npc_03");
        while (!sheet.Done)
            game.Step();
        var leader = CharacterManager.Instance.MainPlayer_GetCtrl()!;
        var (x, y) = Util_Game.ConvertMapCoordinateToGrid(leader.Place);
        var people = Enumerable.Range(0, People).Select(i => AddWalker(x - 7 + i % PerRow * 2, y + Rows[i / PerRow], sheet.Result!));
        SceneObject[] walkers = [leader.Object, .. people];
        CheckThatAllWalk(game, walkers, place);
        return game;
    }

    /// <summary>Each has a strip of chips to itself.</summary>
    static SceneObject AddWalker(int x, int y, XmlAnim_Data sheet)
    {
        var person = SceneObject.Make(null, "walker", o => o.Add<NPCController>()).Get<NPCController>()!;
        person.Register(new MapDataNPC
        {
            m_pos_x = x, m_pos_y = y,
            m_move_ctrl = new() { m_enable = true, m_speed = 0.4f, m_can_dis_max = 2, Areas = [new ChipRect(x, y - 2, 2, 5)] },
        }, new(sheet));
        return person.Object;
    }

    static void CheckThatAllWalk(RunningGame game, SceneObject[] walkers, string place)
    {
        var moves = new int[walkers.Length];
        for (var frame = 0; frame < WarmUpFrames; frame++)
        {
            var before = Array.ConvertAll(walkers, walker => walker.Position);
            Step(game);
            for (var i = 0; i < walkers.Length; i++)
                moves[i] += walkers[i].Position == before[i] ? 0 : 1;
        }
        Console.WriteLine($"{place}: the leader moved in {moves[0]} of {WarmUpFrames} frames, the people in {moves[1..].Average():0}");
        if (moves[0] < WarmUpFrames * 0.9 || moves.Min() == 0)
            throw new InvalidOperationException($"Not everybody walks at {place}: the two maps would be compared unfairly.");
    }
}
