using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>The jobs that a hero may take, created for the hero's id. A press on a row tells its job.</summary>
sealed class JobList : ScrollListController
{
    const float IconSize = 64;

    sealed class Node(UiRect box, ButtonItemList button) : ListNode(box, button)
    {
        public ItemIcon Icon { get; } = new(box.Box("icon").Pin(0, 0.5f).At(12, 1).Sized(IconSize, IconSize));
        public Label Name { get; } = box.Box("name").Fill(IconSize + 28, 0, Kit.Gap).Text("", alignment: new(0, 0.5f));
    }

    /// <summary>A single -1 stands for an empty list.</summary>
    readonly List<int> m_p_list = [];

    /// <param name="window">Has its size and its frame already.</param>
    public static JobList AddTo(UiRect window)
    {
        var view = window.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Gap, Kit.Margin);
        var row = new Vector2(view.Size.X - 28, Kit.RowHeight);
        return view.List(new JobList { SelfData = new ScrollListSetting(row) { LayoutSpacing = new(0, 8) } });
    }

    protected override int SetNodeCreateLength(int hero)
    {
        m_p_list.Clear();
        m_p_list.AddRange(SaveDataManager.Instance.Job_GetOpenIDs(hero).DefaultIfEmpty(-1));
        return m_p_list.Count;
    }

    protected override ListNode MakeNode(UiRect box) => new Node(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var (row, job) = ((Node)node, m_p_list[index]);
        row.Button.SelectIndex = job;
        row.Icon.SetIconDataAtTexture(job == -1 ? -1 : ConstantName.SKILL_ICON_JOB);
        row.Name.SetFitted(JobPanel.NameOf(job), Kit.TextSmall);
    }
}
