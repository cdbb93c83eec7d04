namespace Fernway.Scenario;

/// <summary>Questions, notices and captions. Each has a command that opens it and one that waits for the player.</summary>
sealed class DialogCommands(EventManager events) : ICommands
{
    static UIManager Ui => UIManager.Instance;

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.SELECT or Command.SELECT_PICTURE or Command.SELECT_PLAIN:
                Ask(slot, command);
                return true;
            case Command.SELECT_WAIT:
                var answer = Ui.Select_InputProcess();
                if (answer >= 0)
                    events.JumpNumber = answer;
                return slot.WaitWhile(answer < 0);

            case Command.SYS_MES:
                Tell(slot.ReadShort(), slot.ReadWords());
                return true;
            case Command.SYS_MES_PAGES:
                var align = slot.ReadShort();
                Tell(align, slot.ReadWords(slot.ReadShort()));
                return true;
            case Command.SYS_MES_WAIT:
                return slot.WaitWhile(!Ui.SysMes_InputProcess());

            case Command.TELOP or Command.TELOP_COLOR or Command.TELOP_COLOR_ALPHA:
                ShowCaption(slot, command);
                return true;
            case Command.TELOP_HIDE_TIME:
                Ui.Telop_SetHideTime(slot.ReadHundredths());
                return false;
            case Command.TELOP_WAIT:
                return slot.WaitWhile(!Ui.Telop_Proc());
            default:
                throw ScriptFault.Unhandled(command);
        }
    }

    static void Ask(EventSlot slot, Command command)
    {
        var question = slot.ReadWords();
        int? asker = command == Command.SELECT_PLAIN ? null : slot.ReadShort();
        var picture = command == Command.SELECT_PICTURE ? slot.ReadShort() : 0;
        var count = slot.ReadShort();
        slot.ReadShort();
        var (texture, uv) = asker is { } id ? CharacterManager.Instance.NPC_GetRawImageData(id, picture) : default;
        Ui.Select_Register(question, texture, uv, slot.ReadWords(count));
    }

    static void Tell(int align, params string[] pages) => Ui.SysMes_Register(new SysMes(pages.Length > 0 ? pages : [""])
    {
        Evt = true,
        HorizontalAlign = align,
        Scene = UserSceneManager.Instance.GetScene<MapScene>() != null ? SysMes.eSceneType.Field : SysMes.eSceneType.Other,
    });

    static void ShowCaption(EventSlot slot, Command command)
    {
        var (align, text) = (slot.ReadShort(), slot.ReadWords());
        var area = new Rect(slot.ReadHundredths(), slot.ReadHundredths(), slot.ReadHundredths(), slot.ReadHundredths());
        Color? color = command == Command.TELOP ? null : ((eColorList)slot.ReadUShort()).GetColor();
        if (command == Command.TELOP_COLOR_ALPHA)
            color = color?.WithAlpha(slot.ReadHundredths());
        Ui.Telop_Show(text, area, color, true, align);
    }
}
