/*
 * Turns a person's words into a MapDataNPC, one word and its operands per call of Read, until the
 * caller runs out of words. Changes to looks, scale, collision, layer and walk go through Set,
 * which swaps in a changed copy and notes the part in Said. Records compares the Said of a line
 * with that of its template, and PersonTemplates makes its toggles from it. Order matters within a
 * line: the sprite sheet has to come before the words that pick one of its animations.
 */
using Fernway.ContentBuilder.Script;
using Fernway.Effects;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// What a map's source, or a template, can say about a person. It notes which parts of the record the words have touched.
/// </summary>
sealed class PersonWords(MapDataNPC start, World world)
{
    /// <summary>The parts of a record that a template can give.</summary>
    [Flags]
    public enum Part { None = 0, Scale = 1, Collision = 2, Layer = 4, Walk = 8, Looks = 16 }

    /// <summary>
    /// The keys for eight and four directions both begin with SheetKey, so Read accepts them as
    /// sheets and only DirectionsOf tells them apart.
    /// </summary>
    const string EffectKey = "Effects_", SheetKey = "XmlAnim_", EightWayKey = "XmlAnim_8", FourWayKey = "XmlAnim_4";

    /// <summary>
    /// Fills in what the walk words leave out: with "speed 0.8" alone, the rests stay at 1 to 4 and
    /// the most chips at 3.
    /// </summary>
    static readonly MapData_NPC_Move Stroll = new() { m_speed = 0.4f, m_interval_min = 1, m_interval_max = 4, m_can_dis_max = 3 };

    /// <summary>
    /// Records sets this directly for the event of "talk", which therefore leaves no mark in Said.
    /// </summary>
    public MapDataNPC Person { get; set; } = start;
    public Part Said { get; private set; }

    MapData_NPC_Anim Looks
    {
        get => Person.m_anim_ctrl;
        set => Set(Part.Looks, Person with { m_anim_ctrl = value });
    }

    /// <summary>
    /// The first walk word builds on Stroll, not on the record's own values. Its setter then marks
    /// Walk as said, so later words build on what the earlier ones gave.
    /// </summary>
    MapData_NPC_Move Walk
    {
        get => Said.HasFlag(Part.Walk) ? Person.m_move_ctrl : Stroll;
        set => Set(Part.Walk, Person with { m_move_ctrl = value });
    }

