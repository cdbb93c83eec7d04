using Fernway.Save;
using Fernway.Script;

namespace Fernway.Frame;

// Where the party is, and whom it is about to fight or fought last. The field writes this; the battle and the tables read it.
public sealed partial class UserCacheManager
{
    /// <summary>The current map: its name among the files, its id, and its row in the table.</summary>
    public string m_map_name = "";
    public int m_map_id, m_map_data_p;
    public eMapType m_map_type;

    /// <summary>The row of the encounter table.</summary>
    public int m_enc_table_index;

    /// <summary>The enemies of the last battle, -1 for an empty place, and whether the next battle is against the same once more.</summary>
    public readonly int[] m_enc_enemy_ids = [-1, -1, -1, -1, -1];
    public bool m_enc_enemy_id_use;

    /// <summary>Special enemies: one pays for every blow, one keeps its wounds, one guards a floor of the tower.</summary>
    public bool m_enc_sp_gold, m_enc_sp_keeper, m_enc_rogue_boss;

    /// <summary>All damage that the paying one has taken.</summary>
    public int m_enc_sp_gold_dmg;

    public int m_enc_stage_element = -1, m_enc_btl_bg_id = -1;

    /// <summary>The menu picture of the stretch on which the party last walked.</summary>
    public int m_encounter_last_menu_bg = -1;

    /// <summary>The field is on its way into a battle: chests and people wait.</summary>
    public bool m_now_encounter_proc;

    public void SetEncounterTable(int tableIndex, bool spGold, bool spKeeper, bool rogueBoss, int btlBgId)
    {
        m_enc_table_index = tableIndex;
        (m_enc_sp_gold, m_enc_sp_keeper, m_enc_rogue_boss) = (spGold, spKeeper, rogueBoss);
        m_enc_btl_bg_id = btlBgId;
        m_enc_sp_gold_dmg = 0;
        var save = SaveDataManager.Instance;
        m_enc_stage_element = save.Rogue_CheckEnable()
            ? save.Rogue_GetElement()
            : LoadDataManager.Instance.Map_GetStageElement(m_map_data_p);
    }
}
