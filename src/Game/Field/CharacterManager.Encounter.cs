namespace Fernway.Field;

// Who comes upon the party while it walks.
public sealed partial class CharacterManager
{
    /// <summary>The paying enemy never shows itself there.</summary>
    const int MapWithoutGold = 128;

    EncounterController[] m_enc_list = [];

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>The stretches of a map, and the sea around it. Chips that were counted on the last map still count.</summary>
    public void Encounter_Register()
    {
        var save = SaveDataManager.Instance;
        var stretches = save.Rogue_CheckEnable()
            ? [new EncounterController(save.Rogue_GetEnemyTable(), area: null)]
            : Tables.Enc_List_GetRows(UserCacheManager.Instance.m_map_id).Select(static zone => new EncounterController(
                Tables.Enc_List_GetTableID(zone), Tables.Enc_List_CheckAllCollision(zone) ? null : Tables.Enc_List_GetRect(zone),
                Tables.Enc_List_GetDisableFlag(zone)));
        var before = m_enc_list;
        m_enc_list = [.. stretches, new EncounterController(EncounterController.UMI_TABLE_ID, area: null, onSea: true)];
        for (var i = 0; i < Math.Min(before.Length, m_enc_list.Length); i++)
            m_enc_list[i].Step = before[i].Step;
        RememberMenuBG(Array.Find(m_enc_list, stretch => stretch.Applies(Leader!.Reach, save.User_GetRiderType())));
    }

    /// <summary>Counts the chips that the party walks, on foot or on the sea.</summary>
    /// <returns>True when it meets somebody: whom, the cache knows.</returns>
    public bool Encounter_CheckEncounter()
    {
        var (events, save) = (EventManager.Instance, SaveDataManager.Instance);
        var rider = save.User_GetRiderType();
        if (events.Flags[ConstantName.FLAG_ENCOUNTER_DISABLE] || !Leader!.CheckMoveDistanceOverOneChipSize() || rider is not (eRider.None or eRider.Umi))
            return false;
        if (MeetsSpecial(events, save, rider))
            return true;
        if (save.Rogue_CheckEnable() && save.Rogue_GetEncounterCount() >= Tables.m_rogue_enc_limit)
            return false;

        foreach (var stretch in m_enc_list)
        {
            if (!stretch.Applies(Leader.Reach, rider))
                continue;
            RememberMenuBG(stretch);
            if (!stretch.CountDown(Engine.Current.Random))
                continue;
            foreach (var each in m_enc_list)
                each.Step = null;
            var battle = stretch.DrawBattle(Engine.Current.Random);
            if (battle == -1)
                return false;
            save.Rogue_AddEncounterCount();
            Meet(battle);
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
            Meet(Tables.Enc_SP_GetTable_Gold(), gold: true);
            return true;
        }
        if (rider != eRider.Umi && cache.m_map_type == eMapType.World && !events.CheckFlag(Tables.Enc_SP_GetFlag_Keeper())
            && Tables.Enc_SP_CheckEncounter_Keeper(save.User_Enc_SP_AddCount_Keeper(1)))
        {
            save.User_Enc_SP_ResetCount_Keeper();
            Meet(Tables.Enc_SP_GetTable_Keeper(save.User_Enc_SP_GetKillCount()), keeper: true);
            return true;
        }
        return false;
    }

    /// <summary>The rare ones bring no scenery of their own: they are met in that of the stretch.</summary>
    void Meet(int battle, bool gold = false, bool keeper = false)
    {
        var rider = SaveDataManager.Instance.User_GetRiderType();
        var scenery = gold || keeper
            ? Array.Find(m_enc_list, stretch => stretch.Applies(Leader!.Reach, rider))?.DrawScenery(Engine.Current.Random) ?? -1
            : -1;
        UserCacheManager.Instance.SetEncounterTable(battle, gold, keeper, rogue_boss: false, scenery);
    }

    static void RememberMenuBG(EncounterController? stretch)
    {
        if (stretch != null)
            UserCacheManager.Instance.m_encounter_last_menu_bg = stretch.MenuBG;
    }
}
