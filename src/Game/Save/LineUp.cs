using Fernway.Save;

namespace Fernway.Script;

// The enemies with which a battle begins.
public sealed partial class LoadDataManager
{
    /// <summary>Draws a battle of an encounter group by the weights, of all or of those that may happen; -1 when there is none.</summary>
    public int Enc_Tbl_GetEventBtlIndex(int group, IRandom random, Predicate<int>? mayHappen = null)
    {
        var total = 0;
        for (var row = 0; row < m_enc_tbl_i.GetLength(0); row++)
            total += Weight(row);
        var drawn = random.Range(0, total);
        for (var row = 0; row < m_enc_tbl_i.GetLength(0); row++)
            if ((drawn -= Weight(row)) < 0)
                return row;
        return -1;

        int Weight(int row) => m_enc_tbl_i[row, ENC_TBL_I_CTRL] == group && mayHappen?.Invoke(row) != false ? m_enc_tbl_i[row, ENC_TBL_I_RATE] : 0;
    }

    /// <summary>Rolls the five places of a battle, -1 for those that stay empty. On the tower's first floor two enemies are enough.</summary>
    public int[] Enc_Tbl_GetEnemyIDs(int row, IRandom random)
    {
        var places = SaveDataManager.Instance is var save && save.Rogue_CheckEnable() && save.Rogue_GetLevel() == 1 ? 2 : ENC_TBL_ENEMY_LENGTH;
        var ids = new int[ENC_TBL_ENEMY_LENGTH];
        var unlucky = -1;
        for (var slot = 0; slot < ENC_TBL_ENEMY_LENGTH; slot++)
        {
            var id = m_enc_tbl_enemy[row, slot, ENC_TBL_ENEMY_ID];
            var chance = m_enc_tbl_enemy[row, slot, ENC_TBL_ENEMY_RATE];
            var comes = id != -1 && chance > 0 && (chance >= 100 || random.Range(0, 100) < chance);
            ids[slot] = comes && places-- > 0 ? id : -1;
            if (unlucky == -1 && id != -1 && chance is > 0 and < 100)
                unlucky = slot;
        }
        // Bad luck alone leaves no battle empty.
        if (unlucky != -1 && Array.TrueForAll(ids, static id => id == -1))
            ids[unlucky] = m_enc_tbl_enemy[row, unlucky, ENC_TBL_ENEMY_ID];
        return ids;
    }
}
