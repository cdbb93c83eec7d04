using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Debug;

/// <summary>
/// Makes every row of a table count as one of the album, also those that have no place in it, until the tables are loaded again.
/// </summary>
readonly struct AlbumSwitch(int kind)
{
    const int Lent = 9999;

    static readonly string[] Names = ["装備", "装備", "装備", "パッシブ", "素材"];

    public string OnText => $"全ての{Names[kind]}をリストに表示中";
    public string OffText => $"一部の{Names[kind]}をリストに表示中";

    public bool On
    {
        get
        {
            var (rows, column) = Table;
            for (var row = 0; row < rows.GetLength(0); row++)
                if (rows[row, column] == Lent)
                    return true;
            return false;
        }
        set
        {
            var (rows, column) = Table;
            var (from, to) = value ? (-1, Lent) : (Lent, -1);
            for (var row = 0; row < rows.GetLength(0); row++)
                if (rows[row, column] == from)
                    rows[row, column] = to;
        }
    }

    (int[,] Rows, int Column) Table => kind switch
    {
        ITEM_KIND_SKILL => (LoadDataManager.Instance.m_psv_i, PSV_I_ALBUM_ID),
        ITEM_KIND_MATERIAL => (LoadDataManager.Instance.m_mat_i, MAT_I_ALBUM_ID),
        _ => (LoadDataManager.Instance.m_equip_i[kind], EQUIP_I_ALBUM_ID),
    };
}
