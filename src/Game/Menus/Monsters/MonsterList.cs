using Fernway.Save;
using Fernway.Script;

namespace Fernway.Menus;

/// <summary>Every monster of the book, numbered; those that the party has not met have no name yet.</summary>
sealed class MonsterList : NameList
{
    static LoadDataManager Tables => LoadDataManager.Instance;

    protected override IEnumerable<int> Entries() =>
        Enumerable.Range(0, Tables.m_monster_length).Where(static row => Tables.Monster_GetSort(row) != -1).OrderBy(Tables.Monster_GetSort);

    protected override (string, int, bool) Describe(int row, int position)
    {
        var name = row != -1 && SaveDataManager.Instance.Monster_CheckRelease(row)
            ? Tables.Monster_GetName(row)
            : LocaleTextNames.GetLocaleText(LocaleTextNames.MENU_MONSTER_NOT_FOUND_NAME_ID);
        return ($"No.{position + 1:00}  {name}", -1, false);
    }
}
