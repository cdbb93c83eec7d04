using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>A chest on the map. It stands in the way, and gives its content once, when the leader faces it and checks.</summary>
public sealed class TreasureController : Component, IUsable
{
    public const string XML_TREASURE = "XmlAnim_Other_other_roguelike";

    IChest _chest = null!;
    Chara_Xml m_anim_ctrl = null!;
    EmotionController m_emo_ctrl = null!;
    bool m_invisible;

    public bool IsClosed { get; private set; }

    /// <summary>Its mark on the small map, as long as there is something in it.</summary>
    public void CreateMinimapIcon(MapScene scene)
    {
        if (IsClosed && _chest.MapIcon is { } icon)
            scene.Ui.Map.Minimap_OtherIconCreate(_chest.MinimapIcon_GetID(), _chest.Place, icon);
    }

    /// <summary>Where it stands and is found.</summary>
    public Rect Area
    {
        get
        {
            var size = _chest.Size * Util_Game.MAP_CHIP_SIZE_UNIT;
            var (left, top) = (_chest.Place.X - Util_Game.MAP_CHIP_SIZE_UNIT_HALF, _chest.Place.Y + Util_Game.MAP_CHIP_SIZE_UNIT);
            return new Rect(left, top - size.Y, size.X, size.Y);
        }
    }

    /// <summary>Whether a click there hits it. It is drawn above its chips, and from below one sees nothing but its lid.</summary>
    public bool IsAt(Vector2 point) =>
        Area.Contains(point) || Blocks && Area.Contains(point - new Vector2(0, Chara_GraphicInterface.CHILD_ADD_POS_Y));

    internal void Register(IChest chest, XmlAnim_Data sheet)
    {
        _chest = chest;
        IsClosed = chest.IsClosed;
        Object.Position = new Vector3(chest.Place, 0);
        m_anim_ctrl = Object.Add<Chara_Xml>();
        m_anim_ctrl.Initialize(sheet);
        // The drawing of a large one stands in the middle of its chips.
        var middle = (chest.Size - Vector2.One) * Util_Game.MAP_CHIP_SIZE_UNIT_HALF;
        m_anim_ctrl.SetChildObjectPosition(middle.X, -middle.Y);
        CharaLayerManager.Instance.EntryList(Object, m_anim_ctrl.GetMeshRenderer(), CharaLayerManager.eLayerType.Default, 0, 0);
        m_emo_ctrl = EmotionController.Make(Object, "mark_question");
        m_emo_ctrl.SetPosition(1, new Vector2(middle.X, -middle.Y), defCancel: false);
        SetAnimation();
    }

    /// <summary>One that is not to be seen does not stand in the way either.</summary>
    public bool Blocks => !m_invisible;

    public bool CheckCollAtMove(Rect box) => Blocks && Area.Overlaps(box);

    /// <summary>Whether the leader could open it now. Shows or hides its marker on the way.</summary>
    /// <param name="reach">What the check button would use.</param>
    /// <param name="around">What is near enough for a pale marker.</param>
    public bool CheckCollAtSearch(Rect reach, Rect around)
    {
        if (!IsClosed)
            return false;
        // What is hidden in the ground can also be taken by who stands on it.
        var inReach = Area.Overlaps(reach) || m_invisible && Area.Contains(around.Center);
        if (!inReach && !Area.Overlaps(around))
            m_emo_ctrl.RequestHideProc();
        else if (!CharacterManager.Instance.MarkersAreHidden)
            m_emo_ctrl.RequestShowProc(inReach ? 1 : EmotionController.HALF_ALPHA);
        return inReach;
    }

    /// <summary>Gives what is in it, or says why the party cannot take it.</summary>
    public void SetOpen()
    {
        if (!IsClosed || _chest.Content.IsRefused())
            return;
        IsClosed = _chest.IsClosed = false;
        SetAnimation();
        m_emo_ctrl.RequestHideProc();
        var (content, field) = (_chest.Content, UserSceneManager.Instance.GetScene<MapScene>());
        var row = content.ItemGetProc();
        field?.Treasure_RequestProcStart(content.Type, content.Id, content.Count, row);
        field?.Ui.Map.Minimap_OtherIconDestroy(_chest.MinimapIcon_GetID());
    }

    public void SetClose()
    {
        IsClosed = _chest.IsClosed = true;
        SetAnimation();
    }

    public bool IsNear => m_emo_ctrl.CheckNowShow();
    public bool CheckTouchEmotion(Vector2 point) => IsNear && m_emo_ctrl.GetSpriteBounds().Contains(point);

    /// <summary>A tap on the shown marker does what the button does, or only turns the leader.</summary>
    /// <returns>Whether it is in reach now.</returns>
    public bool StartTouchEmotion(bool dirOnly)
    {
        if (m_emo_ctrl.IsInReach && !dirOnly)
            SetOpen();
        else if (IsNear && CharacterManager.Instance.MainPlayer_GetCtrl() is { } leader)
        {
            leader.Face(Area.Center - BaseCharacterController.ToCentre - leader.Place);
            return Area.Overlaps(CharacterManager.Instance.GetChestCheckRect());
        }
        return true;
    }

    public void RequestEmotionHide() => m_emo_ctrl.RequestHideProc(animCancel: true);

    protected override void Created() => CharacterManager.Instance.Treasure_Entry(this);

    protected override void Destroyed()
    {
        CharacterManager.InstanceOrNull?.Treasure_Remove(this);
        CharaLayerManager.InstanceOrNull?.RemoveList(Object);
    }

    void SetAnimation()
    {
        var animation = _chest.GetAnimation(IsClosed);
        m_invisible = animation == null;
        m_anim_ctrl.SetViewActive(!m_invisible);
        if (animation is { } number)
            m_anim_ctrl.SetAnimationNumber(number, reset: true);
    }
}
