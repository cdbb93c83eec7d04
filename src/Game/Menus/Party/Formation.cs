using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The rules by which the party may be changed. The heroes stay, and the first of them leads.</summary>
/// <param name="layout">One of the kept formations, or -1 for the party itself.</param>
public sealed class Formation(int layout)
{
    /// <summary>In place of a character: nobody.</summary>
    public const int Nobody = 999;

    const int Hero = 0, Heroine = 1;

    static SaveDataManager Save => SaveDataManager.Instance;

    public int this[int place] => Save.Party_GetID(place, layout);
    public int Count => Save.Party_GetCount(layout);

    /// <summary>The last place is the heroine's companion's: it opens when she is there.</summary>
    public static int Places => Save.Chara_CheckActive(Heroine) ? PARTY_MAX : PARTY_MAX - 1;

    static bool HeroLeads => Save.Party_SearchID(Hero);

    /// <summary>Whether somebody else may stand at a place.</summary>
    public bool CanChange(int place) => this[place] is var now
        && (now == -1 || now != Hero && !Save.Chara_CheckPartyLock(now) && (now != Heroine || HeroLeads));

    /// <summary>Who can come to a place, in the order of all lists; first nobody, where somebody can leave it.</summary>
    public IEnumerable<int> Candidates(int place)
    {
        var ids = new int[LoadDataManager.CHARA_MAX];
        var count = Save.Chara_GetEntryAllIDs(ids, activeOnly: false);
        var others = ids.Take(count).Where(id => id != this[place] && (id != Hero || !HeroLeads)
            && (id != Heroine || HeroLeads || !Save.Party_SearchID(Heroine)));
        return this[place] == -1 || !CanChange(place) ? others : others.Prepend(Nobody);
    }

    /// <summary>Why a change is refused, and about whom the text speaks; 0 when it is not.</summary>
    public (int Text, int Character) Refusal(int place, int pick)
    {
        var now = this[place];
        if (pick == Nobody)
            return now is Hero or Heroine ? (MENU_PARTY_CHECK_TEXT_NOT_RELEASE_ID_ID, now)
                : Count == 1 ? (MENU_PARTY_CHECK_TEXT_NOT_RELEASE_ONE_ID, now)
                : default;
        if (!Save.Chara_CheckActive(pick) || Save.Party_CheckUseOtherTemp(pick, layout))
            return (MENU_PARTY_CHECK_TEXT_NOT_EDIT_ID, pick);
        var from = Save.Party_CheckEntryChara(pick, kind: layout);
        if (from == 0 || from == 1 && !HeroLeads)
            return (MENU_PARTY_CHECK_TEXT_NOT_EDIT_ID, pick);
        return now is Hero or Heroine && from == -1 ? (MENU_PARTY_CHECK_TEXT_NOT_RELEASE_ID_ID, now) : default;
    }

    /// <summary>Two creatures change places, one of them from outside: the new one may take over what the other wore.</summary>
    public bool CanHandOver(int place, int pick) => pick != Nobody && pick >= CHARA_MONSTER_INDEX && this[place] >= CHARA_MONSTER_INDEX
        && Save.Party_CheckEntryChara(pick, kind: layout) == -1;

    public void Change(int place, int pick)
    {
        if (pick == Nobody)
            Save.Party_Release(place, kind: layout);
        else if (Save.Party_CheckEntryChara(pick, kind: layout) is var from and not -1)
            Save.Party_ChangeNumber(place, from, layout);
        else
            Save.Party_Entry(place, pick, layout);
    }

    /// <summary>Closes gaps, with a hero in front.</summary>
    public void Align()
    {
        Save.Party_Align();
        Save.Party_RequestAlign(layout);
    }

    /// <summary>Two characters exchange what they wear, as far as each can use it.</summary>
    public static void HandOver(int first, int second, bool passives)
    {
        var worn = Save.Characters.m_chara_sh;
        for (var slot = CHARA_KIND_SH_WEAPON; slot <= (passives ? CHARA_KIND_SH_SKILL_1 : CHARA_KIND_SH_RING); slot++)
        {
            var (ofFirst, ofSecond) = (worn[first, slot], worn[second, slot]);
            worn[first, slot] = CanWear(first, slot, ofSecond) ? ofSecond : (short)-1;
            worn[second, slot] = CanWear(second, slot, ofFirst) ? ofFirst : (short)-1;
        }
    }

    static bool CanWear(int id, int slot, int row)
    {
        if (slot >= CHARA_KIND_SH_SKILL_0)
            return Save.Chara_CheckSlotRelease(id, slot - CHARA_KIND_SH_SKILL_0);
        var kind = Chara_GetSaveEquipKind(slot);
        return Save.Item_GetDataListIndex(kind, row) is var data and not -1
            && LoadDataManager.Instance.Chara_CheckCanEquip(id, LoadDataManager.Instance.Equip_GetCategory(kind, data));
    }
}
