namespace Fernway.Roads;

/// <summary>The first thing that a player sees: who made the game. Then the groups of assets are looked after, on top of it.</summary>
public sealed class LogoScene : BaseScene
{
    const int TURN_INIT = 0, TURN_LOGO_INIT = 1, TURN_LOGO_VIEW = 2, TURN_BACK_HIDE = 3, TURN_SCENE_CHANGE = 4;

    const float InitWaitTime = 0.5f, LogoViewTime = 1, IntervalTime = 0.25f, BackEndTime = 0.15f;
    const float LogoScale = 2;

    static readonly string[] Logos = ["Texture/logo_0", "Texture/logo_1"];
    static readonly Curve LogoAlphaMotion = new((0, 0), (0.2f, 1), (0.8f, 1), (1, 0));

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
                SharedSave.Load();
                Wait(InitWaitTime, TURN_LOGO_INIT);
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

    void Wait(float time, int next) => (m_proc_time, m_turn_state) = (Now + time, next);

    void ShowNextLogo()
    {
        var picture = Engine.Current.Assets.Get<Texture>(Logos[m_create_count++]);
        (_logo.Texture, _logo.Color, _logo.Enabled) = (picture, Color.Clear, true);
        _logo.Object.Rect.Size = (picture?.Size ?? Screen.Size / 4) * LogoScale;
        Wait(LogoViewTime, TURN_LOGO_VIEW);
    }

    void ViewLogo()
    {
        var left = Util.Remaining(m_proc_time, Now, LogoViewTime);
        _logo.Color = Color.White.WithAlpha(LogoAlphaMotion[1 - left]);
        if (left > 0)
            return;
        _logo.Enabled = false;
        if (m_create_count < Logos.Length)
            Wait(IntervalTime, TURN_LOGO_INIT);
        else
            Wait(BackEndTime, TURN_BACK_HIDE);
    }

    void HideBack()
    {
        var left = Util.Remaining(m_proc_time, Now, BackEndTime);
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
        UserSceneManager.Instance.ChangeScene(eUserSceneKind.DownLoad, onTop: true);
        LoadingManager.Instance.AddProgress();
        yield break;
    }
}
