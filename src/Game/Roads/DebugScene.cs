using Fernway.Debug;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Roads;

/// <summary>The start for those who work on the game: no logos, no questions, and the debug tool is there all the time.</summary>
public sealed class DebugScene : BaseScene
{
    bool _begun;

    public override eUserSceneKind SelfKind => eUserSceneKind.Debug;

    protected override void Step()
    {
        if (IsNowSceneChange() || _begun)
            return;
        _begun = true;
        LogoScene.SystemSaveDataLoading();
        ConsentView.UpCheckOK();
        LoadingManager.Instance.InitAction(isGaugeShow: false, isAfterHideCancel: true);
        LoadingManager.Instance.SetAction(ChangeScene, loadCount: 2);
        LoadingManager.Instance.LoadStart();
    }

    static IEnumerator<float> ChangeScene()
    {
        Engine.Current.Tree.Persistent.Add<DebugManager>();
        LoadingManager.Instance.AddProgress();
        UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.Init);
        LoadingManager.Instance.AddProgress();
        yield break;
    }
}
