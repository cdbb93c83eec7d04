using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Scenario;

/// <summary>
/// Somebody, or something like a flame, whom a script calls to the map. He is in nobody's way, and goes when the scene ends.
/// </summary>
sealed class PersonCreation(int id, int look, int x, int y, int animation)
{
    const int TypeSheet = 0, TypeEffect = 1;

    /// <summary>Effects are drawn in pixels.</summary>
    const float EFF_BASE_SCALE = 0.01f;

    readonly string _key = Tables.m_npc_res_text[look];
    readonly int _type = Tables.m_npc_res_s[look, NPC_RES_S_TYPE];
    readonly Vector2 _scale = new(Tables.m_npc_res_f[look, NPC_RES_F_SCALE_X], Tables.m_npc_res_f[look, NPC_RES_F_SCALE_Y]);
    readonly float _speed = Tables.m_npc_res_f[look, NPC_RES_F_SPEED];
    AssetLoad<XmlAnim_Data>? _sheet;
    AssetLoad<KeyframeData>? _effect;
    bool _finished;

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>He comes as soon as his picture is there. True from then on, also when it never comes.</summary>
    public bool Finish()
    {
        if (_finished)
            return true;
        if (_type == TypeSheet)
            _finished = (_sheet ??= Engine.Current.Assets.Load<XmlAnim_Data>(_key)).Done;
        else
            _finished = _type != TypeEffect || (_effect ??= Engine.Current.Assets.Load<KeyframeData>(_key)).Done;
        if (_finished && _sheet?.Result is { } sheet)
            Add(sheet);
        else if (_finished && _effect?.Result is { } effect)
            Add(effect);
        return _finished;
    }

    void Add(XmlAnim_Data sheet)
    {
        var person = CharacterManager.Instance.Space.Add($"Person {id}").Add<NPCController>(made => made.GoesWithScene = true);
        person.Register(new MapDataNPC
        {
            m_self_id = id, m_pos_x = x, m_pos_y = y, m_scale = _scale, m_coll_player = false, m_coll_map = false,
            m_anim_ctrl = new MapData_NPC_Anim { m_res_name = _key, m_action_index = animation, m_play_speed = _speed },
        }, sheet);
    }

    void Add(KeyframeData effect)
    {
        var made = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_EVENT_MAP, effect, CharacterManager.Instance.Space, new EffectPlay
        {
            Position = new Vector3(Util_Game.ConvertGridToMapCoordinate(x, y), 0),
            Scale = _scale * EFF_BASE_SCALE,
            Action = animation,
            Speed = _speed,
            Loop = true,
        });
        EffectCommands.SetLayer(made, CharaLayerManager.eLayerType.Default, 0);
        made.PlayWaiting();
    }
}
