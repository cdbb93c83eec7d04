/*
 * Builds the left window of a character once, in the constructor, with empty labels, and refills
 * those same objects for each character that is shown. ChangeCharacter in the base class stores
 * the index and calls UpdateUI, which reads the saved state and the tables. Both pages lie in the
 * same place and are filled together, so ChangePage only has to switch their visibility. UpdateUI
 * works on the stored index, so a character must have been set before it runs.
 */
using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A character's name, level, job and experience, and below them either the ten statuses or the learned skills.</summary>
public sealed class CharaStatusWindow : CharaWindow
{
    const int SKILL_LENGTH = 8;
    /// <summary>
    /// Ten status rows end at 9 * 58 + 52 = 574, which just fits the 576 of BodyHeight; an eleventh
    /// row would need a smaller pitch.
    /// </summary>
    const float PortraitWidth = 288, BodyHeight = 576, HeadHeight = 140, FigureRoom = 130, StatusPitch = 58;

    /// <summary>The bar keeps so far from both ends of its gauge until it is really empty or full.</summary>
    const float BarReserve = 5;

    static readonly Vector2 Left = new(0, 0.5f), Right = new(1, 0.5f);

    readonly SceneObject m_status_space, m_skill_space;
    readonly Label m_name, m_level, m_exp_text, m_job;
    readonly Image m_element, m_exp_bar;
    readonly PartyFigure m_chara_anim;
    readonly (SceneObject Line, SkillRow Row)[] m_skill_list = new (SceneObject, SkillRow)[SKILL_LENGTH];
    readonly Portrait _portrait;
    /// <summary>
    /// Entry i belongs to ShownStatuses.All[i]; the constructor and SetStatusUI both rely on that
    /// shared order.
    /// </summary>
    readonly (Label Value, Label Addition)[] _statuses = new (Label, Label)[ShownStatuses.All.Count];

    /// <summary>Stands at the left of a screen.</summary>
    public CharaStatusWindow(UiRect screen) : base(screen.Box("status_window"), side: 0)
    {
        const float Inner = Width - 2 * Kit.Margin, HeadWidth = Inner - FigureRoom;
        m_chara_anim = PartyFigure.AddTo(Window.Box("chip").Pin(0, 1).Sized(0, 0).At(Kit.Margin + 56, -Kit.Margin - 124), scale: 4);
        var head = Window.Box("head").Pin(1, 1).At(-Kit.Margin, -Kit.Margin + 4).Sized(HeadWidth, HeadHeight);
        m_element = head.Box("element").Pin(0, 1).Sized(60, 60).Object.Add<Image>();
        m_name = head.Box("name").Pin(0, 1).At(72, 0).Sized(HeadWidth - 72 - 130, 60).Text("", alignment: Left);
        m_level = head.Box("level").Pin(1, 1).Sized(130, 60).Text("", alignment: Right);
        m_job = head.Box("job").Pin(0, 1).At(0, -64).Sized(HeadWidth - 260, 44).Text("", color: Kit.Green, alignment: Left);
        m_exp_text = head.Box("exp_text").Pin(1, 1).At(0, -64).Sized(260, 44).Text("", alignment: Right);
        m_exp_bar = head.Box("exp_bg").Pin(0, 0).Sized(HeadWidth, 30).Gauge("gauge_exp");
        _portrait = Portrait.AddTo(Window.Box("chara").Pin(0, 0).At(Kit.Margin, Kit.Margin).Sized(PortraitWidth, BodyHeight));

        var statuses = AddPage("status_space");
        for (var i = 0; i < _statuses.Length; i++)
        {
            var line = statuses.Box("status").Pin(0, 1).At(0, -i * StatusPitch).Sized(statuses.Size.X, StatusPitch - 6).Row();
            line.Box("name").Fill(Kit.Gap).Text(ShownStatuses.All[i].Name, Kit.TextTiny, Kit.Green, Left);
            // Both labels are right-aligned in one row: the value ends 136 before the edge, and
            // the addition is written into that strip.
            _statuses[i] = (line.Box("value").Fill(right: 136).Text("", Kit.TextSmall, alignment: Right),
                line.Box("add").Fill(right: Kit.Gap).Text("", Kit.TextSmall, alignment: Right));
        }
        var skills = AddPage("skill_space");
        const float Pitch = BodyHeight / SKILL_LENGTH;
        for (var i = 0; i < SKILL_LENGTH; i++)
        {
            // A faint place stays where a skill is still to be learned.
            var place = skills.Box("place").Pin(0, 1).At(0, -i * Pitch).Sized(skills.Size.X, Pitch - 4).Fill(Kit.Vacant);
            var line = place.Box("skill").Fill().Row();
            m_skill_list[i] = (line.Object, new SkillRow(line));
        }
        (m_status_space, m_skill_space) = (statuses.Object, skills.Object);

        ChangeButton = screen.CornerButton(eButtonUniqueType.Menu_Common_Change, MENU_CHARA_CHANGE_BUTTON_ID);

        UiRect AddPage(string name) =>
            Window.Box(name).Pin(1, 0).At(-Kit.Margin, Kit.Margin - 4).Sized(Inner - PortraitWidth - Kit.Gap, BodyHeight);
    }

