using Fernway.Frame;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Save;

/// <summary>
/// Everybody who can join the party: the two heroes (0 and 1), then the creatures. A record says whether they have, and how they are.
/// </summary>
public sealed class Characters
{
    public readonly short[,] m_chara_sh = new short[LoadDataManager.CHARA_MAX, CHARA_KIND_SH_LENGTH];
    public readonly int[,] m_chara_i = new int[LoadDataManager.CHARA_MAX, CHARA_KIND_I_LENGTH];
    /// <summary>Names that the player gave; "" for the one in the data.</summary>
    public readonly string[] m_chara_s = new string[LoadDataManager.CHARA_MAX];

    public Characters()
    {
        for (var id = 0; id < LoadDataManager.CHARA_MAX; id++)
            Release(id);
    }

    public void Release(int id)
    {
        for (var k = 0; k < CHARA_KIND_SH_LENGTH; k++)
            m_chara_sh[id, k] = (short)(k is >= CHARA_KIND_SH_WEAPON and <= CHARA_KIND_SH_SKILL_1 or >= CHARA_TYPE_SH_JOB ? -1 : 0);
        m_chara_i[id, CHARA_KIND_I_EXP] = 0;
        m_chara_s[id] = "";
    }

    internal void Check(SaveStream stream, LoadDataManager tables)
    {
        for (var id = 0; id < LoadDataManager.CHARA_MAX; id++)
        {
            if (m_chara_sh[id, CHARA_KIND_SH_ENTRY] != 0)
                stream.Check(id, 0, tables.m_chara_i.GetLength(0), "character");
            stream.Check(m_chara_sh[id, CHARA_KIND_SH_LEVEL], 0, ConstantName.PLAYER_LEVEL_MAX + 1, "level");
            stream.Check(m_chara_sh[id, CHARA_TYPE_SH_JOB], -1, tables.m_job_i.GetLength(0), "job");
            for (var slot = CHARA_KIND_SH_WEAPON; slot <= CHARA_KIND_SH_SKILL_1; slot++)
                stream.Check(m_chara_sh[id, slot], -1, slot < CHARA_KIND_SH_SKILL_0 ? WEAPON_SIZE : SKILL_SIZE, "row of the inventory");
            // Half of what there is room for: the next gain comes on top.
            SaveStream.Limit(ref m_chara_i[id, CHARA_KIND_I_EXP], int.MaxValue / 2);
        }
    }

    /// <summary>The name as the player knows it. Nobody knows the hero's at first.</summary>
    public string NameShown(int id, EventFlags flags) =>
        id == 0 && flags[ConstantName.FLAG_UNKNOWN_PLAYER_NAME] ? GetLocaleText(UTIL_UNKNOWN_PLAYER_NAME_ID)
        : m_chara_s[id] != "" ? m_chara_s[id]
        : LoadDataManager.Instance.m_chara_s[id, LoadDataManager.CHARA_S_NAME];
}

public sealed partial class SaveDataManager
{
    /// <summary>Equipment slots hold rows of the inventory, -1 none.</summary>
    public const int
        CHARA_KIND_SH_LEVEL = 0, CHARA_KIND_SH_ENTRY = 1, CHARA_KIND_SH_ACTIVE = 2, CHARA_KIND_SH_WEAPON = 3, CHARA_KIND_SH_ARMOR = 4,
        CHARA_KIND_SH_RING = 5, CHARA_KIND_SH_SKILL_0 = 6, CHARA_KIND_SH_SKILL_1 = 7, CHARA_KIND_SH_PARTY_LOCK = 8, CHARA_TYPE_SH_JOB = 9,
        CHARA_TYPE_SH_JOB_SUB = 10, CHARA_KIND_SH_LENGTH = 11;
    public const int CHARA_KIND_I_EXP = 0, CHARA_KIND_I_LENGTH = 1;
    public const int CHARA_MONSTER_INDEX = 2, CHARA_SLOT_LENGTH = 2;

    /// <summary>What the first hero wears into the tower; the second one has the next item of each.</summary>
    const int ClimberWeapon = 74, ClimberArmor = 120;

    public Characters Characters => Game.Characters;

    LoadDataManager Tables => field ??= LoadDataManager.Instance;

