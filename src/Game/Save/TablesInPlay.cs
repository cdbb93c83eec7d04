using Fernway.Frame;
using Fernway.Save;
using static Fernway.Frame.AssetNames;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

// Where the answer of a table depends on the game being played, or changes it.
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
            ? GetLocaleText(MAP_NAME_ROGUE_FORMAT_ID).Replace("【名前】", name).Replace("【番号】", $"{save.Rogue_GetLevel()}")
            : name;
    }

    /// <summary>The row that speaks for a map now; the first of all for maps about which there is nothing to say.</summary>
    public int MapText_GetArrayP(string mapName) => Math.Max(0, MapTextRow(mapName));

    /// <summary>The name of a place, "" when there is nothing to say about it.</summary>
    public string MapText_GetText(string mapName) => MapTextRow(mapName) == -1 ? "" : Map_GetName(Map_GetIndex(mapName));

    int MapTextRow(string mapName)
    {
        var map = Map_GetID(mapName);
        for (var row = 0; row < m_map_text_i.GetLength(0); row++)
            if (m_map_text_i[row, MAP_TEXT_I_ID] == map && EventManager.Instance.CheckFlag(m_map_text_i[row, MAP_TEXT_I_FLAG]))
                return row;
        return -1;
    }

    /// <summary>With the names that the player has given.</summary>
    public string Story_GetTitle(int row) =>
        Util_Game.ConvertCharacterName(NumberedTitle(m_story_i[row, STORY_I_ID], m_story_s[row, STORY_S_TITLE]));

    /// <summary>The music of a map, by the story's flags. In the sky there is only one.</summary>
    public int Map_GetBGM(int row, bool useRider)
    {
        if (useRider && SaveDataManager.Instance.User_GetRiderType() == eRider.Sora)
            return ConstantName.BGM_SORA;
        foreach (var column in (ReadOnlySpan<int>)[MAP_DATA_I_BGM_EV_FLAG_1, MAP_DATA_I_BGM_EV_FLAG_2])
            if (m_map_data_i[row, column] is var flag and not 0 && EventManager.Instance.CheckFlag(flag))
                return m_map_data_i[row, column + 1];
        return m_map_data_i[row, MAP_DATA_I_BGM];
    }

    /// <summary>Plays the music of <see cref="Map_GetBGM"/>, or stops the music for a map without any.</summary>
    public void Map_PlayBGM(int row, bool useRider)
    {
        if (Map_GetBGM(row, useRider) is var music and not -1)
            AudioManager.Instance.BGM_Play(BgmNames.GetFileName(music), -1, -1, true);
        else
            AudioManager.Instance.BGM_Stop();
    }

    /// <summary>Plays the music of the battle that is about to begin.</summary>
    public void Enc_Tbl_PlayBtlBGM() => AudioManager.Instance.BGM_Play(
        BgmNames.GetFileName(m_enc_tbl_i[UserCacheManager.Instance.m_enc_table_index, ENC_TBL_I_BGM]), -1, -1, true);

    /// <summary>The picture behind the menu, -1 when neither the map nor the last encounter names one.</summary>
    public int Map_GetMenuBGID()
    {
        var here = UserCacheManager.Instance;
        return m_map_data_i[here.m_map_data_p, MAP_MENU_BG] is var own and not -1 ? own : here.m_encounter_last_menu_bg;
    }

    /// <summary>Gives or takes the materials that make a job's level, as far as the job has any.</summary>
    public void Job_SetLevel(int id, int level)
    {
        var save = SaveDataManager.Instance;
        for (var slot = 0; slot <= JOB_I_MAT_3 - JOB_I_MAT_0; slot++)
        {
            var material = m_job_i[id, JOB_I_MAT_0 + slot] - MAT_ID_SUB;
            if (material < 0)
                continue;
            if (slot + 1 < level)
                save.Item_NewAdd(SaveDataManager.ITEM_KIND_MATERIAL, material);
            else
                save.Item_Release(SaveDataManager.ITEM_KIND_MATERIAL, material);
        }
    }

    /// <summary>An enemy that the party has met appears in the monster book.</summary>
    public void Enemy_ReleaseMonsterAlbum(int id)
    {
        if (m_enemy_i[id, ENEMY_I_MONSTER_RELEASE_ID] is var page and not -1)
            SaveDataManager.Instance.Monster_SetRelease(page);
    }
}
