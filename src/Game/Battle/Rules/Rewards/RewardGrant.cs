using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Battle;

/// <summary>Puts the rewards of a victory into the saved game, in the two steps in which the player gets them.</summary>
public static class RewardGrant
{
    /// <summary>At once: gold, things, and the kill records.</summary>
    public static void GrantSpoils(this Rewards rewards, BattleRules battle)
    {
        var save = battle.Save;
        var tower = save.Rogue_CheckEnable();
        if (tower && battle.Encounter.RogueBoss)
            save.Rogue_AddScoreBoss();
        foreach (var enemy in battle.m_dead_enemy_ids)
        {
            save.Achieve_UpdateEnemyKill(1);
            if (battle.Data.m_enemy_b[enemy, LoadDataManager.ENEMY_B_QUEST])
                save.Achieve_UpdateEnemy(enemy, 1);
            if (tower && !battle.Encounter.RogueBoss)
                save.Rogue_AddScoreEnemy();
        }
        if (battle.Encounter.KeeperSpecial)
        {
            save.User_Enc_SP_SetKillCount(save.User_Enc_SP_GetKillCount() + 1);
            save.User_Enc_SP_SetHP(0);
        }
        save.User_AddGold(rewards.Gold);
        foreach (var drop in rewards.Drops)
            drop.Give();
    }

    /// <summary>When the player has seen the levels rise: the experience of every active character, at the front or at home.</summary>
    public static void GrantExp(this Rewards rewards, SaveDataManager save, LoadDataManager data)
    {
        for (var id = 0; id < LoadDataManager.CHARA_MAX; id++)
        {
            ref var exp = ref save.Characters.m_chara_i[id, CHARA_KIND_I_EXP];
            if (!save.Party_CheckCanEntry(id) || save.Chara_GetLevel(id) >= ConstantName.PLAYER_LEVEL_MAX)
                continue;
            (var level, exp) = data.Exp_CheckAddExp(save.Chara_GetLevel(id), exp, rewards.Exp, id);
            save.Chara_SetLevel(id, level);
        }
    }
}
