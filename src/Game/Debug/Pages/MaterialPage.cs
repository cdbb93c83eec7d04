using System.Numerics;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Debug;

/// <summary>Materials are counted: so many at a time come or go.</summary>
public sealed class MaterialPage(bool adds) : DebugPage
{
    int _count = 1;

    protected override void DrawHeader() =>
        Row(() => _count = (int)Slider($"個数設定　　　×{_count}", _count, 1, 100, new Vector2(1468.8f, 117)));

    protected override void Draw()
    {
        var (save, tables) = (SaveDataManager.Instance, LoadDataManager.Instance);
        int[] all = [.. Enumerable.Range(0, tables.m_mat_i.GetLength(0))];
        int[] shown = [.. all.Where(row => tables.m_mat_i[row, MAT_I_ALBUM_ID] != -1)];
        Rows(shown.Length + 1, 3, i =>
        {
            if (i == 0)
                Button("全ての素材", () => Array.ForEach(adds ? shown : all, Change), size: Third);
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
        if (adds)
            SaveDataManager.Instance.Item_NewAdd(ITEM_KIND_MATERIAL, material, _count);
        else
            SaveDataManager.Instance.Item_Release(ITEM_KIND_MATERIAL, material, _count);
    }
}
