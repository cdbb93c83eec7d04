/*
 * Checks how map data turns into a person who is drawn, takes up room and can be talked to. The
 * tests share the setup of a bare map of 12 by 12 chips, built anew for each test by xunit. They
 * add a person to it, change him through CharacterManager by his m_self_id or through the returned
 * controller, and compare what his picture, rectangle or marker then shows. The template test
 * works on the data records alone.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

/// <summary>People of a small bare map: their switches, rectangles, markers and templates.</summary>
public sealed class PeopleTests : IDisposable
{
    static readonly MapDataEvent Talk = new()
    {
        m_res_data = new("ev_T01", "BAKER"), m_coll_enable = true, m_coll_trigger = MapDataEvent.eCollTrigger.PlayerFront,
        m_emo_icon = MapDataEvent.eEmoIcon.Talk,
    };

    readonly TestField _field = new(Maps.Draw(12, 12, 128));

    static CharacterManager Actors => CharacterManager.Instance;

    public void Dispose() => _field.Dispose();

    [Fact]
    public void Shown_and_picture_on_are_two_switches()
    {
        var sheet = (Chara_Xml)_field.AddPerson(new() { m_self_id = 1 }).Anim_GetCtrl();
        // Asks anew at each call and wants both the renderer live and the sheet drawn, so either
        // switch alone can make it false.
        bool Drawn() => sheet.GetMeshRenderer().Live && sheet.GetCtrl().IsDrawn;

        // The picture is switched off first, then everybody goes off and on: coming back must not
        // bring the picture back.
        Actors.Npc_SetImageActive(1, false);
        Actors.CharacterAllSetActive(false);
        Actors.CharacterAllSetActive(true);
        Assert.False(Drawn());
        // Now the other way round: the picture is on while the person is off. Only when he is
        // switched on as well is he drawn.
        Actors.NPC_SetActive(1, false);
        Actors.Npc_SetImageActive(1, true);
        Assert.False(Drawn());
        Actors.NPC_SetActive(CharacterManager.AllPeople, true);
        Assert.True(Drawn());
    }

    [Fact]
    public void Without_collision_a_person_is_nowhere_and_starts_no_walk_but_can_be_talked_to()
    {
        var person = _field.AddPerson(new()
        {
            m_self_id = 1, m_pos_x = 5, m_pos_y = 6, m_event_data = Talk,
            m_move_ctrl = new() { m_enable = true, Areas = [new(0, 0, 12, 12)] },
        });
        // The leader stands at (5, 5), on the chip next to the person at (5, 6), so that the talk
        // at the end has a partner in reach.
        _field.Put(5, 5);
        var start = person.Place;
        Actors.Npc_SetCollProc(1, false);
        // A zero direction keeps the leader still, while the 60 frames give the person one second
        // in which he could have set off within his area.
        _field.Walk(Vector2.Zero, 60);
        Assert.Equal((NPCController.Nowhere, start), (Actors.NPC_GetCollRect(1), person.Place));
        Actors.MainPlayer_SetFrontCheck(true);
        Assert.True(Actors.Event_MainProc());
    }

    [Fact]
    public void A_negative_offset_lies_half_a_chip_lower_and_a_carried_trigger_moves_its_carrier()
    {
        // The trigger's (1, 2) is added to the person's (4, 4), which puts him on (5, 6). The
        // rectangle's centre is expected 0.36 to the left, one and a half chips of 0.24, though
        // the offset is only -1.
        var person = _field.AddPerson(new() { m_pos_x = 4, m_pos_y = 4, m_coll_rect = new(-1, 0, 2, 1), m_event_data = Talk with { m_pos_x = 1, m_pos_y = 2 } });
        Assert.Equal(0, Vector2.Distance(Util_Game.ConvertGridToMapCoordinate(5, 6), person.Place), 0.0001f);
        Assert.Equal(-0.36f, person.Coll_GetRect().Center.X - person.Place.X, 0.0001f);
    }

    [Fact]
    public void Only_the_first_shift_of_a_drawing_counts_until_the_person_is_registered_again()
    {
        var data = new MapDataNPC { m_self_id = 1 };
        var person = _field.AddPerson(data);
        var drawing = person.Anim_GetCtrl().GetMeshRenderer().Object;
        var usual = drawing.Position;
        // The second shift must be ignored and not added: one unit to the right stays, nothing
        // upwards. Registering the same data again then restores the usual position.
        Actors.Npc_ShiftSprite(1, new Vector2(1, 0));
        Actors.Npc_ShiftSprite(1, new Vector2(0, 1));
        Assert.Equal(usual + Vector3.UnitX, drawing.Position);
        person.Register(data, new(Effects.Sheets.Plain(eXmlType.Four_Dir)));
        Assert.Equal(usual, drawing.Position);
    }

    [Fact]
    public void A_marker_has_its_own_size_and_offset_on_a_giant()
    {
        Rect MarkerOf(float scale)
        {
            // Both people get the same default chip, so the bounds of their markers can be
            // compared directly; only the scale differs.
            var person = _field.AddPerson(new() { m_scale = new(scale), m_event_data = Talk with { m_emo_icon_pos = new(0.5f, 0) } });
            var marker = person.Object.Below<EmotionController>()!;
            marker.RequestShowProc(1);
            _field.Wait(0.3);
            return marker.GetSpriteBounds();
        }

        var (usual, giant) = (MarkerOf(1), MarkerOf(2));
        // Two empty rectangles would be equal as well, so the marker has to have a width first.
        Assert.True(usual.Width > 0);
        Assert.Equal(usual.Width, giant.Width, 0.0001f);
        Assert.Equal(usual.X, giant.X, 0.0001f);
    }

    [Fact]
    public void A_template_gives_only_the_parts_that_are_switched_on()
    {
        var sheep = new MapDataNPC
        {
            m_self_id = 7, m_scale = new(2), m_coll_map = false, m_layer_order = 9,
            m_move_ctrl = new() { Rounds = [new(1, 1)] }, m_anim_ctrl = new() { m_res_name = "sheep" },
        };
        // Two templates share id 7 and the first wins: the scale becomes 2, not 3, and the
        // collision switch of the second has no effect.
        var templates = new MapDataNPCTemplate
        {
            m_npcs = [sheep, sheep with { m_scale = new(3) }],
            m_toggles = [new() { m_use_scale = true, m_use_move_ctrl = true }, new() { m_use_scale = true, m_use_coll = true }],
        };
        var own = new MapDataNPC { m_self_id = 1, m_pos_x = 5 };
        var made = templates.CopyTemplateData(own, 7);
        // The movement part is taken from the result itself, because its Rounds are a separate
        // array; the next two lines compare that array by content and by identity.
        Assert.Equal(own with { m_scale = new(2), m_move_ctrl = made.m_move_ctrl }, made);
        Assert.Equal(sheep.m_move_ctrl.Rounds, made.m_move_ctrl.Rounds);
        Assert.NotSame(sheep.m_move_ctrl.Rounds, made.m_move_ctrl.Rounds);
        // An id without a template leaves the person's data as they were.
        Assert.Equal(own, templates.CopyTemplateData(own, 8));
    }
}
