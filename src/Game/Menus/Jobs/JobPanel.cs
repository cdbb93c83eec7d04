using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a hero knows with a job: two passives and up to six skills.</summary>
sealed class JobPanel
{
    const int Passives = 2, Skills = 6, Columns = 2;
    const float LineHeight = 40, TextHeight = 84;
    static readonly Vector2 Left = new(0, 0.5f), TopLeft = new(0, 1);

    readonly Label _name;
    readonly (Label Name, LineBreakText Text)[] _passives = new (Label, LineBreakText)[Passives];
    readonly Label[] _skills = new Label[Skills];

    public JobPanel(UiRect box)
    {
        var half = box.Size.X / Columns;
        _name = Place(0, 0, LineHeight + 8).Text("", color: Kit.Orange, alignment: Left);
        for (var i = 0; i < Passives; i++)
        {
            var name = Place(i, 52, LineHeight).Text("", Kit.TextSmall, Kit.Green, Left);
            var text = Place(i, 52 + LineHeight, TextHeight);
            text.Text("", Kit.TextTiny, alignment: TopLeft);
            _passives[i] = (name, text.Object.Add<LineBreakText>());
        }
        Place(0, 186, LineHeight).Text(MENU_CHARA_SKILL_BUTTON_ID, Kit.TextSmall, Kit.Green, Left);
        for (var i = 0; i < Skills; i++)
            _skills[i] = Place(i % Columns, 226 + i / Columns * LineHeight, LineHeight).Text("", Kit.TextSmall, alignment: Left);

        UiRect Place(int column, float top, float height) =>
            box.Box("line").Pin(0, 1).At(column * half, -top).Sized(half - Kit.Gap, height);
    }

    public void Show(int hero, int job)
    {
        var tables = LoadDataManager.Instance;
        var level = SaveDataManager.Instance.Chara_GetLevel(hero);
        int[] passives = job == -1 ? [] : [.. tables.Chara_GetLearnPsvIDs(hero, level, job)];
        int[] skills = job == -1 ? [] : [.. tables.Chara_GetLearnSkillIDs(hero, level, job)];
        _name.Text = job == -1 ? "" : tables.Job_GetText(job, true);
        for (var i = 0; i < Passives; i++)
        {
            _passives[i].Name.Text = i < passives.Length ? tables.Psv_GetName(passives[i], true, hero) : "";
            _passives[i].Text.SetText(i < passives.Length ? tables.Psv_GetText(passives[i]) : "");
        }
        for (var i = 0; i < Skills; i++)
            _skills[i].Text = i < skills.Length ? tables.Skill_GetName(skills[i], true, hero) : "";
    }
}
