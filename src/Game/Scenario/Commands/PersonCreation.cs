using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Scenario;

/// <summary>Somebody whom a script calls to the map. He is in nobody's way, and goes when the scene ends.</summary>
sealed class PersonCreation(MapDataNPC person)
{
    readonly AssetLoad<XmlAnim_Data> _sheet = Engine.Current.Assets.Load<XmlAnim_Data>(person.m_anim_ctrl.m_res_name);
    bool _finished;

    /// <summary>Null when there is no such look, or none that can be shown here.</summary>
    public static PersonCreation? Read(EventSlot slot)
    {
        var (id, look, x, y, animation) = (slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort());
        var tables = LoadDataManager.Instance;
        if ((uint)look >= tables.m_npc_res_text.Length || tables.m_npc_res_s[look, NPC_RES_S_TYPE] != 0)
        {
            Engine.Current.Device.Log($"{slot.File}, {slot.Eventer}: nobody on a map can look like number {look}.");
            return null;
        }
        return new PersonCreation(new MapDataNPC
        {
            m_self_id = id,
            m_pos_x = x,
            m_pos_y = y,
            m_scale = new Vector2(tables.m_npc_res_f[look, NPC_RES_F_SCALE_X], tables.m_npc_res_f[look, NPC_RES_F_SCALE_Y]),
            m_coll_player = false,
            m_coll_map = false,
            m_anim_ctrl = new MapData_NPC_Anim
            {
                m_res_name = tables.m_npc_res_text[look],
                m_action_index = animation,
                m_play_speed = tables.m_npc_res_f[look, NPC_RES_F_SPEED],
            },
        });
    }

    /// <summary>He comes as soon as his sheet is there. True from then on, also when it never comes.</summary>
    public bool Finish()
    {
        if (_finished || !_sheet.Done)
            return _finished;
        _finished = true;
        if (_sheet.Result is { } sheet && UserSceneManager.Instance.GetScene<MapScene>() is { } field)
            field.Object.Add($"Person {person.m_self_id}").Add<NPCController>(made => made.GoesWithScene = true).Register(person, sheet);
        return true;
    }
}
