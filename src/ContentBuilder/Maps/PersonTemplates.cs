using Fernway.ContentBuilder.Script;
using Fernway.Field;
using static Fernway.ContentBuilder.Maps.PersonWords;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// Reads the kinds of people that all maps share: a line each, a name and then a person's words. A template gives the parts of the
/// record that its words touch.
/// </summary>
sealed class PersonTemplates
{
    readonly List<(string Name, PersonWords Words)> _templates = [];

    public PersonTemplates(SourceFile source, World world) => source.Read((line, _) =>
    {
        if (new Words(line) is { Any: true } words && !words.Take("#"))
            Read(words, world);
    });

    public PersonWords this[string name] =>
        _templates.Find(template => template.Name == name).Words ?? throw new SourceFault($"there is no template \"{name}\"");

    public MapDataNPCTemplate ToData() => new()
    {
        m_npcs = [.. _templates.Select(template => template.Words.Person)],
        m_toggles = [.. _templates.Select(template => template.Words.Said).Select(parts => new MapDataNpcUseData
        {
            m_use_scale = parts.HasFlag(Part.Scale),
            m_use_coll = parts.HasFlag(Part.Collision),
            m_use_layer = parts.HasFlag(Part.Layer),
            m_use_move_ctrl = parts.HasFlag(Part.Walk),
            m_use_anim_ctrl = parts.HasFlag(Part.Looks),
        })],
    };

    void Read(Words words, World world)
    {
        var name = words.Next("the name");
        if (_templates.Exists(template => template.Name == name))
            throw new SourceFault($"there is a template \"{name}\" already");
        var person = new PersonWords(new MapDataNPC { m_self_id = _templates.Count }, world);
        while (words.Any)
            person.Read(words);
        _templates.Add((name, person));
    }
}
