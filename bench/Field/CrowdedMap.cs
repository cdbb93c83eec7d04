using Fernway.Debug;
using Fernway.Frame;
using Fernway.Roads;

namespace Fernway.Bench.Field;

/// <summary>A whole frame of the field, up to what the window draws, while the leader and sixty people around him walk.</summary>
[MemoryDiagnoser]
public class CrowdedMap
{
    const int People = 60, PerRow = 10, FramesPerTurn = 120;

    Engine _village = null!, _world = null!;
    int _frame;

    [GlobalSetup]
    public void SetUp()
    {
        _village = Enter("T01_Taperton 16,16");
        _world = Enter("F00_Fernway 157,106");
    }

    [Benchmark(Baseline = true)]
    public void Village_40_x_30() => Step(_village);

    [Benchmark]
    public void World_180_x_124() => Step(_world);

    /// <summary>The leader walks to and fro.</summary>
    void Step(Engine engine) =>
        engine.Step(1 / 60.0, new InputFrame { Keys = _frame++ / FramesPerTurn % 2 == 0 ? Keys.Right : Keys.Left });

    static Engine Enter(string place)
    {
        var engine = new Engine(seed: 1);
        GameStart.Begin(engine, debug: "map " + place);
        while (UserSceneManager.InstanceOrNull?.GetScene<MapScene>() == null || LoadingManager.Instance.IsNowLoadingProc())
            engine.Step(1 / 60.0);

        // The tool of the development start is no part of the game.
        DebugManager.Instance.Get<DebugGui>()!.Destroy();
        DebugManager.Instance.Destroy();

        var sheet = engine.Assets.Load<XmlAnim_Data>("XmlAnim_4_chara_npc_03");
        engine.Step(1 / 60.0);
        var (x, y) = Util_Game.ConvertMapCoordinateToGrid(CharacterManager.Instance.Leader!.Place);
        for (var i = 0; i < People; i++)
        {
            var person = SceneObject.Make(null, "walker", o => o.Add<NPCController>()).Get<NPCController>()!;
            person.Register(new MapDataNPC
            {
                m_pos_x = x - PerRow / 2 + i % PerRow, m_pos_y = y - People / PerRow / 2 + i / PerRow,
                m_move_ctrl = new MapData_NPC_Move { m_speed = 0.4f, m_can_dis_max = 3, m_can_move_rects = [new ChipRect(x - PerRow, y - PerRow, 2 * PerRow, 2 * PerRow)] },
            }, sheet.Result!);
        }
        return engine;
    }
}
