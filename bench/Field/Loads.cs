using System.Diagnostics;
using Fernway.Battle;
using Fernway.Frame;
using Fernway.Roads;
using Fernway.Script;
using static Fernway.Bench.Field.RunningGame;

namespace Fernway.Bench.Field;

/// <summary>
/// What map loads cost, and whether hundreds of them leave anything behind. A load is all its frames up to the first half second in
/// view.
/// </summary>
sealed class Loads
{
    const int Rounds = 300, FirstFew = 6, Samples = 41;

    /// <summary>The window keeps a mesh that is not disposed of for so many frames after it was last drawn.</summary>
    const int MeshFramesKept = 600;

    readonly RunningGame _game = new(Village);
    readonly HashSet<Texture> _textures = [];
    readonly Dictionary<Mesh, long> _meshes = [];

    public static void Run()
    {
        var loads = new Loads();
        loads.MeasureCosts();
        loads._game.Stepped = loads.NoteWhatIsDrawn;
        loads.Repeat("map changes", round => loads.GoTo(round % 2 == 0 ? World : Village));
        loads.Repeat("battles", _ =>
        {
            loads.EnterBattle();
            loads.ComeBack();
        });
        loads.Repeat("tower floors", round => loads.GoTo(LoadDataManager.RogueMapName, nextFloor: round % 50 != 0));
    }

    void MeasureCosts()
    {
        Console.WriteLine($"first change to the world map: {Measure(() => GoTo(World)).Megabytes:0.0} MB");
        var (village, world, change) = (new List<Cost>(), new List<Cost>(), new List<Cost>());
        for (var i = 0; i < Samples; i++)
        {
            GoTo(Village);
            EnterBattle();
            village.Add(Measure(ComeBack));
            change.Add(Measure(() => GoTo(World)));
            EnterBattle();
            world.Add(Measure(ComeBack));
        }
        Console.WriteLine($"change to the world map: {Median(change)}");
        Console.WriteLine($"back from a battle: village {Median(village)}, world map {Median(world)}, "
            + $"ratio {Median(world).Milliseconds / Median(village).Milliseconds:0.00}");

        static Cost Median(List<Cost> costs) => costs.OrderBy(cost => cost.Milliseconds).ElementAt(costs.Count / 2);
    }

    void Repeat(string what, Action<int> load)
    {
        for (var round = 1; round <= Rounds; round++)
        {
            load(round);
            if (round is FirstFew or Rounds / 2 or Rounds)
                Console.WriteLine(
                    $"after {round} {what}: {_textures.Count} textures, {_meshes.Count} meshes, {GC.GetTotalMemory(true) / 1e6:0.0} MB");
        }
    }

    /// <summary>Keeps what the window's stores would keep.</summary>
    void NoteWhatIsDrawn()
    {
        var frame = _game.Engine.Time.Frame;
        foreach (var batch in _game.Engine.Picture.Passes.SelectMany(pass => pass.Batches))
        {
            _textures.Add(batch.Texture);
            if (batch.Mesh != null)
                _meshes[batch.Mesh] = frame;
        }
        _textures.RemoveWhere(texture => texture.Disposed);
        foreach (var (mesh, seen) in _meshes)
            if (mesh.Disposed || seen < frame - MeshFramesKept)
                _meshes.Remove(mesh);
    }

    void GoTo(string map, bool nextFloor = false)
    {
        // What a map's own scripts begin is no part of its load.
        EventManager.Instance.DeleteAllEventer();
        RunningGame.Field.Load_RequestMapChange(map, -1, rogueLikeNext: nextFloor);
        _game.StepUntil<MapScene>();
    }

    void EnterBattle()
    {
        EventManager.Instance.DeleteAllEventer();
        UserCacheManager.Instance.SetEncounterTable(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(30, 1), false, false, false, -1);
        RunningGame.Field.Btl_StartProc(effSkip: false, effOnly: false);
        _game.StepUntil<BattleScene>();
    }

    void ComeBack()
    {
        FieldRoad.ComeBack(null);
        _game.StepUntil<MapScene>();
    }

    static Cost Measure(Action load)
    {
        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetTotalAllocatedBytes(precise: true));
        load();
        return new Cost(Stopwatch.GetElapsedTime(start).TotalMilliseconds, (GC.GetTotalAllocatedBytes(precise: true) - allocated) / 1e6);
    }

    readonly record struct Cost(double Milliseconds, double Megabytes)
    {
        public override string ToString() => $"{Milliseconds:0.0} ms and {Megabytes:0.0} MB";
    }
}
