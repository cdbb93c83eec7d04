using Fernway.Effects;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Field;

/// <summary>The pictures that a map's objects wait for. One that is missing is told in the log, and its object stays away.</summary>
sealed class MapResources
{
    /// <exception cref="ContentFault">The templates that the map's people name are damaged.</exception>
    public MapResources(MapDataObject map, int mapIndex)
    {
        var (tables, assets) = (LoadDataManager.Instance, Engine.Current.Assets);
        // Templates come first: one may name the picture.
        People = [.. map.m_npc_datas.Select(WithTemplate).Select(static data => (data, new PersonPictureLoad(data.m_anim_ctrl)))];
        Chests = assets.Load<XmlAnim_Data>(TreasureController.XML_TREASURE);
        if (!tables.Map_CheckEff(mapIndex))
            return;
        Effects = [.. Enumerable.Range(0, tables.Map_GetEffLength(mapIndex)).Select(i => tables.Map_GetEffID(mapIndex, i))
            .Where(static row => row != -1)
            .Select(row => (row, assets.Load<KeyframeData>(SpriteEffectManager.GetLoadPath(tables.m_map_eff_s[row]))))];
    }

    public (MapDataNPC Data, PersonPictureLoad Picture)[] People { get; }
    public AssetLoad<XmlAnim_Data> Chests { get; }
    public (int Row, AssetLoad<KeyframeData> Load)[] Effects { get; } = [];

    public bool Waiting => !Chests.Done || Array.Exists(People, static person => person.Picture.Waiting)
        || Array.Exists(Effects, static effect => !effect.Load.Done);

    static MapDataNPC WithTemplate(MapDataNPC person) =>
        person.m_use_template ? UserCacheManager.Instance.GetNPCTemplateData().CopyTemplateData(person, person.m_template_id) : person;
}
