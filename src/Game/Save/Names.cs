namespace Fernway.Script;

// What people and places are called in the game being played: the player names the heroes, and the tower is somewhere else each time.
public sealed partial class LoadDataManager
{
    /// <summary>The map name under which the tower's floors are asked for.</summary>
    public const string RogueMapName = "R_ローグライク";

    /// <summary>The name in the data, or the one that the player knows.</summary>
    public string Chara_GetName(int id, bool getReplace) =>
        getReplace ? SaveDataManager.Instance.Characters.NameShown(id, EventManager.Instance.Flags) : m_chara_s[id, CHARA_S_NAME];

    /// <summary>-1 for names without a map.</summary>
    public int Map_GetID(string resName) => Map_GetIndex(resName) is var row and not -1 ? m_map_data_i[row, MAP_DATA_I_ID] : -1;

    public int Map_GetIndex(string resName)
    {
        if (resName == RogueMapName && Map_GetIndex(SaveDataManager.Instance.Rogue_GetMapID()) is var floor and not -1)
            return floor;
        for (var row = 0; row < m_map_data_s.GetLength(0); row++)
            if (m_map_data_s[row, MAP_DATA_S_RES] == resName)
                return row;
        return -1;
    }

    public string Map_GetName(int row)
    {
        var save = SaveDataManager.Instance;
        var name = m_map_data_s[row, MAP_DATA_S_NAME];
        return save.Rogue_CheckEnable()
            ? LocaleTextNames.GetLocaleText(650).Replace("【名前】", name).Replace("【番号】", $"{save.Rogue_GetLevel()}")
            : name;
    }
}
