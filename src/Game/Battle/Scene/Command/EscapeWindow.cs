using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>The way out of a battle. The stronger the party is beside its enemies, the likelier it gets away; where it cannot, it can give up.</summary>
public sealed class EscapeWindow(BattleScene scene)
{
    bool m_esc_proc;

    /// <summary>It has failed, and can be tried again in the next round.</summary>
    public bool m_esc_next_turn { get; set; }

    static SysMesController Window => UIManager.Instance.m_sysmes_ctrl;

    public void Open()
    {
        m_esc_proc = true;
        var (data, row) = (scene.Rules.Data, scene.Rules.Encounter.Row);
        if (data.Enc_Tbl_CheckEscDisable(row))
            Ask(BATTLE_GIVEUP_TEXT_ID, BATTLE_GIVEUP_YES_BTN_ID, GiveUp);
        else if (data.Enc_Tbl_CheckEscSuccess(row))
            Ask(BATTLE_QUEST_ENEMY_ESC_TEXT_ID, BATTLE_ESCAPE_OK_BUTTON_ID, () => Try(sure: true));
        else if (m_esc_next_turn)
            Tell(BATTLE_ESCAPE_NEXT_TURN_ID, Close);
        else
            Ask(BATTLE_ESCAPE_TEXT_ID, BATTLE_ESCAPE_OK_BUTTON_ID, () => Try(sure: false));
    }

    /// <summary>True while the window is open.</summary>
    public bool Esc_InputProc()
    {
        if (m_esc_proc)
            Window.InputProcess();
        return m_esc_proc;
    }

    /// <summary>As strong as the others, the party gets away half of the time.</summary>
    bool Esc_CalcProc()
    {
        float party = scene.Rules.m_player_datas.Sum(static x => x.GetBtlPower());
        float enemies = scene.Rules.m_enemy_datas.Sum(static x => x.GetBtlPower());
        return party / enemies * 50 > scene.Rules.Percent();
    }

    void Ask(int question, int yes, Action answer) => Window.Register(new SysMes(GetLocaleText(question))
    {
        Scene = SysMes.eSceneType.Battle,
        YesText = GetLocaleText(yes),
        Yes = answer,
        NoText = GetLocaleText(BATTLE_ESCAPE_CANCEL_BUTTON_ID),
        No = Close,
        WaitCancel = true,
        UseBackFilter = true,
    });

    void Tell(int text, Action after) => Window.Register(new SysMes(GetLocaleText(text))
    {
        Scene = SysMes.eSceneType.Battle,
        YesText = GetLocaleText(BATTLE_ESCAPE_RESULT_BUTTON_ID),
        Yes = after,
        No = after,
        WaitCancel = true,
        UseBackFilter = true,
    });

    void Try(bool sure)
    {
        // Luck is asked all the same.
        if (Esc_CalcProc() || sure)
            Tell(BATTLE_ESCAPE_SUCCESS_ID, Escape);
        else
        {
            m_esc_next_turn = true;
            Tell(BATTLE_ESCAPE_FAILED_ID, Close);
        }
    }

    void Close() => m_esc_proc = false;

    void Escape()
    {
        Close();
        var save = scene.Rules.Save;
        if (save.Rogue_CheckEnable() && scene.Rules.Encounter.RogueBoss)
            save.Rogue_AddEscapeCount();
        scene.FadeToBlack(0.5f * scene.Speed.GetBtlSpeed());
        scene.RequestTurnChange(BattleState.TURN_BATTLE_END);
    }

    void GiveUp()
    {
        Close();
        scene.Commands.Window.Close();
        scene.Commands.EndCommands();
        scene.RequestTurnChange(BattleState.TURN_LOSE);
    }
}
