namespace Fernway.Debug;

/// <summary>What was chosen on the tool's pages and lasts for the whole run. The pages themselves are made anew on each entry.</summary>
public sealed class DebugChoices
{
    public int m_flag_page_count { get; set; }
    public int m_other_effect_page_count { get; set; }
    public int m_item_material_count { get; set; } = 1;

    /// <summary>Which groups of names the map list hides.</summary>
    public bool[] m_map_cancels { get; } = new bool[MapListPage.MAP_CANCEL_LENGTH];

    public ChipCorrection Chips { get; } = new();
}
