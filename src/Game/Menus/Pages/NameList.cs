using System.Numerics;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>
/// A list of things by name, each perhaps with an icon and a New mark. A press on a row tells the thing's id. An empty list has one row,
/// with the id -1.
/// </summary>
abstract class NameList : ScrollListController
{
    const float IconSize = 64, Inset = 24, MarkRoom = 100;

    readonly List<int> m_index_list = [];

    /// <summary>The tab that the list was built for.</summary>
    protected int m_self_kind { get; private set; }

    /// <summary>The layout of a list in one of a page's two windows.</summary>
    public static ScrollListSetting Setting(UiRect view) =>
        new(new Vector2(view.Size.X - Kit.Margin, Kit.RowHeight)) { LayoutSpacing = new(0, 8) };

    /// <summary>The part of a window that a list scrolls in.</summary>
    public static UiRect View(UiRect window) => window.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);

    protected abstract IEnumerable<int> Entries();

    /// <returns>Its icon is -1 for none.</returns>
    protected abstract (string Name, int Icon, bool IsNew) Describe(int id, int position);

    protected override int SetNodeCreateLength(int kind)
    {
        m_self_kind = kind;
        m_index_list.Clear();
        m_index_list.AddRange(Entries().DefaultIfEmpty(-1));
        return m_index_list.Count;
    }

    protected override ListNode MakeNode(UiRect box) => new Row(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var row = (Row)node;
        var (name, icon, isNew) = Describe(row.Button.SelectIndex = m_index_list[index], index);
        row.Icon.SetIconDataAtTexture(icon);
        row.Name.Object.Rect.Fill(left: icon < 0 ? Inset : IconSize + Inset, right: isNew ? MarkRoom : Inset);
        row.Name.SetFitted(name, LocaleFontNames.GetLocaleFont_Size(LocaleFontNames.MENU_ITEM_TAG_NAME_ID));
        row.New.Active = isNew;
    }

    sealed class Row(UiRect box, ButtonItemList button) : ListNode(box, button)
    {
        public ItemIcon Icon { get; } = new(box.Box("quest_icon").Pin(0, 0.5f).At(12, 0).Sized(IconSize, IconSize));
        public Label Name { get; } = box.Box("name").Fill().Text("", Kit.TextSmall, alignment: new(0, 0.5f));
        public SceneObject New { get; } = box.Box("icon").Pin(1, 0.5f).At(-16, 0).Sign("new").Object;
    }
}
