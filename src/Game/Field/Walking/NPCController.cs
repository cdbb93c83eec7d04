using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>
/// A person, an animal or a thing on the map. This part is its looks and its place among the others; NPCController.Move.cs walks.
/// </summary>
public sealed partial class NPCController : Component
{
    /// <summary>The rectangle of a character that is hidden or has its collision off: nothing touches it there.</summary>
    public static readonly Rect Nowhere = new(-99999, 99999, 0, 0);

    MapDataNPC m_data = null!;
    Chara_GraphicInterface m_anim_ctrl = null!;
    Rect m_coll_rect;
    bool m_anim_view_shifted, m_evt_after_destroy;

    /// <summary>Whether the person is seen, and whether it is in the way.</summary>
    Presence _presence = new(inStory: true), _body = new(inStory: true);

    public Vector2 Place => Object.Position.AsVector2();

    public int GetID() => m_data.m_self_id;

    /// <summary>A staged scene brought the person, who goes when it ends.</summary>
    public bool GetEventAfterDestroy() => m_evt_after_destroy;

    /// <summary>Builds the person of a record. The picture is the sheet or the effect that the record names, loaded.</summary>
    public void Register(MapDataNPC data, PersonPicture picture, bool evtAfterDestroy = false)
    {
        (m_data, m_evt_after_destroy) = (data, evtAfterDestroy);
        Move_SetPosition(Util_Game.ConvertGridToMapCoordinate(data.m_pos_x, data.m_pos_y));
        Object.Scale = data.m_scale * (picture.Effect != null ? MapDataNPC.EFF_BASE_SCALE : 1);
        Move_Register();
        Anim_Register(picture);
        var chips = data.m_coll_rect;
        m_coll_rect = Util_Game.ConvertGridToMapRect(chips.X, chips.Y, chips.Width, chips.Height);

        var layers = CharaLayerManager.Instance;
        layers.RemoveList(Object);
        layers.EntryList(Object, m_anim_ctrl.GetMeshRenderer(), data.m_layer_type, data.m_layer_order, data.m_layer_priority);
    }

    /// <summary>A hidden person neither moves nor blocks, and its trigger and marker rest. The picture has a switch of its own.</summary>
    /// <param name="stageOnly">For the staged scene that runs, and no longer.</param>
    public void SetActive(bool active, bool stageOnly = false)
    {
        _presence.Set(active, stageOnly);
        Object.Active = _presence.Now;
    }

    public bool CheckActive() => Object.Active;

    /// <summary>The person leaves the map to a staged scene, or returns to it.</summary>
    public void Stage(bool begins)
    {
        _presence.Stage(begins);
        _body.Stage(begins);
        Object.Active = _presence.Now;
    }

    public Chara_GraphicInterface Anim_GetCtrl() => m_anim_ctrl;

    /// <summary>Turns, and goes on standing or walking.</summary>
    public void Anim_SetDirection(Vector2 direction)
    {
        if (!m_data.m_anim_ctrl.m_action_fix)
            m_anim_ctrl.SetAnimationFromDirection(direction, force: true);
    }

    /// <summary>Only the first shift counts, until the person is registered again.</summary>
    public void Anim_DisplaceDrawPos(Vector2 shift)
    {
        if (!m_anim_view_shifted)
            m_anim_ctrl.DisplaceDrawingPosition(shift);
        m_anim_view_shifted = true;
    }

    /// <summary>Off, the person walks through everything, and everything through the person.</summary>
    public void Coll_SetProcActive(bool on, bool stageOnly = false) => _body.Set(on, stageOnly);

    /// <summary>The person stands in the way of the party and of other people.</summary>
    public bool Coll_CheckPlayerEnable() => CheckActive() && _body.Now && m_data.m_coll_player;
    public bool Coll_CheckCollision(Rect box) => Coll_CheckPlayerEnable() && box.Overlaps(Coll_GetRect());

    public Rect Coll_GetRect() => Coll_GetRect(Place);
    Rect Coll_GetRect(Vector2 place) => CheckActive() && _body.Now ? RectangleAt(place) : Nowhere;

    /// <summary>The rectangle whatever the switches say: a carried trigger keeps it while the collision is off.</summary>
    internal Rect RectangleAt(Vector2 place) => new(place + m_coll_rect.Min - new Vector2(m_coll_rect.Width / 2, 0), m_coll_rect.Size);

    protected override void Created() => CharacterManager.Instance.NPC_Entry(this);

    protected override void Destroyed()
    {
        CharacterManager.InstanceOrNull?.NPC_Remove(this);
        CharaLayerManager.InstanceOrNull?.RemoveList(Object);
    }

    void Anim_Register(PersonPicture picture)
    {
        var (number, speed) = (m_data.m_anim_ctrl.m_action_index, m_data.m_anim_ctrl.m_play_speed);
        if (picture.Effect is { } effect)
        {
            var graphic = Object.GetOrAdd<Chara_Effect>();
            graphic.Initialize(effect, SpriteEffectManager.TYPE_MAP, number, speed);
            m_anim_ctrl = graphic;
        }
        else
        {
            var graphic = Object.GetOrAdd<Chara_Xml>();
            graphic.Initialize(picture.Sheet!, number, speed);
            m_anim_ctrl = graphic;
        }
        if (m_anim_view_shifted)
            m_anim_ctrl.RestoreDrawingPosition();
        m_anim_view_shifted = false;
    }
}
