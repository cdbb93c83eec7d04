using System.Numerics;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Debug;

/// <summary>Materials are counted: so many at a time come or go.</summary>
public sealed class MaterialPage : DebugPage
{
    bool _adds = true;
    int _count = 1;

    protected override void DrawHeader()
    {
        var album = new AlbumSwitch(ITEM_KIND_MATERIAL);
        Row(() =>
        {
            Button(_adds ? "獲得" : "捨てる", () => _adds = !_adds, _adds ? eColorList.Red : eColorList.Blue, Third);
            Switch(album.On, album.OnText, album.OffText, on => album.On = on, new Vector2(700, Third.Y));
        });
        Row(() => _count = (int)Slider($"個数設定　　　×{_count}", _count, 1, 100, new Vector2(1468.8f, 117)));
    }

    protected override void Draw()
    {
        var (save, tables) = (SaveDataManager.Instance, LoadDataManager.Instance);
        var shown = Enumerable.Range(0, tables.m_mat_i.GetLength(0)).Where(row => tables.m_mat_i[row, MAT_I_ALBUM_ID] != -1).ToArray();
        Rows(shown.Length + 1, 3, i =>
        {
            if (i == 0)
                Button("全ての素材", () => Array.ForEach(shown, Change), size: Third);
            else
            {
                var row = shown[i - 1];
                var held = save.Items.m_mat_sh[row, MAT_SH_COUNT];
                Button($"{row} : {tables.m_mat_s[row, MAT_S_NAME]} ×{held}", () => Change(row), size: Third);
            }
        });
    }

    void Change(int material)
    {
        if (_adds)
            SaveDataManager.Instance.Item_NewAdd(ITEM_KIND_MATERIAL, material, _count);
        else
            SaveDataManager.Instance.Item_Release(ITEM_KIND_MATERIAL, material, _count);
    }
}
