using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Roads;

/// <summary>The first thing that a player sees: who made the game. Then the groups of assets are looked after, on top of it.</summary>
public sealed class LogoScene : BaseScene
{
    const int TURN_INIT = 0, TURN_LOGO_INIT = 1, TURN_LOGO_VIEW = 2, TURN_BACK_HIDE = 3, TURN_SCENE_CHANGE = 4;

    const float LogoScale = 2;

    static readonly LogoSceneObject SelfData = new();

    RawImage _back = null!, _logo = null!;
    int m_create_count;
    double m_proc_time;

    public override eUserSceneKind SelfKind => eUserSceneKind.Logo;

    static double Now => Engine.Current.Time.Real;

    protected override void Created()
    {
        base.Created();
        Kit.Screen(Object, "Logos", 0, screen =>
        {
            _back = screen.Box("back").Fill().Object.Add(new RawImage { Color = Color.Black });
            _logo = screen.Box("logo").Object.Add(new RawImage { Enabled = false });
        });
    }

    protected override void Step()
    {
        switch (m_turn_state)
        {
            case TURN_INIT:
                SystemSaveDataLoading();
                Wait(SelfData.InitWaitTime, TURN_LOGO_INIT);
                break;
            case TURN_LOGO_INIT when Now > m_proc_time:
                ShowNextLogo();
                break;
            case TURN_LOGO_VIEW:
                ViewLogo();
                break;
            case TURN_BACK_HIDE:
                HideBack();
                break;
        }
    }

    /// <summary>
    /// Reads what all games of a player share: settings, summaries of the slots, the language. The first scene of a start must call
    /// this, or the next automatic save would write empty settings over the player's own.
    /// </summary>
    public static void SystemSaveDataLoading()
    {
        var save = SaveDataManager.Instance;
        save.Share_AllInitialize();
        var read = save.SaveLoadProc(isSave: false, SaveDataManager.FILE_SHARE);
        // A mouse does what a finger would: it points to where the party shall go.
        if (save.Share_FirstPlayCheck())
            save.Sys_SetMoveType(SaveDataManager.SYS_MOVE_TYPE_TOUCH);
        save.Share_AllUpdate();
        LocaleManager.Instance.Initialize();
        if (!read)
            SaveDataManager.TellUnread(SaveDataManager.FILE_SHARE);
    }

    /// <summary>What is left of a timed state: 1 at its start, 0 at its end.</summary>
    float GetProcTimeRate(float time) => Util.Remaining(m_proc_time, Now, time);

    void Wait(float time, int next) => (m_proc_time, m_turn_state) = (Now + time, next);

    void ShowNextLogo()
    {
        var picture = Engine.Current.Assets.Get<Texture>(SelfData.Logos[m_create_count++]);
        (_logo.Texture, _logo.Color, _logo.Enabled) = (picture, Color.Clear, true);
        _logo.Object.Rect.Size = (picture?.Size ?? Screen.Size / 4) * LogoScale;
        Wait(SelfData.LogoViewTime, TURN_LOGO_VIEW);
    }

    void ViewLogo()
    {
        var left = GetProcTimeRate(SelfData.LogoViewTime);
        _logo.Color = Color.White.WithAlpha(SelfData.LogoAlphaMotion[1 - left]);
        if (left > 0)
            return;
        _logo.Enabled = false;
        if (m_create_count < SelfData.Logos.Length)
            Wait(SelfData.IntervalTime, TURN_LOGO_INIT);
        else
            Wait(SelfData.BackEndTime, TURN_BACK_HIDE);
    }

    void HideBack()
    {
        var left = GetProcTimeRate(SelfData.BackEndTime);
        _back.Color = Color.Black.WithAlpha(left);
        if (left > 0)
            return;
        m_turn_state = TURN_SCENE_CHANGE;
        LoadingManager.Instance.InitAction(isGaugeShow: false, isAfterHideCancel: false);
        LoadingManager.Instance.SetAction(ChangeScene, loadCount: 1);
        LoadingManager.Instance.LoadStart();
    }

    static IEnumerator<float> ChangeScene()
    {
        UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.DownLoad, onTop: true);
        LoadingManager.Instance.AddProgress();
        yield break;
    }
}
