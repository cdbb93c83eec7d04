using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A page about things that have a name and something to tell.</summary>
public abstract class LinePage : ListPage
{
    protected LineList List { get; private set; } = null!;

    protected abstract IEnumerable<ListLine> Lines(int tab);
    protected virtual string EmptyText(int tab) => GetLocaleText(UTIL_NOT_LIST_ID);

    protected override ScrollListController AddList(UiRect pane) => List = LineList.AddTo(pane, Lines, EmptyText);
}
