using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>What a member can be told to do; the first three have a button.</summary>
public enum CommandKind { None = -1, CMD_ATTACK, CMD_SKILL, CMD_GUARD, COMMAND_AUTO }

/// <summary>The command buttons and the way back. For each member they come in from the side, and they leave downwards.</summary>
public sealed class CommandWindow
{
    const float Width = 360, Height = 100, Pitch = 110;
    const int Length = 3;

    static readonly Vector2 Aside = new(480, 0), Below = new(0, -400);
    static readonly int[] Names = [BATTLE_COMMAND_ATTACK_ID, BATTLE_COMMAND_SKILL_ID, BATTLE_COMMAND_GUARD_ID];

    readonly (ButtonExtendHoldAnimation Button, Label Caption, ButtonDarkState Light, UiRect Holder)[] m_cmd_btns;
    readonly CanvasGroup m_cmd_btn_group;
    readonly HandCursor _hand;

    public CommandWindow(UiRect screen)
    {
        var space = screen.Box("btn_space").Sized(Width, Length * Pitch).Pin(1, 0).At(-36, 6).Group();
        m_cmd_btn_group = space.Object.Add<CanvasGroup>();
        m_cmd_btns = [.. Enumerable.Range(0, Length).Select(i =>
        {
            // The holder slides; the button within it grows.
            var holder = space.Box("holder").Sized(Width, Height).Pin(0.5f, 1);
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
        BackButton = screen.Box("back_btn").Pin(1, 0).At(-36, 18 + Length * Pitch).BackButton().Object;
        _hand = screen.Hand();
        Close();
    }

    public SceneObject BackButton { get; }

    public SceneObject this[CommandKind command] => m_cmd_btns[(int)command].Button.Object;

    /// <summary>Off, the buttons do not listen yet. They are dimmed then, and no hand points at them.</summary>
    public bool Interactable
    {
        set
        {
            (m_cmd_btn_group.Interactable, m_cmd_btn_group.Light) = (value, value ? 1 : 0.5f);
            _hand.Object.Active = value;
        }
    }

    /// <summary>Queues the buttons' way in from the right, the first one first; then Attack is marked.</summary>
    public void SlideIn(ViewQueue queue, float seconds, float delay) => queue.OneByOne(Length, seconds, delay, (i, rate) =>
    {
        Place(i, Aside * (1 - rate));
        if (i == Length - 1 && rate >= 1)
            Command_SelectState(CommandKind.CMD_ATTACK);
    }, begin: Command_Initialize);

    /// <summary>Queues their way down out of sight, the last one first. What is queued after it waits.</summary>
    public void SlideOut(ViewQueue queue, float seconds, float delay) =>
        queue.OneByOne(Length, seconds, delay, (i, rate) => Place(Length - 1 - i, Below * rate), next: false, () => _hand.Visible = false);

    /// <summary>Marks the command that another press would carry out.</summary>
    public void Command_SelectState(CommandKind command)
    {
        m_cmd_btns[(int)command].Button.RequestStatePush(true);
        _hand.Target = m_cmd_btns[(int)command].Holder;
        _hand.Visible = true;
        Command_EntryFlashManager(command);
    }

    /// <summary>Lets the button of one command pulse, and no other.</summary>
    public void Command_EntryFlashManager(CommandKind command)
    {
        for (var i = 0; i < Length; i++)
        {
            var button = m_cmd_btns[i].Button.Get<Button>()!;
            if (i == (int)command)
                FlashManager.Instance.AddBtn(button, button.Target!, eFlashType.Default);
            else
                FlashManager.Instance.RemoveBtn(button, false);
        }
    }

    /// <summary>While a target is chosen, only the button of the command stays lit, and it confirms.</summary>
    public void Command_SetDarkState(bool dark, CommandKind skip)
    {
        for (var i = 0; i < Length; i++)
        {
            var confirms = dark && i == (int)skip;
            m_cmd_btns[i].Caption.Text = GetLocaleText(confirms ? BATTLE_COMMAND_CONFIRM_ID : Names[i]);
            m_cmd_btns[i].Light.RequestChangeState(dark && !confirms ? ButtonDarkState.STATE_DARK : ButtonDarkState.STATE_DEFAULT, true);
        }
    }

    public void Close() => _hand.Visible = m_cmd_btn_group.Object.Active = BackButton.Active = false;

    void Command_Initialize()
    {
        m_cmd_btn_group.Object.Active = true;
        _hand.Visible = false;
        Command_EntryFlashManager(CommandKind.None);
        for (var i = 0; i < Length; i++)
        {
            m_cmd_btns[i].Button.RequestPullAnimation();
            Place(i, Aside);
        }
    }

    void Place(int i, Vector2 away) => m_cmd_btns[i].Holder.At(away.X, away.Y - i * Pitch);
}
