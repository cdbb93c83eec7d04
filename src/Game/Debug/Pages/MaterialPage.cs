/*
 * Lists materials with the number held, and adds or removes the chosen count at a press. The
 * constructor's flag decides the direction, and Change carries it out for one row or for all.
 */
using System.Numerics;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Debug;

/// <summary>Adds or removes materials, as many at a press as the slider says.</summary>
public sealed class MaterialPage(bool adds) : DebugPage
{
    /// <summary>
    /// Kept in Choices rather than in the page, so adding and removing share the count and it
    /// outlasts the page.
    /// </summary>
    static int Count { get => Choices.m_item_material_count; set => Choices.m_item_material_count = value; }

    protected override void DrawHeader() =>
        UseHorizontalScope(() => Count = (int)UseSlider($"個数設定　　　×{Count}", Count, 1, 100, new Vector2(1468.8f, 117)));

    protected override void Draw()
    {
        var (save, tables) = (SaveDataManager.Instance, LoadDataManager.Instance);
        int[] all = [.. Enumerable.Range(0, tables.m_mat_i.GetLength(0))];
        // Rows with album id -1 get no button of their own.
        int[] shown = [.. all.Where(row => tables.m_mat_i[row, MAT_I_ALBUM_ID] != -1)];
        // Cell 0 is the button for all; cell i stands for table row i - 1.
        Rows(all.Length + 1, 3, i =>
        {
            // Adding in bulk takes only the rows shown, but removing takes every row, so hidden
            // materials go too.
            if (i == 0)
                Button("全ての素材", () => Array.ForEach(adds ? shown : all, Change), size: Third);
            else if (shown.Contains(i - 1))
            {
                var row = i - 1;
                var held = save.Items.m_mat_sh[row, MAT_SH_COUNT];
                Button($"{row} : {tables.m_mat_s[row, MAT_S_NAME]} ×{held}", () => Change(row), size: Third);
            }
        });
    }

    void Change(int material)
    {
        if (adds)
            SaveDataManager.Instance.Item_NewAdd(ITEM_KIND_MATERIAL, material, Count);
        else
            SaveDataManager.Instance.Item_Release(ITEM_KIND_MATERIAL, material, Count);
    }
}
