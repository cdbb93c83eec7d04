/*
 * Lists the chapters that Story_StoreIndex yields, in its order, and shows the text of the
 * selected one. Selecting a chapter also writes to the save: ShowDetail marks it as seen and
 * rebuilds its row.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What has happened so far, the newest chapter first.</summary>
sealed class StoryPage : LinePage
{
    const int Seen = 2;

    TextPane _text = null!;

    static LoadDataManager Tables => LoadDataManager.Instance;

    public override int Id => MenuScene.MENU_STORY;

    protected override string Title => GetLocaleText(MENU_STORY_HEADER_ID);

    protected override IEnumerable<ListLine> Lines(int tab) => Tables.Story_StoreIndex().Select(Line);

    static ListLine Line(int chapter) =>
        new(chapter, Tables.Story_GetTitle(chapter)) { Picture = ItemIcons.Current[ConstantName.SKILL_ICON_STORY], IsNew = Mark(chapter) == 1 };

    /// <summary>
    /// Returns a reference into the save's quest table, so assigning to Mark(id) changes the save
    /// data itself. The value 1 means new.
    /// </summary>
    static ref byte Mark(int chapter) => ref SaveDataManager.Instance.Quests.m_quest_by[chapter, SaveDataManager.QUEST_KIND_BY_STORY_NEW];

    protected override void BuildDetail(UiRect screen) => _text = new TextPane(screen.DetailPane());

    protected override void ShowDetail(int id)
    {
        if (id == -1)
        {
            _text.Show(GetLocaleText(UTIL_NOT_LIST_ID), "");
            return;
        }
        // The mark must change before Line runs again, because Line reads it to decide whether the
        // row still counts as new.
        Mark(id) = Seen;
        List.Update(Line(id));
        _text.Show(Tables.Story_GetTitle(id), Util_Game.ConvertCharacterName(Tables.Story_GetText(id)));
    }

    public override void Step()
    {
        _text.KeyProc();
        base.Step();
    }
}