    /// <summary>Asks the screen for the other page.</summary>
    public ButtonController ChangeButton { get; }

    /// <summary>
    /// The base Initialize stores the type of the screen, sets how low the window stands, and then
    /// fills it through ChangeCharacter.
    /// </summary>
    public void Initialize(int procType, int character, bool statusEnable, bool skillEnable)
    {
        ChangePage(statusEnable, skillEnable);
        Initialize(procType, character);
    }

    /// <summary>
    /// The flags are independent, and the pages share one rectangle, so two true values would draw
    /// one page over the other.
    /// </summary>
    public void ChangePage(bool statusEnable, bool skillEnable) =>
        (m_status_space.Active, m_skill_space.Active) = (statusEnable, skillEnable);

    public override void UpdateUI()
    {
        SetStatusUI();
        SetSkillUI();
    }

    /// <summary>How wide the bar of experience is in a gauge of a given width.</summary>
    internal static float ExpBarWidth(int exp, int need, float width) =>
        exp >= need ? width : exp <= 0 ? 0 : Util.Map(exp, 0, need, BarReserve, width - BarReserve);

    void SetStatusUI()
    {
        var character = m_chara_index;
        var level = Save.Chara_GetLevel(character);
        var need = Tables.Exp_GetNextNeedValue(level, character);
        // At the highest level the saved experience is passed over and the need stands in for it,
        // so the text shows two equal numbers and ExpBarWidth returns the full width.
        var exp = level >= ConstantName.PLAYER_LEVEL_MAX ? need : Save.Characters.m_chara_i[character, SaveDataManager.CHARA_KIND_I_EXP];
        m_chara_anim.Show(character);
        // The portrait ignores a character it already has, so refilling the window for the same
        // one loads no picture again.
        _portrait.Character = character;
        m_element.ShowElement((eElement)Save.Chara_GetElement(character));
        m_name.SetFitted(Tables.Chara_GetName(character, true), Kit.TextBig);
        m_level.Text = GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", $"{level}");
        m_job.SetFitted(Save.Chara_GetJobText(character, needLevel: true), Kit.TextSmall);
        m_exp_text.SetFitted(GetLocaleText(MENU_CHARA_EXP_ID).Replace("【現在の経験値】", $"{exp}").Replace("【必要経験値】", $"{need}"), Kit.TextSmall);
        var width = m_exp_bar.Object.Rect.Size.X;
        // The bar is worked out in units of the gauge and then turned into a share of it: 50 of
        // 200 in a gauge 400 wide gives 5 + 0.25 * 390 = 102.5, so about 0.256 is filled.
        m_exp_bar.Filled = ExpBarWidth(exp, need, width) / width;
        for (var i = 0; i < _statuses.Length; i++)
        {
            var type = ShownStatuses.All[i].Type;
            var value = Save.Chara_GetStatus(character, type);
            // The same status without equipment: 120 with it and 100 without leave an addition of
            // 20.
            var bare = Save.Chara_GetStatus(character, type, calcEquip: false);
            SetStatusText(_statuses[i].Value, _statuses[i].Addition, value, value - bare);
        }
    }

    /// <param name="addition">The part of the value that comes from equipment.</param>
    static void SetStatusText(Label valueText, Label additionText, int value, int addition)
    {
        // A negative addition brings its own minus sign into the placeholder. Zero empties the
        // text, which also clears what the character before left there, and keeps the colour
        // because nothing is drawn in it.
        valueText.Text = $"{value}";
        (additionText.Text, additionText.Color) = addition switch
        {
            > 0 => (GetLocaleText(UTIL_STATUS_EQUIP_PLUS_ID).Replace("【上昇値】", $"{addition}"), ConstantName.GetTextColor_StatusUp()),
            < 0 => (GetLocaleText(UTIL_STATUS_EQUIP_MINUS_ID).Replace("【減少値】", $"{addition}"), ConstantName.GetTextColor_StatusDown()),
            _ => ("", additionText.Color),
        };
    }

    void SetSkillUI()
    {
        int[] skills = [.. Tables.Chara_GetLearnSkillIDs(m_chara_index, Save.Chara_GetLevel(m_chara_index))];
        for (var i = 0; i < SKILL_LENGTH; i++)
        {
            // The rows are reused, so one that is not needed must be hidden or it would still show
            // a skill of the character before.
            m_skill_list[i].Line.Active = i < skills.Length;
            if (i < skills.Length)
                m_skill_list[i].Row.Show(psv: false, skills[i], m_chara_index);
        }
    }
}
