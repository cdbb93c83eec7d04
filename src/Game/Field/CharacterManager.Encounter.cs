using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Field;

// The enemies that come upon the party while it walks.
public sealed partial class CharacterManager
{
    /// <summary>The paying enemy never shows itself there.</summary>
    const int MapWithoutGold = 128;

    EncounterController[] m_enc_list = [];

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>The areas of a map, and the sea around it. Chips that were counted on the last map still count.</summary>
    public void Encounter_Register()
    {
        var save = SaveDataManager.Instance;
        var areas = save.Rogue_CheckEnable()
            ? [new EncounterController(save.Rogue_GetEnemyTable(), area: null)]
            : Tables.Enc_List_GetRows(UserCacheManager.Instance.m_map_id).Select(static zone => new EncounterController(
                Tables.Enc_List_GetTableID(zone), Tables.Enc_List_CheckAllCollision(zone) ? null : Tables.Enc_List_GetRect(zone),
                Tables.Enc_List_GetDisableFlag(zone)));
        var before = m_enc_list;
        m_enc_list = [.. areas, new EncounterController(EncounterController.UMI_TABLE_ID, area: null, onSea: true)];
        for (var i = 0; i < Math.Min(before.Length, m_enc_list.Length); i++)
            m_enc_list[i].m_step = before[i].m_step;
    }

    /// <summary>Gives the menu its picture before the first chip of a map is walked.</summary>
    public void Encounter_SearchMenuBG(eRider rider)
    {
        if (AreaUnderLeader(rider) is { } area)
            UserCacheManager.Instance.m_encounter_last_menu_bg = area.GetMenuBGID();
    }

    /// <summary>Counts the chips that the party walks, on foot or on the sea.</summary>
    /// <returns>True when it meets enemies; the cache then holds the battle.</returns>
    public bool Encounter_CheckEncounter(eRider rider)
    {
        var (events, save) = (EventManager.Instance, SaveDataManager.Instance);
        if (events.Flags[ConstantName.FLAG_ENCOUNTER_DISABLE] || !Leader.CheckMoveDistanceOverOneChipSize()
            || rider is not (eRider.None or eRider.Umi))
            return false;
        if (MeetsSpecial(events, save, rider))
            return true;
        if (save.Rogue_CheckEnable() && save.Rogue_GetEncounterCount() >= Tables.m_rogue_enc_limit)
            return false;

        foreach (var area in m_enc_list)
        {
            if (!area.CheckEncounterNeed(GetMainCollRect(), rider))
                continue;
            UserCacheManager.Instance.m_encounter_last_menu_bg = area.GetMenuBGID();
            if (!area.CheckEncounter(Engine.Current.Random))
                continue;
            foreach (var each in m_enc_list)
                each.StepReset();
            var battle = area.GetTableIndex(Engine.Current.Random);
            if (battle == -1)
                return false;
            save.Rogue_AddEncounterCount();
            UserCacheManager.Instance.SetEncounterTable(battle, false, false, false, -1);
            return true;
        }
        return false;
    }

    /// <summary>Two rare enemies wait for the party's chips on all dungeon and world maps together.</summary>
    bool MeetsSpecial(EventManager events, SaveDataManager save, eRider rider)
    {
        var cache = UserCacheManager.Instance;
        if (cache.m_map_type is not (eMapType.Dungeon or eMapType.World))
            return false;
        if (!events.CheckFlag(Tables.Enc_SP_GetFlag_Gold()) && cache.m_map_id != MapWithoutGold
            && Tables.Enc_SP_CheckEncounter_Gold(save.User_Enc_SP_AddCount_Gold(1)))
        {
            save.User_Enc_SP_ResetCount_Gold();
            cache.SetEncounterTable(Tables.Enc_SP_GetTable_Gold(), true, false, false, Encounter_SearchBtlBG(rider));
            return true;
        }
        if (rider != eRider.Umi && cache.m_map_type == eMapType.World && !events.CheckFlag(Tables.Enc_SP_GetFlag_Keeper())
            && Tables.Enc_SP_CheckEncounter_Keeper(save.User_Enc_SP_AddCount_Keeper(1)))
        {
            save.User_Enc_SP_ResetCount_Keeper();
            var battle = Tables.Enc_SP_GetTable_Keeper(save.User_Enc_SP_GetKillCount());
            cache.SetEncounterTable(battle, false, true, false, Encounter_SearchBtlBG(rider));
            return true;
        }
        return false;
    }

    /// <summary>The rare enemies bring no scenery of their own: a battle of the area under the leader lends them its own.</summary>
    public int Encounter_SearchBtlBG(eRider rider) => AreaUnderLeader(rider)?.DrawScenery(Engine.Current.Random) ?? -1;

    EncounterController? AreaUnderLeader(eRider rider) => Array.Find(m_enc_list, area => area.CheckEncounterNeed(GetMainCollRect(), rider));
}
