/*
 * Lists what one character has learned, in a skill tab and a passive tab, and describes the chosen
 * row in a text pane. Lines builds the rows from the saved level, and ShowDetail looks a row's id
 * up again for its texts. An id means nothing without its tab, since skills and passives have
 * separate tables, so both methods must branch on the tab in the same way.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a character has learned: skills, and the passives that work by themselves.</summary>
sealed class SkillPage(int character) : LinePage
{
    /// <summary>
    /// Index into TabNames; the other index, 1, is the passives and is reached as the else case.
    /// </summary>
    const int TAB_SKILL = 0;
    static readonly int[] TabNames = [UTIL_SKILL_ID, UTIL_PSV_ID];

    TextPane _text = null!;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public override int Id => MenuScene.MENU_SKILL;

    protected override string Title => $"{Tables.Chara_GetName(character, true)}  {GetLocaleText(MENU_SKILL_HEADER_ID)}";
    protected override ReadOnlySpan<int> TabTexts => TabNames;

    protected override IEnumerable<ListLine> Lines(int tab)
    {
        // The level limits both lists, so it is read anew from the save whenever the lines are
        // asked for.
        var level = Save.Chara_GetLevel(character);
        if (tab == TAB_SKILL)
            return Tables.Chara_GetLearnSkillIDs(character, level).Select(id => new ListLine(id, Tables.Skill_GetName(id, true, character))
            {
                Picture = ItemIcons.Current[Tables.m_skill_i[id, SKILL_I_ICON_ID]],
                Note = $"{Tables.Skill_GetLostSpValue(id)}",
            });
        // Passives come from two sources: those learned by level, then those worn in the passive
        // slots. A slot without one holds -1, which has no row in the table and must be dropped
        // before the names and icons are looked up.
        return Tables.Chara_GetLearnPsvIDs(character, level)
            .Concat(Enumerable.Range(0, CHARA_SLOT_LENGTH).Select(slot => Save.Chara_GetEquipID(character, CHARA_KIND_SH_SKILL_0 + slot)))
            .Where(static id => id != -1)
            .Select(id => new ListLine(id, Tables.Psv_GetName(id, true, character))
            {
                Picture = ItemIcons.Current[Tables.m_psv_i[id, PSV_I_ICON_ID]],
            });
    }

    protected override void BuildDetail(UiRect screen) => _text = new TextPane(screen.DetailPane());

    protected override void ShowDetail(int id)
    {
        // -1 means that no line is selected, so no table may be read with it.
        if (id == -1)
            _text.Show(GetLocaleText(UTIL_NOT_LIST_ID), "");
        else if (Tab == TAB_SKILL)
            _text.Show(Tables.Skill_GetName(id, true, character), $"{Facts(id)}\n\n{Tables.Skill_GetText(id)}");
        else
            _text.Show(Tables.Psv_GetName(id, true, character), Tables.Psv_GetText(id));
    }

    /// <summary>
    /// Gives three lines: type and cost, element and damage, target and range. The cost goes into a
    /// marker within the localized text, so a translation has to keep that marker.
    /// </summary>
    string Facts(int id) => string.Join('\n',
        $"{Tables.Skill_GetTypeName(id)}  {GetLocaleText(UTIL_LOST_SP_ID).Replace("【消費する数値】", $"{Tables.Skill_GetLostSpValue(id)}")}",
        $"{GetLocaleText(SKILL_TAB_ELEMENT_ID)}: {((eElement)Tables.m_skill_i[id, SKILL_I_ELEMENT]).GetName()}   "
            + $"{GetLocaleText(SKILL_TAB_DAMAGE_ID)}: {Power(id)}",
        $"{GetLocaleText(SKILL_TAB_TARGET_ID)}: {Tables.Skill_GetTargetName(id, true, character)}   "
            + $"{GetLocaleText(SKILL_TAB_RANGE_ID)}: {Tables.Skill_GetRangeName(id, true, character)}");

    string Power(int id)
    {
        // Only attacks have a power to show; other kinds get a dash.
        if ((eSkillType)Tables.m_skill_i[id, SKILL_I_KIND] != eSkillType.Attack)
            return "-";
        // A power of 40 with 3 hits fills both markers of the multi-hit text, while 40 with one
        // hit is shown as plain 40.
        var (power, hits) = (Tables.Skill_GetViewPower(id), Tables.Skill_GetHit(id, true, character));
        return hits > 1
            ? GetLocaleText(SKILL_DAMAGE_MULTI_HIT_FORMAT_ID).Replace("【威力】", $"{power}").Replace("【打数】", $"{hits}")
            : $"{power}";
    }

    public override void Step()
    {
        _text.KeyProc();
        base.Step();
    }
}
