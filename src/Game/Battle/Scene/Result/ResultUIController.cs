/*
 * Drives the result screen as a state machine: MainProc acts on m_proc_type once a frame, and the
 * shared _step tells how much of the current state's time is left. The first frame works out the
 * rewards and builds the window, then the screen fades in and counts up. A further click gathers
 * the announcements, and each passes through the three dialog states until the queue is empty.
 * RequestFinish then writes the experience to the save and either fades out towards the tower or
 * asks the scene to end the battle.
 */
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Frame.AssetNames;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>
/// The result screen. Gold and drops are granted as it opens, experience when the player goes on. A tap completes the count-up, the next
/// one brings the announcements and then the way back to the field.
/// </summary>
public sealed class ResultUIController(BattleScene scene)
{
    const float FADE_TIME = 0.13f, DATA_ADD_TIME = 1.5f, DIALOG_FADE_IN_TIME = 0.13f, DIALOG_FADE_OUT_TIME = 0.08f, DIALOG_WAIT_TIME = 0.2f,
        FADE_OUT_TIME = 0.5f, ROGUE_NEXT_TIME = 1;
    const float ScrollPercent = 2;
    const int TowerTop = 50;

    enum Proc
    {
        PROC_TYPE_INIT, PROC_TYPE_FADE_IN, PROC_TYPE_DATA_ADD, PROC_TYPE_DIALOG_FADE_IN, PROC_TYPE_DIALOG, PROC_TYPE_DIALOG_FADE_OUT,
        PROC_TYPE_FADE_OUT,
    }

    readonly TimedStep _step = new();
    Queue<Announcement> _announcements = [];
    Rewards _rewards = null!;
    CanvasGroup m_group = null!;
    Proc m_proc_type;
    /// <summary>
    /// True while the sums still count up. It separates the click that completes the count from the
    /// later one that moves on.
    /// </summary>
    bool m_data_addition_enable;

    public ResultWindow Window { get; private set; } = null!;

    /// <summary>
    /// Only requests the turn; the screen itself is built by the first MainProc, while m_proc_type
    /// still has its initial value PROC_TYPE_INIT.
    /// </summary>
    public void ProcStart() => scene.RequestTurnChange(BattleState.TURN_RESULT);

    /// <summary>One frame.</summary>
    public void MainProc()
    {
        switch (m_proc_type)
        {
            case Proc.PROC_TYPE_INIT:
                Proc_Initialize();
                break;
            case Proc.PROC_TYPE_FADE_IN:
                // GetProcTime gives the share of time left, falling from 1 to 0, so it is
                // subtracted from 1 to make the screen appear.
                m_group.Alpha = 1 - _step.GetProcTime(Clicked());
                m_data_addition_enable = true;
                if (_step.Ended)
                    Begin(Proc.PROC_TYPE_DATA_ADD, DATA_ADD_TIME);
                break;
            case Proc.PROC_TYPE_DATA_ADD:
                Proc_DataAddition();
                break;
            // While the step has not ended, the guard fails and no case matches, so such a frame
            // does nothing but the level-up staging below.
            case Proc.PROC_TYPE_DIALOG_FADE_IN when _step.Ended:
                AudioManager.Instance.SE_Play(ConstantName.SE_SKILL_LEARN);
                m_proc_type = Proc.PROC_TYPE_DIALOG;
                break;
            case Proc.PROC_TYPE_DIALOG when UIManager.Instance.SysMes_InputProcess():
                Begin(Proc.PROC_TYPE_DIALOG_FADE_OUT, DIALOG_FADE_OUT_TIME);
                break;
            case Proc.PROC_TYPE_DIALOG_FADE_OUT when _step.Ended:
                AnnounceOrFinish();
                break;
            case Proc.PROC_TYPE_FADE_OUT when _step.Ended:
                m_group.Object.Active = false;
                scene.GotoRogue(success: true);
                break;
        }
        // Runs in every state, so a sign that began to rise near the end of the count-up finishes
        // behind a dialog. Window is set by then, because the first frame passes through
        // Proc_Initialize before it gets here.
        Window.LevelUpStaging();
    }

    static bool Clicked() => TouchManager.Instance.CheckTouch(eTouch.Click, false) || GamePadController.PUSH_CIRCLE_ONE();

