/*
 * Loads the lights of maps into one integer table and finds them by map or by light id. Both are
 * columns, so each lookup searches the rows through RowsOf; Light_GetRows returns row numbers,
 * while Light_GetRange wants a light id.
 */
namespace Fernway.Script;

// LIGHT: the lamps of dark maps.
public sealed partial class LoadDataManager
{
    public const int LIGHT_I_ID = 0, LIGHT_I_MAP = 1, LIGHT_I_POS_X = 2, LIGHT_I_POS_Y = 3, LIGHT_I_TRACKING = 4, LIGHT_I_R = 5,
        LIGHT_I_G = 6, LIGHT_I_B = 7, LIGHT_I_RANGE = 8, LIGHT_I_INTENSITY = 9, LIGHT_I_LENGTH = 10;
    /// <summary>
    /// These are the values of LIGHT_I_TRACKING, which Light_Load reads as 0..3. Here 0 means none,
    /// unlike the tracking values of map effects.
    /// </summary>
    public const int LIGHT_TRACKING_NONE = 0, LIGHT_TRACKING_PLAYER = 1, LIGHT_TRACKING_PLAYER_HAND = 2, LIGHT_TRACKING_CAMERA = 3;

    public int[,] m_light_i = new int[0, LIGHT_I_LENGTH];

    public void Light_Create(int rows) => m_light_i = new int[rows, LIGHT_I_LENGTH];

    void Light_Load(TableStream s) => s.Rows(RowForm.ToMinusOne.Of("light", "ID"), Light_Create, r =>
    {
        s.Short(m_light_i, r, "light", [LIGHT_I_ID]);
        s.Short(m_light_i, r, "map", [LIGHT_I_MAP]);
        s.Short(m_light_i, r, "MAP's column", [LIGHT_I_POS_X]);
        s.Short(m_light_i, r, "MAP's row", [LIGHT_I_POS_Y]);
        s.Short(m_light_i, r, "0..3", [LIGHT_I_TRACKING]);
        s.Short(m_light_i, r, "0..255", [LIGHT_I_R, LIGHT_I_G, LIGHT_I_B]);
        s.Int(m_light_i, r, "0..", [LIGHT_I_RANGE, LIGHT_I_INTENSITY]);
    });

    /// <summary>The lights of a map; a map that has none is not dark.</summary>
    public int[] Light_GetRows(int map) => RowsOf(m_light_i, LIGHT_I_MAP, map);

    /// <summary>
    /// The first row with this id counts. The table holds hundredths, so 250 becomes 2.5; an id
    /// without a row gives 0.
    /// </summary>
    public float Light_GetRange(int id) =>
        RowsOf(m_light_i, LIGHT_I_ID, id) is [var row, ..] ? m_light_i[row, LIGHT_I_RANGE] / 100f : 0;
}
