namespace Fernway.Field;

// Who is seen on a floor of the tower.
public sealed partial class CharacterManager
{
    /// <summary>The stairs, or the guard who stands on them as long as he is not beaten. The scripts of the floor learn which.</summary>
    public void NPC_SetRogueLikeActiveON()
    {
        var (save, flags) = (SaveDataManager.Instance, EventManager.Instance.Flags);
        var guarded = save.Rogue_CheckBoss() && save.Rogue_AliveBoss();
        foreach (var person in m_npc_list)
            person.IsActive = person.Data.m_self_id switch
            {
                SaveDataManager.ROGUE_NPC_ID_EXIT => !guarded,
                SaveDataManager.ROGUE_NPC_ID_BOSS => guarded,
                _ => true,
            };
        flags[ConstantName.FLAG_ROGUE_EXIT] = !guarded;
        flags[ConstantName.FLAG_ROGUE_BOSS_ALIVE] = guarded;
        flags[ConstantName.FLAG_ROGUE_BOSS_DEAD] &= save.Rogue_CheckBoss();
    }
}
