using Fernway.Battle;
using Fernway.Debug;
using Fernway.Frame;
using Fernway.Roads;
using Fernway.Script;

namespace Fernway.Bench.Field;

/// <summary>The whole game without a window, begun on a map.</summary>
sealed class RunningGame
{
    public const string Village = "T01_Taperton", World = "F00_Fernway";

    public RunningGame(string place)
    {
        GameStart.Begin(Engine, debug: "map " + place);
        StepUntil<MapScene>();
        // The tool of the development start is no part of the game.
        DebugManager.Instance.Get<DebugGui>()!.Destroy();
        DebugManager.Instance.Destroy();
    }

    public Engine Engine { get; } = new(seed: 1);

    public static MapScene Field => UserSceneManager.Instance.GetScene<MapScene>()!;

    /// <summary>Called after each frame.</summary>
    public Action? Stepped { get; set; }

    public void Step(Keys held = default)
    {
        Engine.Step(1 / 60.0, new InputFrame { Keys = held });
        Stepped?.Invoke();
    }

    /// <summary>Until a scene of this kind stands, its loading screen is gone, and it has had half a second to fade in.</summary>
    public void StepUntil<T>() where T : BaseScene
    {
        while (UserSceneManager.InstanceOrNull?.GetScene<T>() == null || LoadingManager.Instance.IsNowLoadingProc())
            Step();
        for (var frame = 0; frame < 30; frame++)
            Step();
    }

    public void GoTo(string map, bool nextFloor = false)
    {
        // What a map's own scripts begin is no part of its load.
        EventManager.Instance.DeleteAllEventer();
        Field.Load_RequestMapChange(map, -1, rogueLikeNext: nextFloor);
        StepUntil<MapScene>();
    }

    public void EnterBattle()
    {
        EventManager.Instance.DeleteAllEventer();
        UserCacheManager.Instance.SetEncounterTable(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(30, 1), false, false, false, -1);
        Field.Btl_StartProc(effSkip: false, effOnly: false);
        StepUntil<BattleScene>();
    }

    public void ComeBack()
    {
        FieldRoad.ComeBack(null);
        StepUntil<MapScene>();
    }
}
