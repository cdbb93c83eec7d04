/*
 * Changes a trigger according to the words that follow its eventer. Read calls Next over and over;
 * each call consumes one known word with its operands and gives a changed copy, which the next
 * call builds on. Null from Next ends the loop and leaves the unknown word in the queue, where
 * Records either reads it as a person's or refuses it.
 */
using Engine2D;
using Fernway.ContentBuilder.Script;
using Fernway.Field;
using Fernway.Script;
using static Fernway.Field.MapDataEvent;

namespace Fernway.ContentBuilder.Maps;

/// <summary>What a map's source can say about a trigger, after the name of its eventer.</summary>
static class TriggerWords
{
    /// <summary>Takes words as long as they are a trigger's; the rest of the line is left for the person who carries it.</summary>
    public static MapDataEvent Read(MapDataEvent trigger, Words words, World world)
    {
        while (Next(trigger, words, world) is { } changed)
            trigger = changed;
        // Waits for the last word, because a later one can still change the trigger or the icon:
        // "icon Talk touch" passes, as "touch" clears the icon, but "touch icon Talk" does not.
        if (trigger.m_coll_trigger != eCollTrigger.PlayerFront && trigger.m_emo_icon != eEmoIcon.None)
            throw new SourceFault("only a trigger that waits for the button shows an icon");
        return trigger;
    }

    static MapDataEvent? Next(MapDataEvent trigger, Words words, World world)
    {
        // Sets an icon of its own, so an "icon" word has an effect only after "front", not before
        // it.
        if (words.Take("front"))
            return trigger with { m_coll_trigger = eCollTrigger.PlayerFront, m_emo_icon = eEmoIcon.Exclamation };
        if (words.Take("touch"))
            return trigger with { m_coll_trigger = eCollTrigger.Player, m_emo_icon = eEmoIcon.None };
        if (words.Take("by"))
            return trigger with
            {
                m_coll_trigger = eCollTrigger.NPC, m_coll_trigger_id = words.NextNumber("the person"), m_emo_icon = eEmoIcon.None,
            };
        if (words.Take("test"))
            return trigger with { m_coll_type = words.NextOf<eCollCheck>() };
        if (words.Take("rect"))
            return trigger with { m_coll_rect = new Rect(words.NextPair("the place"), words.NextPair("the size", least: 0)) };
        // Adds to the position, unlike the words that replace a value: "shift 1 0" said twice
        // moves the trigger by 2.
        if (words.Take("shift"))
            return trigger with { m_pos_x = trigger.m_pos_x + words.NextNumber("x"), m_pos_y = trigger.m_pos_y + words.NextNumber("y") };
        if (words.Take("icon"))
            return trigger with { m_emo_icon = words.NextOf<eEmoIcon>() };
        if (words.Take("icon_at"))
            return trigger with { m_emo_icon_pos = words.NextPair("the icon's place") };
        if (words.Take("no_stop"))
            return trigger with { m_player_stop = false };
        // "unless" and "when" fill separate fields with the same notation, so a trigger can have
        // both. Saying one of them twice keeps the last.
        if (words.Take("unless"))
            return trigger with { m_skip_flags = Flags(words.Next("the flag"), world) };
        return words.Take("when") ? trigger with { m_flag_data = Flags(words.Next("the flag"), world) } : null;
    }

    /// <summary>"A&amp;B" wants all of its flags, "A|B" one of them.</summary>
    static FlagChecker Flags(string word, World world) => word.Contains('&') && word.Contains('|')
        ? throw new SourceFault($"\"{word}\" mixes & and |")
        : new(word.Contains('|') ? FlagChecker.eCheckType.Or : FlagChecker.eCheckType.And,
            [.. word.Split('&', '|').Select(flag => world.Number(flag, "condition"))]);
}
