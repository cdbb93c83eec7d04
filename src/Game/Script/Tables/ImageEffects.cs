using Fernway.Frame;

namespace Fernway.Script;

// IMG_EFF: pictures with a shader that lie over a map, such as heat shimmer and drifting shadows.
public sealed partial class LoadDataManager
{
    public const int
        IMG_EFF_I_ID = 0, IMG_EFF_I_MAP = 1, IMG_EFF_I_SHADER = 2, IMG_EFF_I_IMG = 3, IMG_EFF_I_FLAG = 4, IMG_EFF_I_X = 5,
        IMG_EFF_I_Y = 6, IMG_EFF_I_W = 7, IMG_EFF_I_H = 8, IMG_EFF_I_LAYER = 9, IMG_EFF_I_ORDER = 10, IMG_EFF_I_LENGTH = 11;
    public const int IMG_EFF_B_FULL_SCREEN = 0, IMG_EFF_B_LENGTH = 1;

    public int[,] m_img_eff_i = new int[0, IMG_EFF_I_LENGTH];
    public bool[,] m_img_eff_b = new bool[0, IMG_EFF_B_LENGTH];

    public void ImgEff_Create(int rows)
    {
        m_img_eff_i = new int[rows, IMG_EFF_I_LENGTH];
        m_img_eff_b = new bool[rows, IMG_EFF_B_LENGTH];
    }

    void ImgEff_Load(TableStream s) => s.Rows(RowForm.ToMinusOne, ImgEff_Create, r =>
    {
        s.Short(m_img_eff_i, r, "0..", [IMG_EFF_I_ID]);
        s.Short(m_img_eff_i, r, "map", [IMG_EFF_I_MAP]);
        s.Short(m_img_eff_i, r, "shader", [IMG_EFF_I_SHADER]);
        s.Short(m_img_eff_i, r, "0..2", [IMG_EFF_I_IMG]);
        s.Short(m_img_eff_i, r, "condition", [IMG_EFF_I_FLAG]);
        s.Bool(m_img_eff_b, r, [IMG_EFF_B_FULL_SCREEN]);
        s.Short(m_img_eff_i, r, "MAP's column", [IMG_EFF_I_X]);
        s.Short(m_img_eff_i, r, "MAP's row", [IMG_EFF_I_Y]);
        s.Short(m_img_eff_i, r, "0..", [IMG_EFF_I_W, IMG_EFF_I_H]);
        s.Short(m_img_eff_i, r, "layer", [IMG_EFF_I_LAYER]);
        s.Short(m_img_eff_i, r, "number", [IMG_EFF_I_ORDER]);
    });

    public int[] ImgEff_GetRows(int map) => RowsOf(m_img_eff_i, IMG_EFF_I_MAP, map);
    public bool ImgEff_GetFullScreen(int row) => m_img_eff_b[row, IMG_EFF_B_FULL_SCREEN];

    /// <summary>In units of the world, but y grows downwards as in the map.</summary>
    public Rect ImgEff_GetRect(int row) => new(
        m_img_eff_i[row, IMG_EFF_I_X] * Util_Game.MAP_CHIP_SIZE_UNIT, m_img_eff_i[row, IMG_EFF_I_Y] * Util_Game.MAP_CHIP_SIZE_UNIT,
        m_img_eff_i[row, IMG_EFF_I_W] * Util_Game.MAP_CHIP_SIZE_UNIT, m_img_eff_i[row, IMG_EFF_I_H] * Util_Game.MAP_CHIP_SIZE_UNIT);

    public int ImgEff_GetShaderType(int row) => m_img_eff_i[row, IMG_EFF_I_SHADER];

    public string ImgEff_GetImgName(int row) => ImgEff_ImgID.GetResourcesName(m_img_eff_i[row, IMG_EFF_I_IMG]);
}

/// <summary>The pictures that image effects can show, by their numbers in the table.</summary>
public static class ImgEff_ImgID
{
    public const int DESERT = 0, SHADOW = 1, WAVE = 2;

    public static string GetResourcesName(int id) => id switch { DESERT => "desert", SHADOW => "shadow", WAVE => "wave", _ => "" };

    /// <summary>These are drawn to be laid side by side; any other picture is stretched.</summary>
    public static bool IsSeamless(int id) => id is DESERT or WAVE;
}
