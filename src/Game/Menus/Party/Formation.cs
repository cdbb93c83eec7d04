using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Menus;

/// <summary>The rules by which the party may be changed. The heroes stay, and the first of them leads.</summary>
/// <param name="layout">One of the kept formations, or -1 for the party itself.</param>
public sealed class Formation(int layout)
{
    /// <summary>In place of a character: the place is emptied.</summary>
    public const int Nobody = CharaSelectWindow.SP_INDEX;

    /// <summary>The notices and the question of the party editor.</summary>
    public const int DIALOG_KIND_NOT_EDIT = 0, DIALOG_KIND_NOT_RELEASE_ONE = 1, DIALOG_KIND_PROC_END = 2, DIALOG_KIND_NEED_ONE_CHARA = 3,
        DIALOG_KIND_NOT_RELEASE = 4;

    const int Hero = 0, Heroine = 1;

    static SaveDataManager Save => SaveDataManager.Instance;

    public int this[int place] => Save.Party_GetID(place, layout);
    public int Count => Save.Party_GetCount(layout);

    /// <summary>The fourth place is shown only while the heroine is active.</summary>
    public static int Places => Save.Chara_CheckActive(Heroine) ? PARTY_MAX : PARTY_MAX - 1;

    static bool HeroLeads => Save.Party_SearchID(Hero);

    /// <summary>Whether the picker may be opened for a place.</summary>
    public bool CanChange(int place) => this[place] is var now
        && (now == -1 || now != Hero && !Save.Chara_CheckPartyLock(now) && (now != Heroine || HeroLeads));

    /// <summary>The hero who leads the party itself and is therefore never offered for another place; -1 without one.</summary>
    public static int Leader => HeroLeads ? Hero : Save.Party_SearchID(Heroine) ? Heroine : -1;

    public bool Holds(int character) => Save.Party_CheckEntryChara(character, kind: layout) != -1;

    /// <summary>False for a character that is away in the story, or stands in another kept formation.</summary>
    public bool IsAvailable(int character) => Save.Chara_CheckActive(character) && !Save.Party_CheckUseOtherTemp(character, layout);

    /// <summary>The notice that refuses a change, and the character that it names; null for a change that is allowed.</summary>
    public (int Dialog, int Character)? Refusal(int place, int pick)
    {
        var now = this[place];
        if (pick == Nobody)
            return now is Hero or Heroine ? (DIALOG_KIND_NOT_RELEASE, now)
                : Count == 1 ? (DIALOG_KIND_NOT_RELEASE_ONE, now)
                : null;
        if (!IsAvailable(pick))
            return (DIALOG_KIND_NOT_EDIT, pick);
        var from = Save.Party_CheckEntryChara(pick, kind: layout);
        if (from == 0 || from == 1 && !HeroLeads)
            return (DIALOG_KIND_NOT_EDIT, pick);
        return now is Hero or Heroine && from == -1 ? (DIALOG_KIND_NOT_RELEASE, now) : null;
    }

    /// <summary>Two creatures change places, one of them from outside: the new one may take over what the other wore.</summary>
    public bool CanHandOver(int place, int pick) => pick != Nobody && pick >= CHARA_MONSTER_INDEX && this[place] >= CHARA_MONSTER_INDEX
        && !Holds(pick);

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