    /// <summary>Makes a character join with the equipment of its data; in the tower everybody starts bare and the heroes as climbers.</summary>
    public void Chara_NewEntry(int id, bool rogueLike = false)
    {
        var record = Characters.m_chara_sh;
        if (record[id, CHARA_KIND_SH_ENTRY] != 0)
            return;
        if (id < CHARA_MONSTER_INDEX)
            record[id, CHARA_TYPE_SH_JOB] = (short)id;
        record[id, CHARA_TYPE_SH_JOB_SUB] = -1;
        if (!rogueLike)
        {
            for (var slot = 0; slot <= CHARA_KIND_SH_SKILL_1 - CHARA_KIND_SH_WEAPON; slot++)
                GiveAndWear(id, CHARA_KIND_SH_WEAPON + slot, Tables.m_chara_i[id, LoadDataManager.CHARA_I_WEAPON + slot]);
            record[id, CHARA_KIND_SH_LEVEL] = (short)Tables.m_chara_i[id, LoadDataManager.CHARA_I_LEVEL];
        }
        else if (id < CHARA_MONSTER_INDEX)
        {
            GiveAndWear(id, CHARA_KIND_SH_WEAPON, ClimberWeapon + id);
            GiveAndWear(id, CHARA_KIND_SH_ARMOR, ClimberArmor + id);
            record[id, CHARA_KIND_SH_LEVEL] = 1;
        }
        else
            record[id, CHARA_KIND_SH_LEVEL] = record[0, CHARA_KIND_SH_LEVEL];
        record[id, CHARA_KIND_SH_ENTRY] = 1;
        record[id, CHARA_KIND_SH_ACTIVE] = 1;
        record[id, CHARA_KIND_SH_PARTY_LOCK] = 0;
        Characters.m_chara_i[id, CHARA_KIND_I_EXP] = 0;
        Chara_CheckAllSlotRelease(id);
    }

    void GiveAndWear(int id, int slot, int item)
    {
        if (item != -1)
            Characters.m_chara_sh[id, slot] = (short)Item_NewAdd(Chara_GetSaveEquipKind(slot), item, achieveCancel: true);
    }

    /// <summary>Forgets a character and takes it out of the party and the kept formations; what it wears is thrown away when asked.</summary>
    public void Chara_Release(int id, bool removeEquipment = false)
    {
        if (!Chara_CheckCanDelete(id))
            return;
        for (var slot = CHARA_KIND_SH_WEAPON; removeEquipment && slot <= CHARA_KIND_SH_SKILL_1; slot++)
            if (Chara_CheckEquip(id, slot))
                Item_Release(Chara_GetSaveEquipKind(slot), Characters.m_chara_sh[id, slot]);
        Characters.Release(id);
        for (var kind = 0; kind < PARTY_KIND_SH_LENGTH; kind++)
            if (Party_CheckEntryChara(id, kind: kind) is var place and not -1)
                Party.m_party_sh[place, kind] = -1;
    }

    /// <summary>One character has to stay, in the game and in the party.</summary>
    public bool Chara_CheckCanDelete(int id) => Chara_GetEntryCount() >= 2 && !Party_IsOnly(id);

    public int Chara_GetLevel(int id) => Characters.m_chara_sh[id, CHARA_KIND_SH_LEVEL];

    /// <summary>Whatever the rules of experience say, the highest level is the last: behind it the tables end.</summary>
    public void Chara_SetLevel(int id, int level) =>
        Characters.m_chara_sh[id, CHARA_KIND_SH_LEVEL] = (short)Math.Clamp(level, 1, ConstantName.PLAYER_LEVEL_MAX);

    public bool Chara_CheckEntry(int id) => Characters.m_chara_sh[id, CHARA_KIND_SH_ENTRY] == 1;
    public bool Chara_CheckActive(int id) => Characters.m_chara_sh[id, CHARA_KIND_SH_ACTIVE] == 1;

    public void Chara_SetActive(int id, bool active)
    {
        if (!active && Party_IsOnly(id))
            return;
        Characters.m_chara_sh[id, CHARA_KIND_SH_ACTIVE] = (short)(active ? 1 : 0);
        if (active)
            return;
        Chara_SetPartyLock(id, false);
        Party_ReleaseAtCharaID(id);
    }

    public bool Chara_CheckPartyLock(int id) => Characters.m_chara_sh[id, CHARA_KIND_SH_PARTY_LOCK] == 1;
    public void Chara_SetPartyLock(int id, bool locked) => Characters.m_chara_sh[id, CHARA_KIND_SH_PARTY_LOCK] = (short)(locked ? 1 : 0);

    public void Chara_AllPartyLockRelease()
    {
        for (var id = 0; id < LoadDataManager.CHARA_MAX; id++)
            Chara_SetPartyLock(id, false);
    }

    /// <summary>Only the heroes have one; -1 for all others.</summary>
    public int Chara_GetJob(int id) => id is 0 or 1 ? Characters.m_chara_sh[id, CHARA_TYPE_SH_JOB] : -1;
    public void Chara_SetJob(int id, int job) => Characters.m_chara_sh[id, CHARA_TYPE_SH_JOB] = (short)job;

    public int Chara_GetElement(int id) => Tables.m_chara_i[id, LoadDataManager.CHARA_I_ELEMENT];

    /// <summary>A hero's job, a creature's species.</summary>
    public string Chara_GetJobText(int id, bool needLevel) => Chara_GetJob(id) switch
    {
        -1 => GetLocaleText(UTIL_TRIBE_FORMAT_ID).Replace("【名前】", Tables.Chara_GetTribe(id)),
        var job => GetLocaleText(UTIL_JOB_FORMAT_ID).Replace("【名前】", Tables.Job_GetText(job, needLevel)),
    };
}
