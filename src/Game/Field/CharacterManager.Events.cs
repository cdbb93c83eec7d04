using System.Numerics;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Field;

// Scripts that the party sets off, and the markers that tell of them.
public sealed partial class CharacterManager
{
    /// <summary>So many of those that may start at once are weighed against each other.</summary>
    const int EVT_CHECK_LENGTH = 5;

    /// <summary>World units that a degree away from where the leader looks is worth: it only decides between neighbours.</summary>
    const float DegreeCost = 0.00085f;

    const float PLAYER_FRONT_SIZE = 0.216f, SearchAround = 0.324f;

    readonly List<EventController> m_evt_list = [];

    /// <summary>
    /// All triggers, in the order in which a click finds them: people first, as they stand before signs and doors, and the lower one of two.
    /// </summary>
    public IEnumerable<EventController> Events =>
        m_evt_list.OrderByDescending(static trigger => trigger.IsPerson).ThenBy(static trigger => trigger.Place.Y);

    /// <summary>Markers stay hidden until a script allows them again.</summary>
    public bool m_emo_hide_keep { get; private set; }

    internal bool MarkersAreHidden =>
        m_emo_hide_keep || EventManager.Instance.m_chara_event_now_proc || UserCacheManager.Instance.m_now_encounter_proc;

    public void Event_Entry(EventController trigger) => m_evt_list.Add(trigger);
    public void Event_Remove(EventController trigger) => m_evt_list.Remove(trigger);

    public Rect GetMainCollRect() => Leader.Coll_GetRect();

    /// <summary>What the check button would use: the leader's rectangle, a little ahead.</summary>
    public Rect GetMainPlayerFrontCheckRect() =>
        new(GetMainCollRect().Min + Leader.GetAnimDirection() * PLAYER_FRONT_SIZE, GetMainCollRect().Size);

    /// <summary>What is near enough to show a pale marker.</summary>
    public Rect GetMainPlayerSearchAroundRect() =>
        Rect.Around(GetMainCollRect().Center, GetMainCollRect().Size + new Vector2(SearchAround));

    public void HideEmotion(bool hideKeep)
    {
        foreach (var trigger in m_evt_list)
            trigger.RequestEmotionHide();
        foreach (var chest in m_treasureList)
            chest.RequestEmotionHide();
        m_emo_hide_keep = hideKeep;
    }

    public void ResetEmoHideKeep() => m_emo_hide_keep = false;

    /// <summary>Starts the script that is nearest to the leader among those that may start. At most one in a frame.</summary>
    public bool Event_MainProc()
    {
        EventController? best = null, near = null;
        var (found, lowest) = (0, 0f);
        foreach (var trigger in m_evt_list)
            if (trigger.CheckEventer())
            {
                var cost = CostOf(trigger);
                if (best == null || cost < lowest)
                    (best, lowest) = (trigger, cost);
                if (++found == EVT_CHECK_LENGTH)
                    break;
            }
            else if (trigger.WantsToBeFaced)
                near ??= trigger;
        if (best != null)
            return best.PlayEventer();
        // The button is meant for a chest in front, however near a person stands.
        if (!m_treasure_around_alive)
            near?.StartTouchEmotion(dirOnly: true);
        return false;
    }

    float CostOf(EventController trigger)
    {
        var way = trigger.Place - Leader.Place;
        var distance = way.Length();
        if (distance == 0)
            return 0;
        var cosine = Math.Clamp(Vector2.Dot(way / distance, Leader.GetAnimDirection()), -1, 1);
        return distance + DegreeCost * float.RadiansToDegrees(MathF.Acos(cosine));
    }

    public EventController? Event_CheckTouchEmotions(Vector2 point) => Events.FirstOrDefault(trigger => trigger.CheckTouchEmotion(point));
}
