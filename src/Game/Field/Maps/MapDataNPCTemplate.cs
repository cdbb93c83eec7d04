using Fernway.Script;

namespace Fernway.Field;

/// <summary>Kinds of people that several maps share, such as sheep. A map's record names one by its id and takes parts from it.</summary>
public sealed record MapDataNPCTemplate
{
    public const string NPC_TEMP_PATH = "MapDataTemplate/NpcDataTemplate";

    public MapDataNPC[] m_npcs { get; init; } = [];

    /// <summary>For each of <see cref="m_npcs"/>, which of its parts are copied.</summary>
    public MapDataNpcUseData[] m_toggles { get; init; } = [];

    /// <summary>The record with the parts of a template in it; as it is when no template has the id.</summary>
    /// <exception cref="ContentFault">The template does not say which parts it gives.</exception>
    public MapDataNPC CopyTemplateData(MapDataNPC person, int id)
    {
        var at = Array.FindIndex(m_npcs, template => template.m_self_id == id);
        if (at < 0)
            return person;
        if (at >= m_toggles.Length)
            throw new ContentFault(NPC_TEMP_PATH, $"template {id} has no toggles.");
        var (from, use) = (m_npcs[at], m_toggles[at]);
        if (use.m_use_scale)
            person = person with { m_scale = from.m_scale };
        if (use.m_use_coll)
            person = person with { m_coll_player = from.m_coll_player, m_coll_map = from.m_coll_map, m_coll_rect = from.m_coll_rect };
        if (use.m_use_layer)
            person = person with
            {
                m_layer_type = from.m_layer_type, m_layer_order = from.m_layer_order, m_layer_priority = from.m_layer_priority,
            };
        if (use.m_use_move_ctrl)
            person = person with { m_move_ctrl = from.m_move_ctrl.CopyData() };
        return use.m_use_anim_ctrl ? person with { m_anim_ctrl = from.m_anim_ctrl } : person;
    }
}

/// <summary>The parts of a person's record that a template can give.</summary>
public sealed record MapDataNpcUseData
{
    public bool m_use_scale { get; init; }
    public bool m_use_coll { get; init; }
    public bool m_use_layer { get; init; }
    public bool m_use_move_ctrl { get; init; }
    public bool m_use_anim_ctrl { get; init; }
}
