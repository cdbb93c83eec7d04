using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

// How a battle ends, other than by its last blow.
public sealed partial class BattleScene
{
    const float ENEMY_ESC_MES_SHOW_TIME = 0.3f, ENEMY_ESC_MES_AFTER_WAIT = 4;

    /// <summary>A special enemy has had enough: it goes, and takes its wounds along.</summary>
    public void TurnChange_EnemyEsc(BattleState end)
    {
        var first = Array.Find(m_enemy_uis, static enemy => enemy.Fighter.m_now_alive);
        foreach (var enemy in m_enemy_uis)
            if (enemy.Fighter.m_now_alive)
                FadeEnemy(enemy, 0, 0.5f * Speed.GetBtlSpeed());
        if (first != null)
            Header.Show(Queue, GetLocaleText(BATTLE_ENEMY_ESC_ID).Replace("【名前】", first.Fighter.m_self_name),
                ENEMY_ESC_MES_SHOW_TIME * Speed.GetBtlSpeed(), ENEMY_ESC_MES_AFTER_WAIT * Speed.GetBtlSpeed());
        if (end == BattleState.TURN_BATTLE_END)
        {
            if (first != null)
                Rules.Save.User_Enc_SP_SetHP(first.Fighter.m_hp);
            FadeToBlack(1);
        }
        RequestTurnChange(end);
    }

    /// <summary>The climb of the tower ends with this battle: at its top, or before.</summary>
    public void GotoRogue(bool success)
    {
        m_rogue_like_dead = true;
        Object.GetOrAdd<RogueUIController>().Register(success);
        RequestTurnChange(BattleState.TURN_ROGUE);
    }
}
