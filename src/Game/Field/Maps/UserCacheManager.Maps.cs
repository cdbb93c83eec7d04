using Fernway.Field;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Frame;

// Where the party is.
public sealed partial class UserCacheManager
{
    const string RogueEventFile = "ev_RogueLike";

    readonly KeptAsset<KeyframeData> _rewardEffect = new();

    /// <summary>The party can escape from the current map, to this map and location.</summary>
    public bool m_escapeUse;
    public string m_escapeMapName = "";
    public int m_escapeLocationIndex = -1;

    /// <summary>The floor of the tower that was asked for last is new: it still has to be laid out.</summary>
    public bool m_rogue_like_create;

    /// <summary>The burst behind a reward, once it has arrived.</summary>
    public KeyframeData? m_reward_eff_obj => _rewardEffect.Value;

    public void RequestRewardEffLoad() => _rewardEffect.Load(LoadDataManager.Instance.m_eff_s[ConstantName.EFF_REWARD_ID, EFF_S_PREFAB]);
    public bool CheckRewardEffLoadWait() => _rewardEffect.Loading;

    public void SetMapData(string name, MapDataExit? escape)
    {
        var tables = LoadDataManager.Instance;
        m_map_name = name;
        m_map_id = tables.Map_GetID(name);
        m_map_data_p = tables.Map_GetIndex(name);
        m_map_type = tables.Map_GetType(m_map_data_p);
        m_escapeUse = escape != null;
        (m_escapeMapName, m_escapeLocationIndex) = (escape?.m_goto_map_name ?? "", escape?.m_goto_locat_number ?? -1);
    }

    /// <summary>
    /// What is stored about a map. Asking for the tower puts a floor together, the next one with <paramref name="next"/>; asking for
    /// any other map ends the climb.
    /// </summary>
    public MapDataObject GetMapData(string name, bool next)
    {
        var save = SaveDataManager.Instance;
        if (name == RogueMapName)
        {
            m_rogue_like_create = save.Rogue_Setup(next, Engine.Current.Random);
            return RogueFloor(save);
        }
        var map = Engine.Current.Assets.Get<MapDataObject>("MapData/" + name);
        if (map == null || LoadDataManager.Instance.Map_GetIndex(name) == -1)
            throw new ContentFault("MapData/" + name, "there is no such map.");
        save.Rogue_Reset();
        return map;
    }

    /// <exception cref="ContentFault">The file is missing.</exception>
    public MapDataNPCTemplate GetNPCTemplateData() => Engine.Current.Assets.Get<MapDataNPCTemplate>(MapDataNPCTemplate.NPC_TEMP_PATH)
        ?? throw new ContentFault(MapDataNPCTemplate.NPC_TEMP_PATH, "it is missing.");

    static MapDataObject RogueFloor(SaveDataManager save) => new()
    {
        m_tile_set = save.Rogue_GetTileSet(),
        m_tile_map = save.Rogue_GetTileMap(),
        m_init_evt = new MapData_Event_Res(RogueEventFile, "EV_SET"),
        m_start_evt = new MapData_Event_Res(RogueEventFile, "EV_START_EVENT"),
        m_locat_datas = [new MapDataLocation()],
    };

    /// <summary>The menu lies over the picture of the place, or of the encounter area that the party last walked in.</summary>
    public void MenuBG_Load()
    {
        const int Usual = 5;
        var id = LoadDataManager.Instance.Map_GetMenuBGID();
        _menuBackground.Load($"Texture_menu_bg_{(id == -1 ? Usual : id):00}");
    }
}
