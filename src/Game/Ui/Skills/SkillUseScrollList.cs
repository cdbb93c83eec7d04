using System.Numerics;
using Fernway.Battle;

namespace Fernway.Ui;

/// <summary>
/// A list of skills or passives. Its owner hands it the ids and then creates it for a tab; a press on a row tells the row's id.
/// </summary>
public sealed class SkillUseScrollList : ScrollListController
{
    public const int TAB_SKILL = 0, TAB_PSV = 1;

    sealed class Node(UiRect box, ButtonItemList button) : ListNode(box, button)
    {
        public SkillRow Row { get; } = new(box);
    }

    /// <summary>A single -1 stands for an empty list.</summary>
    readonly List<int> m_indexes = [];
    readonly List<bool> m_can_use = [];
    int m_list_kind, chara_id = -1;
    bool m_check_can_use;

    /// <param name="window">Has its size and its frame already.</param>
    public static SkillUseScrollList AddTo(UiRect window)
    {
        var view = window.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        var row = new Vector2(view.Size.X - Kit.Margin, Kit.RowHeight);
        return view.List(new SkillUseScrollList { SelfData = new ScrollListSetting(row) { LayoutSpacing = new(0, 8) } });
    }

    /// <param name="chara">The character whose star levels the names show, or -1.</param>
    /// <param name="checkCanUse">Greys the skills that <see cref="SetCanUse"/> finds unusable.</param>
    public void ClearIndexes(int chara, bool checkCanUse)
    {
        (chara_id, m_check_can_use) = (chara, checkCanUse);
        m_indexes.Clear();
        m_can_use.Clear();
    }

    /// <summary>Appends an entry.</summary>
    public void SetIndexes(int id) => m_indexes.Add(id);

    /// <summary>The first id, -1 for an empty list.</summary>
    public int GetFirstIndex() => m_indexes.Count > 0 ? m_indexes[0] : -1;

    /// <summary>Asks the rules of a battle which of the listed skills a fighter can use now.</summary>
    public void SetCanUse(BattleRules battle, BaseData fighter)
    {
        m_can_use.Clear();
        foreach (var id in m_indexes)
            m_can_use.Add(id >= 0 && battle.Skill_CheckCanUse(fighter, id) >= 0);
    }

    protected override int SetNodeCreateLength(int kind)
    {
        m_list_kind = kind;
        if (m_indexes.Count == 0)
            m_indexes.Add(-1);
        return m_indexes.Count;
    }

    protected override ListNode MakeNode(UiRect box) => new Node(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var usable = m_list_kind != TAB_SKILL || !m_check_can_use || index < m_can_use.Count && m_can_use[index];
        ((Node)node).Row.Show(m_list_kind == TAB_PSV, m_indexes[index], chara_id, usable);
        node.Button.SelectIndex = m_indexes[index];
    }
}