    void Begin(Proc proc, float seconds)
    {
        m_proc_type = proc;
        _step.SetProcTime(seconds);
    }

    void Proc_Initialize()
    {
        var battle = scene.Rules;
        AudioManager.Instance.BGM_Stop();
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(ConstantName.JINGLE_RESULT), -1, -1, true);
        battle.Scripts.Btl_UseWinEf();
        // The rewards are calculated once and kept: the spoils granted here, the sums in the
        // window and the experience granted at the end all come from this one object.
        _rewards = Rewards.Calculate(battle.Data, RewardTerms.Of(battle), battle.Random);
        _rewards.GrantSpoils(battle);
        // The callback sets Window while the screen is being made, which the call to
        // UpdateUIAtRate below relies on.
        m_group = Kit.Screen(scene.Object, "Result", BattleLayout.EndingOrder, screen => Window = new(screen, battle, _rewards))
            .Object.Get<CanvasGroup>()!;
        m_group.Alpha = 0;
        Window.UpdateUIAtRate(0);
        UIManager.Instance.SetEventSystemEnable(true);
        Begin(Proc.PROC_TYPE_FADE_IN, FADE_TIME);
    }

    void Proc_DataAddition()
    {
        // The single | evaluates both sides, so the back key is taken from the scene even in a
        // frame that also has a click.
        var click = scene.TakeBackKey() | Clicked();
        Window.m_scroll.HardkeyScrollByRate(ScrollPercent);
        if (m_data_addition_enable)
        {
            // The window is updated before Ended is read, so the frame that ends the count still
            // draws its last share.
            Window.UpdateUIAtRate(1 - _step.GetProcTime(click));
            m_data_addition_enable = !_step.Ended;
        }
        else if (click)
        {
            // The count is complete here, so m_level_prev holds the final level. Party and reserve
            // are merged and sorted by id, not by place on the screen. A character that went from
            // level 4 to 6 is asked about once, with 4 and 6, and may add several announcements or
            // none.
            _announcements = new(Window.m_main.Concat<ResultChara>(Window.m_sub)
                .Where(static panel => panel.m_level_prev > panel.StoredLevel).OrderBy(static panel => panel.m_id)
                .SelectMany(panel => Announcement.Of(scene.Rules.Data, panel.m_id, panel.StoredLevel, panel.m_level_prev)));
            AnnounceOrFinish();
        }
    }

    /// <summary>
    /// Called by the click after the count-up and again after each dialog has faded out; this forms
    /// the loop over the queue. With no news at all it finishes at once.
    /// </summary>
    void AnnounceOrFinish()
    {
        if (!_announcements.TryDequeue(out var news))
        {
            RequestFinish();
            return;
        }
        Begin(Proc.PROC_TYPE_DIALOG_FADE_IN, DIALOG_FADE_IN_TIME);
        // The message gets the same fade times as the steps of this state machine, so that both
        // move on together.
        UIManager.Instance.SysMes_Register(new SysMes(news.Text)
        {
            Scene = SysMes.eSceneType.Battle,
            Subject = news.Subject,
            Times = (DIALOG_FADE_IN_TIME, DIALOG_WAIT_TIME, DIALOG_FADE_OUT_TIME),
            YesText = GetLocaleText(RESULT_CHECK_BUTTON_ID),
            UseBackFilter = true,
            FilterTouchCancel = true,
        });
    }

    void RequestFinish()
    {
        var save = scene.Rules.Save;
        // Must come after the window is built: the panels take their starting level and experience
        // from the save, and would otherwise add the gain to values that already contain it.
        _rewards.GrantExp(save, scene.Rules.Data);
        m_group.Interactable = false;
        if (scene.Rules.Encounter.RogueBoss && save.Rogue_CheckEnable() && save.Rogue_GetLevel() == TowerTop)
        {
            // The step lasts 1 second and the fade 0.5, so the screen has been black for half a
            // second when GotoRogue is called.
            Begin(Proc.PROC_TYPE_FADE_OUT, ROGUE_NEXT_TIME);
            FadeManager.Instance.FadeOut(FADE_OUT_TIME, null, Color.Black);
        }
        else
            scene.RequestChangeProcBattleEnd();
    }
}
