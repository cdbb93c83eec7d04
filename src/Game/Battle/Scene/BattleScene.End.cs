using Fernway.Frame;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>Where the player goes when a battle is over.</summary>
public enum BattleExit { Field, Title, Retry }

// How a battle ends and is left.
public sealed partial class BattleScene
{
    const float ENEMY_ESC_FAD_OUT_TIME = 1, ENEMY_ESC_MES_SHOW_TIME = 0.3f, ENEMY_ESC_MES_AFTER_WAIT = 4;

    /// <summary>Multiplied by the speed factor.</summary>
    const float EnemyLeaveTime = 0.5f, ClosingFadeTime = 0.5f;

    /// <summary>This battle has ended the climb of the tower.</summary>
    public bool m_rogue_like_dead { get; private set; }

    /// <summary>The battle is over and everything is shown. The road that listens changes the scene.</summary>
    public event Action<BattleScene, BattleExit>? Left;

    RogueUIController m_rogue_ctrl => Object.GetOrAdd<RogueUIController>();

    /// <summary>A special enemy has had enough and goes; the one that keeps its wounds takes them along.</summary>
    public void TurnChange_EnemyEsc()
    {
        var speed = Speed.GetBtlSpeed();
        var first = Array.Find(Rules.m_enemy_datas, static enemy => enemy.m_now_alive);
        FadeStandingEnemies();
        if (first != null)
            new HeaderMes(View.Hud).Show(Queue, GetLocaleText(BATTLE_ENEMY_ESC_ID).Replace("【名前】", first.m_self_name),
                ENEMY_ESC_MES_SHOW_TIME * speed, ENEMY_ESC_MES_AFTER_WAIT * speed);
        if (Rules.EndWhenEnemyLeaves == BattleState.TURN_BATTLE_END)
        {
            if (Rules.Keeper is { m_now_alive: true } keeper)
                Rules.Save.User_Enc_SP_SetHP(keeper.m_hp);
            FadeToBlack(ENEMY_ESC_FAD_OUT_TIME);
        }
        RequestTurnChange(Rules.EndWhenEnemyLeaves);
    }

    /// <summary>Covers the screen and goes back to the field.</summary>
    public void RequestChangeProcBattleEnd()
    {
        FadeToBlack(ClosingFadeTime * Speed.GetBtlSpeed());
        RequestTurnChange(BattleState.TURN_BATTLE_END);
    }

    /// <summary>The climb of the tower ends with this battle: at its top, or before.</summary>
    public void GotoRogue(bool success)
    {
        m_rogue_like_dead = true;
        m_rogue_ctrl.Register(success);
        RequestTurnChange(BattleState.TURN_ROGUE);
    }

    /// <summary>Ends the battle at once, without a result.</summary>
    public void Debug_BattleEnd() => RequestTurnChange(BattleState.TURN_BATTLE_END);

    public void TurnGotoTitle() => Leave(BattleExit.Title);
    public void TurnGotoBattle() => Leave(BattleExit.Retry);
    void TurnBattleEnd() => Leave(BattleExit.Field);

    void TurnWin()
    {
        // That battle is won as soon as its keeper falls: whoever has come with him leaves with him.
        if (Rules.Keeper != null)
            FadeStandingEnemies();
        (m_result_ctrl = new(this)).ProcStart();
    }

    void FadeStandingEnemies()
    {
        foreach (var enemy in m_enemy_uis)
            if (enemy.Fighter.m_now_alive)
                FadeEnemy(enemy, 0, EnemyLeaveTime * Speed.GetBtlSpeed());
    }

    void TurnRogue()
    {
        if (m_rogue_ctrl.InputProc())
            RequestTurnChange(BattleState.TURN_BATTLE_END);
    }

    void Leave(BattleExit exit)
    {
        Commands.Window.Command_EntryFlashManager(CommandKind.None);
        // A retry keeps what was struck out of the gold special.
        UserCacheManager.Instance.m_enc_sp_gold_dmg = Rules.Encounter.GoldDamage;
        Left?.Invoke(this, exit);
        RequestTurnChange(BattleState.TURN_BATTLE_END_AFTER);
    }
}
