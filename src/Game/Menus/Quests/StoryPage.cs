/*
 * Builds the story page and keeps its right half in step with the list at the left. Build creates
 * the list, the title and the text, and hands Story_SetViewData to a ListChoice, which calls it
 * with the chapter to show. Step passes the keys and the press of each frame to that choice. Build
 * has to run before Step and Opened, since both use the choice it makes.
 */
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What has happened so far: the chapters at the left, and the chosen one told at the right.</summary>
sealed class StoryPage : MenuPage
{
    const float STORY_TEXT_W = 580;

    ListChoice _choice = null!;
    Label _title = null!;
    FittingText _text = null!;

    public override int Id => MenuScene.MENU_STORY;

    public override void Step()
    {
        _choice.KeyProc();
        _choice.Press(ReadPress().Index);
    }

    protected override void Build(UiRect screen)
    {
        const float Height = 900, Top = -Kit.PageTop - Kit.Gap, Side = 170;
        AddHeader(screen, GetLocaleText(MENU_STORY_HEADER_ID));
        var view = NameList.View(screen.Box("left_ui").Pin(0, 1).At(Side, Top).Sized(800, Height).Window());
        var list = view.List(new StoryList { SelfData = NameList.Setting(view) });

        var page = screen.Box("right_ui").Pin(1, 1).At(-Side, Top).Sized(STORY_TEXT_W + 160, Height).Window();
        _title = page.Box("title").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(STORY_TEXT_W + 80, 70).Text("", color: Kit.Orange);
        page.Box("line").Pin(0.5f, 1).At(0, -116).Sized(STORY_TEXT_W, 3).Fill(Kit.Rule);
        var text = page.Box("text").Pin(0.5f, 1).At(0, -144).Sized(STORY_TEXT_W, Height - 144 - Kit.Margin);
        text.Text("", alignment: new(0, 1));
        _text = text.Object.Add<FittingText>();
        _choice = new ListChoice(screen, list, Story_SetViewData);
    }

    protected override void Opened() => _choice.Fill(0);

    void Story_SetViewData(int chapter)
    {
        var tables = LoadDataManager.Instance;
        // Showing a chapter is what makes it seen. Chapter -1 stands for no chapter: it fails the
        // range check in ClearNewFlag, so no mark is touched, and it gets a stock title and an
        // empty text.
        StoryList.ClearNewFlag(chapter);
        _title.SetFitted(chapter == -1 ? GetLocaleText(UTIL_NOT_LIST_ID) : tables.Story_GetTitle(chapter), Kit.TextNormal);
        _text.SetScrollText_ScrollHideTextMinimum(chapter == -1 ? "" : Util_Game.ConvertCharacterName(tables.Story_GetText(chapter)));
    }
}
