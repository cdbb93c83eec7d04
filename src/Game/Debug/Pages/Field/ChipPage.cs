/*
 * Edits the shared ChipCorrection kept in Choices, so the values outlast the page. The header
 * holds the rebuild switch, the reset and the precision; the body has one stepper for each edge,
 * whose step follows that precision.
 */
using System.Numerics;

namespace Fernway.Debug;

/// <summary>Tunes the <see cref="ChipCorrection"/> while the map lies behind the page.</summary>
public sealed class ChipPage : DebugPage
{
    const float ButtonHeight = 104;

    static readonly string[] Edges = ["u0", "u1", "v0", "v1"];

    static ChipCorrection Chips => Choices.Chips;

    protected override void DrawHeader()
    {
        UseHorizontalScope(() =>
        {
            Button("マップ再設定", ChipCorrection.Map_MapDataSetting, size: Wide(550.8f));
            Switch(Chips.m_map_auto_setting, "自動的に再設定を行う", "自動的に再設定を行わない", on => Chips.m_map_auto_setting = on, Wide(514.08f));
            Button("補正値を初期値に戻す", Chips.Reset, size: Wide(550.8f));
        });
        UseSpace(0, 65);
        // Plus adds a digit and so makes the steps finer: 4 digits move an edge by 1/10000, 5 by
        // 1/100000. The setter holds the count between 0 and 10.
        Stepper($"補正桁数：{Chips.Map_GetDigitValue()}分の１", way => Chips.m_map_cor_digit_count += way);
        UseSpace(0, 65);
    }

    protected override void Draw()
    {
        // The index of a name is also the element of the vector, so the order of Edges must stay
        // that of its components.
        foreach (var (edge, name) in Edges.Index())
            Stepper(FormattableString.Invariant($"{name}：{Chips.Now[edge]:F9}"), way => Chips.Map_Chip_PushBtn(edge, way));
    }

    static Vector2 Wide(float width) => new(width, ButtonHeight);

    void Stepper(string text, Action<int> step) => UseHorizontalScope(() =>
    {
        Button("-", () => step(-1), size: Wide(220.32f));
        Button(text, null, size: Wide(954.72f));
        Button("+", () => step(1), size: Wide(220.32f));
    });
}
