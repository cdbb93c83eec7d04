/*
 * Fills a scrolling list with a member's skills or passives, depending on the tab.
 * SetNodeCreateLength gathers the ids and gives the row count, then SetNodeUnique fills a row from
 * the id at its index. Member has to be set before the list is created.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>The skills or the passives of a member, those that cannot be used now in grey.</summary>
public sealed class SkillUseScrollList(BattleRules battle) : ScrollListController
{
    public const int TabSkills = 0, TabPassives = 1;

    sealed class Row(UiRect box, ButtonItemList button) : ListNode(box, button)
    {
        public Image Icon { get; } = Cell(box, 16, 48).Object.Add<Image>();
        public Label Name { get; } = Cell(box, 80, 480).Text("", Kit.TextNormal, alignment: new(0, 0.5f));
        public Label Cost { get; } = Cell(box, 570, 130).Text("", Kit.TextSmall, Kit.Blue, new(1, 0.5f));

        static UiRect Cell(UiRect box, float x, float width)
        {
            var cell = box.Box("cell").Sized(width, 48);
            return cell.Pin(0, 0.5f).At(x, 0);
        }
    }

    /// <summary>
    /// Holds only real ids, so an index here can differ from the member's slot: slots 5, -1, 8
    /// become 5, 8, and row 1 is id 8.
    /// </summary>
    readonly List<int> _ids = [];
    int _tab;

    public PlayerData Member { get; set; } = null!;

    /// <summary>The id of an entry, -1 when there is none.</summary>
    public int this[int index] => index >= 0 && index < _ids.Count ? _ids[index] : -1;

    protected override int SetNodeCreateLength(int tab)
    {
        // Kept because SetNodeUnique is not told the tab, yet must pick the table that the ids
        // belong to.
        _tab = tab;
        _ids.Clear();
        _ids.AddRange((tab == TabSkills ? Member.m_skill_ids : Member.m_psv_ids).Where(static id => id >= 0));
        return _ids.Count;
    }

    protected override ListNode MakeNode(UiRect box) => new Row(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var (row, id, data) = ((Row)node, _ids[index], battle.Data);
        row.Button.SelectIndex = index;
        row.Icon.Sprite = ItemIcons.Current[_tab == TabSkills ? data.m_skill_i[id, SKILL_I_ICON_ID] : data.m_psv_i[id, PSV_I_ICON_ID]];
        row.Name.Text = _tab == TabSkills ? data.Skill_GetName(id, true, Member.m_self_id) : data.Psv_GetName(id, true, Member.m_self_id);
        row.Cost.Text = _tab == TabSkills ? $"SP {data.Skill_GetLostSpValue(id)}" : "";
        // The tab is tested first, so a passive's id is never checked as a skill. A negative
        // answer greys the name.
        row.Name.Color = Kit.Ink.WithAlpha(_tab == TabPassives || battle.Skill_CheckCanUse(Member, id) >= 0 ? 1 : 0.4f);
    }
}
