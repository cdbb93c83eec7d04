/*
 * Handles the party's defeat, from choosing its outcome to carrying out the player's choice.
 * Lose_ProcStart runs once per defeat; only its last branch shows the screen and asks for
 * TURN_GAMEOVER, after which Lose_MainProc has to run each frame. That method steps through
 * m_lose_proc_type: darken, fade in the buttons, wait for a choice, wait for the answer to a
 * question, and fade again for a revival. The question's callbacks move the step on from outside
 * the switch, and both they and the switch share m_lose_btn_select and the timer that Begin
 * restarts.
 */
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>The party is down. Most defeats leave three ways: back to the title, the same battle again, or a revival.</summary>
public sealed class DefeatScreen(BattleScene scene)
{
    /// <summary>
    /// These match the button's index in _choices and the number handed to Button(i). The third
    /// choice, 2, is the revival; it has no constant and is reached through the final else in
    /// Lose_Btn_Func_Confirm.
    /// </summary>
    const int LOSE_BTN_TYPE_TITLE_BACK = 0, LOSE_BTN_TYPE_RETRY = 1;
    const float LOSE_TIME_BACK_HIDE_FADE = 1, LOSE_TIME_BTN_FADE = 0.25f, LOSE_TIME_REVIVAL_FADE = 0.1f, LOSE_TIME_SKIP = 2,
        LOSE_TIME_PINCH = 0.87f;

    /// <summary>How dark the battle gets behind the choices.</summary>
    const float Darkness = 0.78f;

    enum Proc { LOSE_PROC_BACK_HIDE, LOSE_PROC_BTN_FADE, LOSE_PROC_BTN_SELECT, LOSE_PROC_CHECK_SELECT, LOSE_PROC_REVIVAL_FADE }

    readonly ButtonDownAnimation[] _choices = new ButtonDownAnimation[3];
    readonly TimedStep _step = new();
    /// <summary>
    /// Null until the first defeat that offers choices. Build then fills the other screen fields
    /// too, so they may be used only after it.
    /// </summary>
    UiRect? _screen;
    Image m_lose_filter = null!;
    CanvasGroup m_lose_group_btn = null!;
    BtnConnector m_lose_hk = null!;
    Proc m_lose_proc_type;
    int m_lose_btn_select;

    /// <summary>Decides what a defeat leads to: the enemy leaves, the battle fades out, or the three choices come.</summary>
    public void Lose_ProcStart()
    {
        var battle = scene.Rules;
        if (battle.Encounter.KeeperSpecial)
            scene.TurnChange_EnemyEsc();
        else if (battle.Scripts.CheckFlag(ConstantName.FLAG_GAMEOVER_SKIP) || battle.Save.Rogue_CheckEnable())
        {
            scene.MoveView(LOSE_TIME_SKIP, zoom: LOSE_TIME_PINCH);
            scene.FadeToBlack(LOSE_TIME_SKIP);
            AudioManager.Instance.BGM_FadeOut(0.5f, -1);
            if (battle.Save.Rogue_CheckEnable())
                scene.GotoRogue(success: false);
            else
                scene.RequestTurnChange(BattleState.TURN_BATTLE_END);
        }
        else
        {
            _screen ??= Build();
            _screen.Object.Active = true;
            // The screen is kept after a revival, so a second defeat must clear the filter and
            // lock the buttons again before it fades in.
            m_lose_filter.Color = Color.Clear;
            (m_lose_group_btn.Alpha, m_lose_group_btn.Interactable) = (0, false);
            Begin(Proc.LOSE_PROC_BACK_HIDE, LOSE_TIME_BACK_HIDE_FADE);
            scene.RequestTurnChange(BattleState.TURN_GAMEOVER);
        }
    }

    /// <summary>One frame of the choices.</summary>
    public void Lose_MainProc()
    {
        switch (m_lose_proc_type)
        {
            case Proc.LOSE_PROC_BACK_HIDE:
                // The filter darkens in step with progress: halfway through, its alpha is 0.78 *
                // 0.5 = 0.39.
                m_lose_filter.Color = Color.Black.WithAlpha(Darkness * _step.Progress);
                if (_step.Ended)
                    Begin(Proc.LOSE_PROC_BTN_FADE, LOSE_TIME_BTN_FADE);
                break;
            case Proc.LOSE_PROC_BTN_FADE:
                m_lose_group_btn.Alpha = _step.Progress;
                if (m_lose_group_btn.Alpha < 1)
                    break;
                // Input opens only at full alpha, so no button can be chosen while it is still
                // fading in.
                m_lose_group_btn.Interactable = true;
                UIManager.Instance.SetEventSystemEnable(true);
                m_lose_hk.Initialize();
                Begin(Proc.LOSE_PROC_BTN_SELECT);
                break;
            case Proc.LOSE_PROC_BTN_SELECT:
                Lose_Proc_BtnSelect();
                break;
            case Proc.LOSE_PROC_CHECK_SELECT:
                // No transition here: Lose_Btn_Func_Confirm or Lose_Btn_Func_Cancel leaves this
                // step when the player answers.
                UIManager.Instance.SysMes_InputProcess();
                break;
            case Proc.LOSE_PROC_REVIVAL_FADE:
                m_lose_filter.Color = Color.Black.WithAlpha(Darkness * _step.GetProcTime());
                if (_step.Ended)
                    Lose_Proc_Revival();
                break;
        }
    }