    /// <summary>Reads one word, with the numbers that belong to it.</summary>
    public void Read(Words words)
    {
        switch (words.Next(""))
        {
            // A sheet or effect counts as known when its animation 0 is. Action and pace that were
            // read before it are kept.
            case var key when key.StartsWith(SheetKey, StringComparison.Ordinal) || key.StartsWith(EffectKey, StringComparison.Ordinal):
                Looks = Looks with
                {
                    m_res_name = world.Knows("animation", key + " 0") ? key : throw new SourceFault($"there is no sprite sheet or effect \"{key}\""),
                    m_view_type = key.StartsWith(EffectKey, StringComparison.Ordinal) ? eNPC_AnimType.Effect : eNPC_AnimType.Xml,
                };
                break;
            case "looking":
                // The sheet's name decides between four and eight directions, and with that which
                // idle animation belongs to the direction. Things and effects have none and are
                // refused.
                var sheet = DirectionsOf(Looks.m_res_name)
                    ?? throw new SourceFault("only who has a sprite sheet with directions can be looking somewhere");
                var standing = eAnimDirExtension.ConvertToAnimationNumber(words.NextOf<ePlayDir>(), sheet, eFixActionType.Idle);
                Looks = Looks with { m_action_index = standing };
                break;
            case "action": Looks = Looks with { m_action_index = Animation(words) }; break;
            // Like "action", but it also sets m_action_fix.
            case "picture": Looks = Looks with { m_action_index = Animation(words), m_action_fix = true }; break;
            case "pace": Looks = Looks with { m_play_speed = words.NextFraction("the pace", 0) }; break;
            case "scale": Set(Part.Scale, Person with { m_scale = words.NextPair("the scale", least: 0.01) }); break;

            case "size":
                // Replaces only the width and height, so "size" and "offset" can come in either
                // order.
                SetRectangle(Person.m_coll_rect with { Width = words.NextNumber("the width", 1), Height = words.NextNumber("the height", 1) });
                break;
            case "offset": SetRectangle(Person.m_coll_rect with { X = words.NextNumber("x"), Y = words.NextNumber("y") }); break;
            case "through": Set(Part.Collision, Person with { m_coll_player = false }); break;
            case "flies": Set(Part.Collision, Person with { m_coll_map = false }); break;

            case "layer":
                var layer = words.NextOf<CharaLayerManager.eLayerType>();
                Set(Part.Layer, Person with { m_layer_type = layer, m_layer_order = words.NextNumber("the order") });
                break;
            // Shares the Layer part with "layer", so a line with "priority" clashes with a
            // template that has "layer".
            case "priority": Set(Part.Layer, Person with { m_layer_priority = words.NextNumber("the priority") }); break;

            case "wanders":
                // Areas add up over several "wanders", while a second "rounds" replaces the points
                // of the first. The area is not held against a map here, as a template belongs to
                // none; Records.Person does that.
                ChipRect[] areas = [.. Walk.Areas, words.NextArea()];
                Walk = Walk with { m_enable = true, m_move_type = eNPC_AutoMoveType.Random, Areas = areas };
                break;
            case "rounds": Walk = Walk with { m_enable = true, m_move_type = eNPC_AutoMoveType.Fixed, Rounds = Points(words) }; break;
            case "steps":
                // Read first because it is the lower bound of the second number: "steps 2 5"
                // passes, "steps 5 2" is a fault.
                var fewest = words.NextNumber("the fewest chips", least: 0);
                Walk = Walk with { m_can_dis_min = fewest, m_can_dis_max = words.NextNumber("the most", least: fewest) };
                break;
            case "eight": Walk = Walk with { m_dir_type = eNPC_MoveDirType.Eight }; break;
            case "speed": Walk = Walk with { m_speed = words.NextFraction("the speed", 0.01) }; break;
            case "rests":
                var shortest = words.NextFraction("the shortest rest", 0);
                Walk = Walk with { m_interval_min = shortest, m_interval_max = words.NextFraction("the longest rest", shortest) };
                break;
            case var other:
                throw new SourceFault($"\"{other}\" is no sprite sheet or effect, and none of like, looking, action, picture, pace, scale, "
                    + "size, offset, through, flies, layer, priority, wanders, rounds, steps, eight, speed, rests, talk");
        }
    }

    /// <summary>
    /// The only place where Said grows. A part once noted stays noted, even if the word repeats the
    /// value that was there.
    /// </summary>
    void Set(Part part, MapDataNPC changed) => (Said, Person) = (Said | part, changed);
    void SetRectangle(ChipRect chips) => Set(Part.Collision, Person with { m_coll_rect = chips });

    /// <summary>Null for the sheets of things.</summary>
    public static eXmlType? DirectionsOf(string sheet) => sheet.StartsWith(EightWayKey, StringComparison.Ordinal) ? eXmlType.Eight_Dir
        : sheet.StartsWith(FourWayKey, StringComparison.Ordinal) ? eXmlType.Four_Dir
        : null;

    /// <summary>
    /// Checks the number against the sheet that this object holds so far. A template's sheet does
    /// not count, because Records.Person starts from a record without it.
    /// </summary>
    int Animation(Words words)
    {
        var number = words.NextNumber("the animation");
        return world.Knows("animation", $"{Looks.m_res_name} {number}") ? number
            : throw new SourceFault(Looks.m_res_name == "" ? "the sprite sheet or effect comes first" : $"{Looks.m_res_name} has no animation {number}");
    }

    static ChipPoint[] Points(Words words)
    {
        // Stops at the first word that is no number and leaves it for Read: "rounds 1 2 5 2 speed
        // 1" gives two points and then the speed. An x without a y is a fault.
        var points = new List<ChipPoint>();
        while (words.TakeNumber() is { } x)
            points.Add(new ChipPoint(x, words.NextNumber("y")));
        return points.Count > 1 ? [.. points] : throw new SourceFault("rounds need two points at least");
    }
}
