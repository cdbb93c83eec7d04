/*
 * Runs the script commands that put questions, messages and captions before the player. Run reads
 * a command's operands from the slot, strictly in the order in which the script holds them, and
 * hands the result to the UI manager. The wait commands read nothing and give WaitWhile the state
 * of the matching window. No state is kept here, so a wait concerns whatever window is open,
 * whoever opened it.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Questions, notices and captions. Each has a command that opens it and one that waits until the player has closed it.</summary>
sealed class DialogCommands : ICommands
{
    static UIManager Ui => UIManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_SELECT or EV_SELECT_PICTURE or EV_SELECT_PLAIN:
                Ask(slot, command);
                return true;
            case EV_SELECT_WAIT:
                return slot.WaitWhile(Ui.m_sel_ctrl.IsOpen);

            case EV_SYS_MES:
                Tell(slot.ReadShort(), slot.ReadWords());
                return true;
            case EV_SYS_MES_PAGES:
                // Alignment, page count, then the pages: a count of 3 makes ReadWords take three
                // texts.
                var align = slot.ReadShort();
                Tell(align, slot.ReadWords(slot.ReadShort()));
                return true;
            case EV_SYS_MES_WAIT:
                return slot.WaitWhile(Ui.SysMes_CheckEnabled());

            case EV_TELOP or EV_TELOP_COLOR or EV_TELOP_COLOR_ALPHA:
                ShowCaption(slot, command);
                return true;
            case EV_TELOP_HIDE_TIME:
                Ui.Telop_SetHideTime(slot.GetReadEvent_FloatToShort());
                return false;
            case EV_TELOP_WAIT:
                return slot.WaitWhile(Ui.Telop_CheckEnabled());
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    static void Ask(EventSlot slot, EventNames command)
    {
        var question = slot.ReadWords();
        // A plain question has no asker operand. Reading one here would swallow the count and
        // shift all that follows.
        int? asker = command == EV_SELECT_PLAIN ? null : slot.ReadShort();
        var picture = command == EV_SELECT_PICTURE ? slot.ReadShort() : 0;
        var count = slot.ReadShort();
        // Its value is not used, but it stands between the count and the answers and has to be
        // consumed.
        slot.ReadShort();
        var (texture, uv) = asker is { } id ? CharacterManager.Instance.NPC_GetRawImageData(id, picture) : default;
        Ui.Select_Register(question, texture, uv, slot.ReadWords(count));
    }

    /// <summary>
    /// An empty page list, as a page count of 0 can give, becomes a list of one page.
    /// </summary>
    static void Tell(int align, params string[] pages) => Ui.SysMes_Register(new SysMes(pages.Length > 0 ? pages : [""])
    {
        Evt = true,
        HorizontalAlign = align,
        Scene = UserSceneManager.Instance.GetScene<MapScene>() != null ? SysMes.eSceneType.Field : SysMes.eSceneType.Other,
    });

    static void ShowCaption(EventSlot slot, EventNames command)
    {
        var (align, text) = (slot.ReadShort(), slot.ReadWords());
        var area = new Rect(slot.GetReadEvent_FloatToShort(), slot.GetReadEvent_FloatToShort(), slot.GetReadEvent_FloatToShort(), slot.GetReadEvent_FloatToShort());
        // EV_TELOP carries no colour operand and passes null on. The other two read a colour, and
        // only EV_TELOP_COLOR_ALPHA has an alpha after it.
        Color? color = command == EV_TELOP ? null : ((eColorList)slot.ReadUShort()).GetColor();
        if (command == EV_TELOP_COLOR_ALPHA)
            color = color?.WithAlpha(slot.GetReadEvent_FloatToShort());
        Ui.Telop_Show(text, area, color, true, align);
    }
}
