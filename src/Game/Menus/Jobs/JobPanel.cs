/*
 * Builds a fixed column of boxes once and afterwards only swaps what they show. The constructor
 * lays out the name, two titles and a line for each possible passive and skill; List_SetJobData
 * then fills as many lines as the job has entries and hides the rest.
 */
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Menus.SkillUIController;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A window with what a hero knows in one job: two passives and up to six skills.</summary>
sealed class JobPanel
{
    const float Edge = 28, NameHeight = 56, TitleHeight = 42, PassiveHeight = 132, SkillHeight = 52, Between = 4;

    readonly Label _name;
    readonly (SceneObject Line, PassiveRow Row)[] _passives = new (SceneObject, PassiveRow)[JobPassives];
    readonly (SceneObject Line, SkillRow Row)[] _skills = new (SceneObject, SkillRow)[JobSkills];

    /// <param name="window">Has its size and its frame already.</param>
    public JobPanel(UiRect window)
    {
        // Distance from the window's top to the next box, moved on by each Add, so the order of
        // the calls below is the order on screen. The name sits at 28 - 4 = 24, and 24 + 56 + 4
        // puts the first title at 84.
        var down = Edge - Between;
        _name = Add("name", NameHeight).Frame("row_dark").Box("text").Fill(Kit.Gap, 0, Kit.Gap).Text("", color: Kit.Paper);
        AddTitle(MENU_CHARA_PSV_BUTTON_ID);
        for (var i = 0; i < _passives.Length; i++)
        {
            var line = AddLine(PassiveHeight);
            _passives[i] = (line.Object, new PassiveRow(line));
        }
        AddTitle(MENU_CHARA_SKILL_BUTTON_ID);
        for (var i = 0; i < _skills.Length; i++)
        {
            var line = AddLine(SkillHeight);
            _skills[i] = (line.Object, new SkillRow(line));
        }

        // TitleHeight already counts the gap: the box is 38 high and Add moves on by 42.
        void AddTitle(int text) => Add("title", TitleHeight - Between).Text(text, Kit.TextTiny, Kit.Orange, new(0, 0.5f));
        // Callers get only the inner line to switch off, so the vacant background stays visible
        // where a job has no entry.
        UiRect AddLine(float height) => Add("place", height).Fill(Kit.Vacant).Box("line").Fill().Row();

        UiRect Add(string name, float height)
        {
            var box = window.Box(name).Pin(0.5f, 1).At(0, -down).Sized(window.Size.X - 2 * Edge, height);
            down += height + Between;
            return box;
        }
    }

    /// <summary>A job with its level; "None" for -1.</summary>
    public static string NameOf(int job) => job == -1 ? GetLocaleText(UTIL_NOT_LIST_ID) : LoadDataManager.Instance.Job_GetText(job, true);

    /// <param name="job">-1 leaves the window empty.</param>
    public void List_SetJobData(int hero, int job)
    {
        int[] passives = job == -1 ? [] : [.. Entries(PROC_TYPE_JOB, job, psv: true)];
        int[] skills = job == -1 ? [] : [.. Entries(PROC_TYPE_JOB, job, psv: false)];
        _name.SetFitted(NameOf(job), Kit.TextNormal);
        // The single = sets the line's visibility and tests it at once, so Show runs only for an
        // index that exists.
        for (var i = 0; i < _passives.Length; i++)
            if (_passives[i].Line.Active = i < passives.Length)
                _passives[i].Row.Show(passives[i], hero);
        for (var i = 0; i < _skills.Length; i++)
            if (_skills[i].Line.Active = i < skills.Length)
                _skills[i].Row.Show(psv: false, skills[i], hero);
    }
}
