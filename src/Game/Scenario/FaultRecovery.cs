using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Scenario;

/// <summary>
/// A script that ends on a fault never reaches the commands that would give back what it took. This gives the player the people,
/// the picture, the camera and the controls, so that a mistake in the content costs a scene and not the game.
/// </summary>
static class FaultRecovery
{
    public static void GiveBack(StagedScene scene)
    {
        if (UserSceneManager.Instance.GetScene<MapScene>() == null || CharacterManager.Instance.MainPlayer_GetCtrl() is not { } leader)
            return;
        // Outside a scene its end would show the people whom the story keeps hidden.
        var inScene = EventManager.Instance.m_chara_event_now_proc;
        scene.Reset();
        if (inScene)
            scene.EndNow();
        // A hidden leader cannot take a step.
        CharacterManager.Instance.Player_AllSetActive(true);
        scene.AllowInput();
        FadeManager.Instance.FadeIn(0);
        if (Camera.Main?.Get<MoveCamera>() is { } camera)
        {
            camera.m_tracking_enable = true;
            camera.SetTrackingTarget(leader.Object);
        }
    }
}
