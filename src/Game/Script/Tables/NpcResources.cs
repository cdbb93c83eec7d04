/*
 * Loads the looks of people into three arrays that share the row: whole numbers, asset keys and
 * factors. NpcRes_Create sizes them together before Load_NPC_Res fills them.
 */
namespace Fernway.Script;

// NPC_RES: how people look whom a script creates; scripts name the row.
public sealed partial class LoadDataManager
{
    /// <summary>
    /// Columns of m_npc_res_s, which holds numbers in spite of its ending; the text is in
    /// m_npc_res_text.
    /// </summary>
    public const int NPC_RES_S_ID = 0, NPC_RES_S_TYPE = 1, NPC_RES_S_LAYER = 2, NPC_RES_S_ORDER = 3, NPC_RES_S_LEN = 4;
    public const int NPC_RES_F_SCALE_X = 0, NPC_RES_F_SCALE_Y = 1, NPC_RES_F_SPEED = 2, NPC_RES_F_LEN = 3;

    public int[,] m_npc_res_s = new int[0, NPC_RES_S_LEN];
    public string[] m_npc_res_text = [];
    public float[,] m_npc_res_f = new float[0, NPC_RES_F_LEN];

    public void NpcRes_Create(int rows)
    {
        m_npc_res_s = new int[rows, NPC_RES_S_LEN];
        m_npc_res_text = Texts(rows);
        m_npc_res_f = new float[rows, NPC_RES_F_LEN];
    }

    void Load_NPC_Res(TableStream s)
    {
        s.Rows(RowForm.Counted.Of("row of NPC_RES"), NpcRes_Create, r =>
        {
            s.Short(m_npc_res_s, r, "0..", [NPC_RES_S_ID]);
            s.Text(ref m_npc_res_text[r], "asset", "KEY");
            s.Short(m_npc_res_s, r, "0..1", [NPC_RES_S_TYPE]);
            // The same i picks the array column and the field name, so the names must keep the
            // order of the NPC_RES_F_ constants.
            for (var i = 0; i < NPC_RES_F_LEN; i++)
                s.Hundredths(ref m_npc_res_f[r, i], "factor", new FieldName("SCALE_X SCALE_Y SPEED", i));
            s.Short(m_npc_res_s, r, "number", [NPC_RES_S_LAYER, NPC_RES_S_ORDER]);
        });
        s.Unused();
    }
}
