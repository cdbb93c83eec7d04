/*
 * Loads the effects that maps can show and answers how large they are and what they follow.
 * MapEff_Create sizes the text, number and flag arrays together, and MapEff_Load fills the same
 * row in all three. The effect id is used directly as the row, without a search or a range check,
 * and the effect lists in m_map_data_eff name these rows.
 */
namespace Fernway.Script;

// MAP_EFF: weather and other effects that belong to a map. The effect id is the row.
public sealed partial class LoadDataManager
{
    public const int
        MAP_EFF_AC = 0, MAP_EFF_TIME_MIN = 1, MAP_EFF_TIME_MAX = 2, MAP_EFF_POS_KIND = 3, MAP_EFF_POS_X = 4, MAP_EFF_POS_Y = 5,
        MAP_EFF_SCALE_X = 6, MAP_EFF_SCALE_Y = 7, MAP_EFF_LAYER = 8, MAP_EFF_ORDER = 9, MAP_EFF_I_TRACKING_TYPE = 10,
        MAP_EFF_LENGTH = 11;
    /// <summary>
    /// Columns of m_map_eff_b, counted apart from the number columns above, so an index of one
    /// array must not be used on the other.
    /// </summary>
    public const int MAP_EFF_B_LOOP = 0, MAP_EFF_B_RESTART = 1, MAP_EFF_B_RANDOM_PLAY = 2, MAP_EFF_B_LAYER_ENTRY = 3,
        MAP_EFF_B_LENGTH = 4;
    /// <summary>
    /// None is 2 and the camera is 0, so a row that was created but not filled counts as following
    /// the camera.
    /// </summary>
    public const int MAP_EFF_TRACKING_CAMERA = 0, MAP_EFF_TRACKING_PLAYER = 1, MAP_EFF_TRACKING_NONE = 2;

    public string[] m_map_eff_s = [];
    public int[,] m_map_eff_i = new int[0, MAP_EFF_LENGTH];
    public bool[,] m_map_eff_b = new bool[0, MAP_EFF_B_LENGTH];

    public void MapEff_Create(int rows)
    {
        m_map_eff_s = Texts(rows);
        m_map_eff_i = new int[rows, MAP_EFF_LENGTH];
        m_map_eff_b = new bool[rows, MAP_EFF_B_LENGTH];
    }

    void MapEff_Load(TableStream s) => s.Rows(RowForm.ByKey().Of("map effect"), MapEff_Create, r =>
    {
        s.Text(ref m_map_eff_s[r], "effect file", "NAME");
        s.Short(ref m_map_eff_i[r, MAP_EFF_AC], "NAME's animation", "AC");
        s.Short(ref m_map_eff_i[r, MAP_EFF_I_TRACKING_TYPE], "0..2", "TRACKING_TYPE");
        s.Bool(m_map_eff_b, r, [MAP_EFF_B_LOOP, MAP_EFF_B_RESTART, MAP_EFF_B_RANDOM_PLAY]);
        s.Short(m_map_eff_i, r, "0..", [MAP_EFF_TIME_MIN, MAP_EFF_TIME_MAX], "TIME_MIN TIME_MAX");
        s.Short(m_map_eff_i, r, "number", [MAP_EFF_POS_KIND, MAP_EFF_POS_X, MAP_EFF_POS_Y], "POS_KIND POS_X POS_Y");
        s.Int(m_map_eff_i, r, "1..", [MAP_EFF_SCALE_X, MAP_EFF_SCALE_Y], "SCALE_X SCALE_Y");
        s.Bool(m_map_eff_b, r, [MAP_EFF_B_LAYER_ENTRY]);
        s.Short(ref m_map_eff_i[r, MAP_EFF_LAYER], "layer", "LAYER");
        s.Short(ref m_map_eff_i[r, MAP_EFF_ORDER], "number", "ORDER");
    });

    /// <summary>One scale for both axes.</summary>
    public float MapEff_GetScale(int id) => m_map_eff_i[id, MAP_EFF_SCALE_X] / 10000f;

    /// <summary>
    /// MapEff_GetTrackingType relies on this to turn the stored 2 into -1, while 0 and 1 pass
    /// through unchanged.
    /// </summary>
    public bool MapEff_CheckTracking(int id) => m_map_eff_i[id, MAP_EFF_I_TRACKING_TYPE] != MAP_EFF_TRACKING_NONE;

    /// <summary>MAP_EFF_TRACKING_CAMERA or _PLAYER, -1 for effects that stay in their place.</summary>
    public int MapEff_GetTrackingType(int id) => MapEff_CheckTracking(id) ? m_map_eff_i[id, MAP_EFF_I_TRACKING_TYPE] : -1;
}