    void Lose_Proc_BtnSelect()
    {
        scene.RefuseBackKey();
        m_lose_hk.KeyProc();
        // A negative result means that nothing was chosen this frame. Otherwise it is the choice's
        // index, kept in the field because the confirm callback needs it later.
        m_lose_btn_select = UIManager.Instance.GetButtonEvent(eButtonActionType.Select, false);
        if (m_lose_btn_select < 0)
            return;
        Begin(Proc.LOSE_PROC_CHECK_SELECT);
        // Question and confirm texts lie two ids apart per choice, so retry (1) reads both at +2
        // and revival (2) at +4.
        UIManager.Instance.SysMes_Register(new SysMes(GetLocaleText(BATTLE_LOSE_TITLE_BACK_QUESTION_ID + 2 * m_lose_btn_select))
        {
            Scene = SysMes.eSceneType.Menu,
            YesText = GetLocaleText(BATTLE_LOSE_TITLE_BACK_CONFIRM_ID + 2 * m_lose_btn_select),
            Yes = Lose_Btn_Func_Confirm,
            NoText = GetLocaleText(BATTLE_LOSE_CANCEL_BUTTON_ID),
            No = Lose_Btn_Func_Cancel,
            StartsOnNo = true,
            FadeCancel = true,
            WaitCancel = true,
            UseBackFilter = true,
            UseBackBtn = true,
        });
    }

    /// <summary>
    /// Also called on the way to the title, so that the choices work again if the player stays.
    /// </summary>
    void Lose_Btn_Func_Cancel()
    {
        Begin(Proc.LOSE_PROC_BTN_SELECT);
        scene.m_backkey_repeat_cancel = true;
    }

    void Lose_Btn_Func_Confirm()
    {
        if (m_lose_btn_select == LOSE_BTN_TYPE_TITLE_BACK)
        {
            // Who would rather not leave after all chooses again.
            Lose_Btn_Func_Cancel();
            WayOut.Take(scene.TurnGotoTitle);
        }
        else if (m_lose_btn_select == LOSE_BTN_TYPE_RETRY)
        {
            // Set before the battle is requested again, so that it is already in place when
            // TurnGotoBattle runs.
            UserCacheManager.Instance.m_enc_enemy_id_use = true;
            scene.TurnGotoBattle();
        }
        else
            Begin(Proc.LOSE_PROC_REVIVAL_FADE, LOSE_TIME_REVIVAL_FADE);
    }

    /// <summary>The fallen rise with full HP and every member loses its buffs; the enemies stay as they are.</summary>
    void Lose_Proc_Revival()
    {
        if (scene.Rules.Auto.m_auto_mode != AutoMode.AUTO_OFF)
            scene.Options.CMD_PushAuto(audioSkip: true);
        foreach (var member in scene.Rules.m_player_datas)
        {
            member.Buff_AllRelease(autoRevivalSkip: false);
            member.CalcRevival(100);
        }
        foreach (var member in scene.m_player_uis)
        {
            scene.Queue.Do(() => member.Portrait.SetDark(false));
            // True for all but the last member: with three members the calls pass true, true,
            // false.
            scene.Show.ShowHp(member.Fighter, next: member != scene.m_player_uis[^1]);
        }
        _screen!.Object.Active = false;
        scene.RequestTurnChange(BattleState.TURN_COMMAND_INIT_PREV);
    }

    /// <summary>
    /// Steps that wait for the player pass no time; the timed ones end through _step.
    /// </summary>
    void Begin(Proc proc, float seconds = 0)
    {
        m_lose_proc_type = proc;
        _step.SetProcTime(seconds);
    }

    UiRect Build() => Kit.Screen(scene.Object, "Defeat", BattleLayout.EndingOrder, screen =>
    {
        m_lose_filter = screen.Box("filter").Fill().Cover().Object.Add(new Image { Color = Color.Clear });
        var group = screen.Box("choices").Fill();
        m_lose_group_btn = group.Object.Add<CanvasGroup>();
        group.Box("title").Sized(900, 120).At(0, 300).Text(BATTLE_LOSE_TEXT_ID, 84, Kit.Paper);
        for (var i = 0; i < _choices.Length; i++)
        {
            // The buttons stand 150 apart, at heights 120, -30 and -180. The caption ids follow
            // the same index, so reordering the choices means changing texts and constants
            // together.
            _choices[i] = group.Box("choice").Sized(560, 116).At(0, 120 - i * 150).Button(i);
            _choices[i].Caption(BATTLE_LOSE_TITLE_BACK_BUTTON_ID + i, 44);
        }
        m_lose_hk = screen.Cursor();
        m_lose_hk.Links.AddColumn(_choices);
        // A player who is still hammering the confirm key must not land on the way to the title.
        m_lose_hk.m_btn_init_id = LOSE_BTN_TYPE_RETRY;
    });
}
