namespace Fernway.Script;

// EFFECT: the animated effects that scripts and battles play by number. The number is the row.
public sealed partial class LoadDataManager
{
    public const int EFF_S_PREFAB = 0, EFF_S_LENGTH = 1;
    public const int EFF_I_ACTION = 0, EFF_I_LAYER = 1, EFF_I_ORDER = 2, EFF_I_LENGTH = 3;
    public const int EFF_B_LOOP = 0, EFF_B_POS_Y_VIEW = 1, EFF_B_ASPECT_CORRECT = 2, EFF_B_LENGTH = 3;
    public const int EFF_F_SPEED = 0, EFF_F_SCALE_MAP = 1, EFF_F_SCALE_BTL = 2, EFF_F_LENGTH = 3;

    public string[,] m_eff_s = new string[0, EFF_S_LENGTH];
    public int[,] m_eff_i = new int[0, EFF_I_LENGTH];
    public bool[,] m_eff_b = new bool[0, EFF_B_LENGTH];
    public float[,] m_eff_f = new float[0, EFF_F_LENGTH];

    public void Eff_Create(int rows)
    {
        m_eff_s = Texts(rows, EFF_S_LENGTH);
        m_eff_i = new int[rows, EFF_I_LENGTH];
        m_eff_b = new bool[rows, EFF_B_LENGTH];
        m_eff_f = new float[rows, EFF_F_LENGTH];
    }

    void Eff_Load(TableStream s)
    {
        var (path, key) = ("", "");
        s.Rows(RowForm.ByKey().Of("effect"), Eff_Create, r =>
        {
            s.Text(m_eff_s, r, "asset", [EFF_S_PREFAB]);
            // Hundreds of numbers without an effect share one path.
            if (!ReferenceEquals(path, m_eff_s[r, EFF_S_PREFAB]))
                (path, key) = (m_eff_s[r, EFF_S_PREFAB], m_eff_s[r, EFF_S_PREFAB].Replace('/', '_'));
            m_eff_s[r, EFF_S_PREFAB] = key;
            s.Short(m_eff_i, r, "PREFAB's animation", [EFF_I_ACTION]);
            s.Hundredths(ref m_eff_f[r, EFF_F_SPEED], "factor", "SPEED");
            s.Bool(m_eff_b, r, [EFF_B_LOOP]);
            // Effects are drawn in pixels of art: a hundred make a unit of the map, and a battle shows each four times as large.
            s.Hundredths(ref m_eff_f[r, EFF_F_SCALE_MAP], "factor", "SCALE_MAP");
            m_eff_f[r, EFF_F_SCALE_MAP] /= 100;
            s.Hundredths(ref m_eff_f[r, EFF_F_SCALE_BTL], "factor", "SCALE_BTL");
            m_eff_f[r, EFF_F_SCALE_BTL] *= 4;
            s.Bool(m_eff_b, r, [EFF_B_POS_Y_VIEW]);
            s.Short(m_eff_i, r, "layer", [EFF_I_LAYER]);
            s.Short(m_eff_i, r, "number", [EFF_I_ORDER]);
            s.Bool(m_eff_b, r, [EFF_B_ASPECT_CORRECT]);
        });
    }

    /// <summary>Sorted with the people of a map, by the height at which it stands.</summary>
    public bool Eff_CheckViewPosY(int id) => m_eff_b[id, EFF_B_POS_Y_VIEW];

    public bool Eff_CheckNeedAspectCorrect(int id) => m_eff_b[id, EFF_B_ASPECT_CORRECT];
}
