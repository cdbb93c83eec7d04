using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// Commands that need another one right behind them. Without it a window stays open for ever, or the story goes on in a place that
/// the party has left.
/// </summary>
static class Partners
{
    static EventNames? Of(EventNames command) => command switch
    {
        EV_SELECT or EV_SELECT_PICTURE or EV_SELECT_PLAIN => EV_SELECT_WAIT,
        EV_SYS_MES or EV_SYS_MES_PAGES => EV_SYS_MES_WAIT,
        EV_TELOP or EV_TELOP_COLOR or EV_TELOP_COLOR_ALPHA => EV_TELOP_WAIT,
        EV_C_EVENT_INIT => EV_C_EVENT_INIT_WAIT,
        EV_C_EVENT_START => EV_C_EVENT_START_WAIT,
        EV_C_EVENT_AFTER => EV_C_EVENT_AFTER_WAIT,
        EV_C_EVENT_END => EV_C_EVENT_END_WAIT,
        EV_C_CREATE => EV_C_CREATE_WAIT,
        EV_MAP_ITEM_GET => EV_MAP_ITEM_GET_WAIT,
        EV_MAP_NAME => EV_MAP_NAME_WAIT,
        EV_MAP_SAVE => EV_MAP_SAVE_WAIT,
        EV_PARTY_EDIT or EV_PARTY_EDIT_A or EV_PARTY_EDIT_B or EV_PARTY_EDIT_C => EV_PARTY_EDIT_END,
        EV_MAP_CHANGE or EV_MAP_CHANGE_LOCATION or EV_MAP_CHANGE_SEA or EV_MAP_ROGUE_START or EV_MAP_ROGUE_NEXT => EV_NULL,
        EV_BATTLE_ENCOUNTER or EV_BATTLE_ROGUE_BOSS or EV_BATTLE_START => EV_FINISH,
        _ => null,
    };

    /// <param name="following">What the script says after the command.</param>
    public static void Check(EventNames command, IEnumerable<EventNames?> following)
    {
        if (Of(command) is { } partner && following.FirstOrDefault(next => !MayStandBefore(partner, next)) != partner)
            throw new SourceFault($"After {command.InSource()} stands {partner.InSource()}.");
    }

    /// <summary>What says how a window looks. The party can also be looked at before its window is closed.</summary>
    static bool MayStandBefore(EventNames partner, EventNames? command) =>
        command is null or EV_TELOP_HIDE_TIME or EV_MAP_SAVE_FILTER || partner == EV_PARTY_EDIT_END && command != partner;
}
