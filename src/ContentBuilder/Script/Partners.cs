using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// Commands that need another one right behind them. Without it a window stays open for ever, or the story goes on in a place that
/// the party has left.
/// </summary>
static class Partners
{
    static Command? Of(Command command) => command switch
    {
        Command.SELECT or Command.SELECT_PICTURE or Command.SELECT_PLAIN => Command.SELECT_WAIT,
        Command.SYS_MES or Command.SYS_MES_PAGES => Command.SYS_MES_WAIT,
        Command.TELOP or Command.TELOP_COLOR or Command.TELOP_COLOR_ALPHA => Command.TELOP_WAIT,
        Command.C_EVENT_INIT => Command.C_EVENT_INIT_WAIT,
        Command.C_EVENT_START => Command.C_EVENT_START_WAIT,
        Command.C_EVENT_AFTER => Command.C_EVENT_AFTER_WAIT,
        Command.C_EVENT_END => Command.C_EVENT_END_WAIT,
        Command.C_CREATE => Command.C_CREATE_WAIT,
        Command.MAP_ITEM_GET => Command.MAP_ITEM_GET_WAIT,
        Command.MAP_NAME => Command.MAP_NAME_WAIT,
        Command.MAP_CHANGE or Command.MAP_CHANGE_LOCATION or Command.MAP_CHANGE_SEA or Command.MAP_ROGUE_START or Command.MAP_ROGUE_NEXT => Command.NULL,
        Command.BATTLE_ENCOUNT or Command.BATTLE_ROGUE_BOSS or Command.BATTLE_START => Command.FINISH,
        _ => null,
    };

    /// <param name="following">What the script says after the command. A caption's time may stand between it and its wait.</param>
    public static void Check(Command command, IEnumerable<Command?> following)
    {
        if (Of(command) is { } partner && following.FirstOrDefault(static next => next is not (null or Command.TELOP_HIDE_TIME)) != partner)
            throw new SourceFault($"After {command} stands {partner}.");
    }
}
