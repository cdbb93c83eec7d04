using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>What a member can be told to do; the first three have a button.</summary>
public enum eCommand { None = -1, Attack, Skill, Guard, Auto }

/// <summary>The command buttons and the way back. They slide in from the side for each member.</summary>
public sealed class CommandWindow
{
    const float Width = 380, Height = 104, Pitch = 118, SlideWay = 520;
    const int Length = 3;

    static readonly int[] Names = [BATTLE_COMMAND_ATTACK_ID, BATTLE_COMMAND_SKILL_ID, BATTLE_COMMAND_GUARD_ID];

    readonly (ButtonExtendHoldAnimation Button, Label Caption, ButtonDarkState Light, UiRect Holder)[] m_cmd_btns;
    readonly CanvasGroup m_cmd_btn_group;
    readonly HandCursor _hand;

    public CommandWindow(UiRect screen)
    {
        var space = screen.Box("btn_space").Sized(Width, Length * Pitch);
        space.Pin(1, 0).At(-44, 30);
        m_cmd_btn_group = space.Object.Add<CanvasGroup>();
        m_cmd_btns = [.. Enumerable.Range(0, Length).Select(i =>
        {
            // The holder slides; the button within it grows.
            var holder = space.Box("holder").Sized(Width, Height);
            holder.Pin(0.5f, 1).At(0, -i * Pitch);
            var box = holder.Box("button").Sized(Width, Height).Frame("button");
            box.Object.Add<Button>();
            var button = box.Object.Add(new ButtonExtendHoldAnimation
            {
                ActionType = eButtonActionType.Unique,
                UniqueType = eButtonUniqueType.Battle_Command_Attack + i,
                AnimData = new ButtonExtendHoldSetting(0.06f, 0.06f, 1.07f),
            });
            return (button, button.Caption(Names[i], 42), box.Object.Add<ButtonDarkState>(), holder);
        })];
        var back = screen.Box("back_btn");
        back.Pin(1, 0).At(-44, 48 + Length * Pitch);
        BackButton = back.BackButton();
        _hand = screen.Hand();
        Move(0);
        Close();
    }

    public ButtonDownAnimation BackButton { get; }

    public SceneObject this[eCommand command] => m_cmd_btns[(int)command].Button.Object;

    public bool Interactable { set => m_cmd_btn_group.Interactable = value; }

    /// <summary>The buttons come in from the right, one after the other, or go out again.</summary>
    public void Slide(ViewQueue queue, bool show, float seconds, float delay, bool next = true) =>
        queue.OneByOne(Length, seconds, delay, (i, rate) => Move(i, show ? rate : 1 - rate), next, () =>
        {
            m_cmd_btn_group.Object.Active = true;
            _hand.Visible = false;
            if (show)
                Move(0);
        });

    /// <summary>The command that another press would carry out.</summary>
    public void Command_SelectState(eCommand command)
    {
        var flash = FlashManager.Instance;
        for (var i = 0; i < Length; i++)
        {
            var button = m_cmd_btns[i].Button.Get<Button>()!;
            if (i == (int)command)
                flash.AddBtn(button, button.Target!, eFlashType.Fast);
            else
                flash.RemoveBtn(button, false);
        }
        if (command is < eCommand.Attack or > eCommand.Guard)
            return;
        m_cmd_btns[(int)command].Button.RequestStatePush(true);
        _hand.Target = m_cmd_btns[(int)command].Holder;
        _hand.Visible = true;
    }

    /// <summary>While a target is chosen, only the button of the command is lit, and confirms it.</summary>
    public void ShowTargeting(bool on, eCommand command)
    {
        for (var i = 0; i < Length; i++)
        {
            var chosen = i == (int)command;
            m_cmd_btns[i].Caption.Text = GetLocaleText(on && chosen ? BATTLE_COMMAND_CONFIRM_ID : Names[i]);
            if (!chosen)
                m_cmd_btns[i].Light.RequestChangeState(on ? ButtonDarkState.STATE_DARK : ButtonDarkState.STATE_DEFAULT, true);
        }
    }

    public void Close()
    {
        m_cmd_btn_group.Object.Active = BackButton.Object.Active = false;
        _hand.Visible = false;
    }

    void Move(float shown)
    {
        for (var i = 0; i < Length; i++)
            Move(i, shown);
    }

    void Move(int i, float shown) => m_cmd_btns[i].Holder.At(SlideWay * (1 - shown), -i * Pitch);
}
