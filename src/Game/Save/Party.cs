using Fernway.Frame;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>Four places, in the current formation and in three kept ones; -1 is an empty place. The first member leads.</summary>
public sealed class Party
{
    public readonly short[,] m_party_sh = new short[PARTY_MAX, PARTY_KIND_SH_LENGTH];

    public Party()
    {
        for (var p = 0; p < PARTY_MAX; p++)
            for (var kind = 0; kind < PARTY_KIND_SH_LENGTH; kind++)
                m_party_sh[p, kind] = -1;
    }

    /// <param name="onMap">The game has begun: without a leader it could not go on.</param>
    internal void Check(SaveStream stream, LoadDataManager tables, bool onMap)
    {
        if (onMap && Enumerable.Range(0, PARTY_MAX).All(place => m_party_sh[place, PARTY_KIND_SH_ID] == -1))
            stream.Refuse("the party is empty");
        foreach (var id in m_party_sh)
            stream.Check(id, -1, tables.m_chara_i.GetLength(0), "character");
    }
}

// A locked member keeps its place: the story needs it there. The last one stays as well, locked or not: without anybody the game could
// not go on. Operations that would take either away change nothing.
public sealed partial class SaveDataManager
{
    public const int PARTY_MAX = ConstantName.PARTY_MAX_LENGTH;
    public const int PARTY_KIND_SH_ID = 0, PARTY_KIND_SH_ID_TEMP_A = 1, PARTY_KIND_SH_ID_TEMP_B = 2, PARTY_KIND_SH_ID_TEMP_C = 3,
        PARTY_KIND_SH_LENGTH = 4;

    public Party Party => Game.Party;

    /// <summary>Formation -1 is the current one, here and below.</summary>
    ref short Place(int p, int kind) => ref Party.m_party_sh[p, Math.Max(kind, PARTY_KIND_SH_ID)];

    public bool Party_CheckCanEntry(int id) => Chara_CheckEntry(id) && Chara_CheckActive(id);

    public bool Party_CheckWriteEntry(int p, int kind = -1) => Place(p, kind) is var id && (id == -1 || !Chara_CheckPartyLock(id));

    public void Party_Entry(int p, int id, int kind)
    {
        if (Party_CheckCanEntry(id) && Party_CheckWriteEntry(p, kind))
            Place(p, kind) = (short)id;
    }

    /// <summary>Joins at the first empty place, or in place of the last member when that is allowed.</summary>
    public void Party_Entry(int id, bool overwrite)
    {
        if (Party_SearchID(id))
            return;
        var free = Party_CheckEntryChara(-1);
        if (free != -1 || overwrite)
            Party_Entry(free != -1 ? free : PARTY_MAX - 1, id, -1);
    }

    /// <summary>Empties a place, in one formation or, whichever character stands there, in all of them.</summary>
    public void Party_Release(int p, bool initialize = false, int kind = -1)
    {
        if (initialize)
            for (var each = 0; each < PARTY_KIND_SH_LENGTH; each++)
                Place(p, each) = -1;
        else if (Party_CheckWriteEntry(p, kind) && Party_GetCount(kind) > 1)
            Place(p, kind) = -1;
    }

    public void Party_ReleaseAtCharaID(int id)
    {
        if (Party_CheckEntryChara(id) is var p and not -1)
            Party_Release(p);
    }

    public int Party_GetID(int p, int kind = -1) => Place(p, kind);

    public int Party_GetCount(int kind = -1)
    {
        var count = 0;
        for (var p = 0; p < PARTY_MAX; p++)
            if (Place(p, kind) != -1)
                count++;
        return count;
    }

    /// <summary>The party is this character alone.</summary>
    public bool Party_IsOnly(int id) => Party_GetCount() == 1 && Party_SearchID(id);

    /// <summary>The n-th member, empty places not counted; -1 when there are fewer.</summary>
    public int Party_GetCharacterIDAtOrder(int index, int kind = -1)
    {
        for (var p = 0; p < PARTY_MAX; p++)
            if (Place(p, kind) != -1 && index-- == 0)
                return Place(p, kind);
        return -1;
    }

    /// <summary>The place where a character stands, or whether it stands at this one; -1 when not.</summary>
    public int Party_CheckEntryChara(int id, int at = -1, int kind = -1)
    {
        for (var p = 0; p < PARTY_MAX; p++)
            if (Place(p, kind) == id && (at == -1 || at == p))
                return p;
        return -1;
    }

    public bool Party_SearchID(int id) => Party_CheckEntryChara(id) != -1;

    public void Party_ChangeNumber(int p1, int p2, int kind = -1) => (Place(p1, kind), Place(p2, kind)) = (Place(p2, kind), Place(p1, kind));

    /// <summary>Closes the gaps; the members keep their order.</summary>
    public void Party_RequestAlign(int kind = -1)
    {
        var next = 0;
        for (var p = 0; p < PARTY_MAX; p++)
            if (Place(p, kind) != -1)
                Party_ChangeNumber(next++, p, kind);
    }

    /// <summary>A hero leads: the first one, or the second when the first is away.</summary>
    public void Party_Align()
    {
        var p = Party_CheckEntryChara(0) is var first and not -1 ? first : Party_CheckEntryChara(1);
        if (p != -1)
            Party_ChangeNumber(0, p);
    }

    public void Party_NowEntryCharaLock()
    {
        for (var p = 0; p < PARTY_MAX; p++)
            if (Party_GetID(p) is var id and not -1)
                Chara_SetPartyLock(id, true);
    }

    /// <summary>Forgets the kept formations and every lock.</summary>
    public void Party_ResetTemp()
    {
        for (var kind = PARTY_KIND_SH_ID_TEMP_A; kind < PARTY_KIND_SH_LENGTH; kind++)
            for (var p = 0; p < PARTY_MAX; p++)
                Place(p, kind) = -1;
        Chara_AllPartyLockRelease();
    }

    /// <summary>Adds a character to a kept formation and locks it.</summary>
    public void Party_TempInitialize(int kind, int id)
    {
        var free = Party_CheckEntryChara(-1, kind: kind);
        var known = Party_CheckEntryChara(id, kind: kind);
        if (free == -1 || known != -1 && known < free)
            return;
        Place(free, kind) = (short)id;
        Chara_SetPartyLock(id, true);
    }

    /// <summary>A kept formation becomes the party, but for those who are not in the game.</summary>
    public void Party_TempCopy(int kind)
    {
        for (var p = 0; p < PARTY_MAX; p++)
            if (Place(p, kind) is var id and not -1 && !Chara_CheckEntry(id))
                Place(p, kind) = -1;
        if (Party_GetCount(kind) == 0)
            return;
        for (var p = 0; p < PARTY_MAX; p++)
            Place(p, PARTY_KIND_SH_ID) = Place(p, kind);
    }

    /// <summary>The character stands in a kept formation other than this one.</summary>
    public bool Party_CheckUseOtherTemp(int id, int kind)
    {
        for (var other = PARTY_KIND_SH_ID_TEMP_A; kind != -1 && other < PARTY_KIND_SH_LENGTH; other++)
            if (other != kind && Party_CheckEntryChara(id, kind: other) != -1)
                return true;
        return false;
    }
}
