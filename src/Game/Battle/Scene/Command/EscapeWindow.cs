using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>
/// The way out of a battle. The stronger the party is beside its enemies, the likelier it gets away; where there is no escape, it can
/// surrender.
/// </summary>
public sealed class EscapeWindow(BattleScene scene)
{
    bool m_esc_proc;

    /// <summary>An escape has failed; it can be tried again in the next round.</summary>
    public bool m_esc_next_turn { get; set; }

    public void Open()
    {
        m_esc_proc = true;
        var (data, row) = (scene.Rules.Data, scene.Rules.Encounter.Row);
        if (data.Enc_Tbl_CheckEscSuccess(row))
            Show(Question(BATTLE_QUEST_ENEMY_ESC_TEXT_ID, () => Esc_CalcProc(sure: true)));
        else if (data.Enc_Tbl_CheckEscDisable(row))
            Show(Question(BATTLE_GIVEUP_TEXT_ID, GiveUp) with
            {
                YesText = GetLocaleText(BATTLE_GIVEUP_YES_BTN_ID), NoText = GetLocaleText(BATTLE_GIVEUP_NO_BTN_ID), StartsOnNo = true,
            });
        else if (m_esc_next_turn)
            Show(Notice(BATTLE_ESCAPE_NEXT_TURN_ID, Close));
        else
            Show(Question(BATTLE_ESCAPE_TEXT_ID, () => Esc_CalcProc(sure: false)));
    }

    /// <summary>One frame; false while the window is closed.</summary>
    public bool Esc_InputProc()
    {
        if (!m_esc_proc)
            return false;
        UIManager.Instance.SysMes_InputProcess();
        return true;
    }

    static void Show(SysMes message) => UIManager.Instance.SysMes_Register(message);

    static SysMes Notice(int text, Action after) => new(GetLocaleText(text))
    {
        Scene = SysMes.eSceneType.Battle,
        YesText = GetLocaleText(BATTLE_ESCAPE_RESULT_BUTTON_ID),
        Yes = after,
        No = after,
        WaitCancel = true,
        UseBackFilter = true,
        UseBackBtn = true,
    };

    SysMes Question(int text, Action yes) => Notice(text, Close) with
    {
        YesText = GetLocaleText(BATTLE_ESCAPE_OK_BUTTON_ID), Yes = yes, NoText = GetLocaleText(BATTLE_ESCAPE_CANCEL_BUTTON_ID),
    };

    /// <summary>As strong as its enemies, the party gets away half of the time. A sure escape makes the draw all the same.</summary>
    void Esc_CalcProc(bool sure)
    {
        float party = scene.Rules.m_player_datas.Sum(static x => x.GetBtlPower());
        float enemies = scene.Rules.m_enemy_datas.Sum(static x => x.GetBtlPower());
        m_esc_next_turn = !(party / enemies * 50 > scene.Rules.Percent() || sure);
        Show(m_esc_next_turn ? Notice(BATTLE_ESCAPE_FAILED_ID, Close) : Notice(BATTLE_ESCAPE_SUCCESS_ID, Escape));
    }

    void Close() => m_esc_proc = false;

    void Escape()
    {
        Close();
        var save = scene.Rules.Save;
        if (save.Rogue_CheckEnable() && scene.Rules.Encounter.RogueBoss)
            save.Rogue_AddEscapeCount();
        scene.RequestChangeProcBattleEnd();
    }

    void GiveUp()
    {
        Close();
        scene.Commands.Targets.TargetSelect_UISetting(end: true, active: false);
        scene.Commands.HideCommands();
        scene.Commands.Target_TurnStartPrevSetting();
        scene.RequestTurnChange(BattleState.TURN_LOSE);
    }
}
