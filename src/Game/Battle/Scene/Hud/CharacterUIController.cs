using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>What both sides show about a fighter, and where effects, numbers and labels appear around it.</summary>
public abstract class CharacterUIController(BaseData fighter)
{
    /// <summary>The side of the square in which a fighter's second and later effects and numbers scatter.</summary>
    const float ScatterSize = 180;
    const float CursorBounce = 30, CursorSpeed = 140;

    public BaseData Fighter => fighter;
    public BuffIcons Buffs { get; protected init; } = null!;
    public HpGauge Hp { get; protected init; } = null!;

    protected UiRect m_effectCreateGuide { get; init; } = null!;
    protected UiRect m_actionViewCreateGuide { get; init; } = null!;
    protected Image m_elementIcon { get; init; } = null!;
    public Image m_cursor { get; protected init; } = null!;
    protected ButtonItemList_NonList m_btn { get; init; } = null!;

    /// <summary>Where a hand or a mark stands over the fighter.</summary>
    protected UiRect SignGuide => m_cursor.Object.Parent!.Rect;

    /// <summary>Speech balloons hang there.</summary>
    public SceneObject GetMessageWindowGuide() => m_effectCreateGuide.Object;

    /// <summary>A tap on it chooses the fighter.</summary>
    public SceneObject GetBtn() => m_btn.Object;

    /// <summary>Shows the hit points on their way from one value to another.</summary>
    public virtual void Hp_SetNowValue(int value, int from, int to) => Hp.Hp_SetNowValue(value, from, to);

    public void Element_UpdateIcon() => m_elementIcon.ShowElement(Fighter.m_element_default);

    public void SetCursorEnable(bool enable, float alpha = 1)
    {
        m_cursor.Object.Active = enable;
        m_cursor.Color = Color.White.WithAlpha(alpha);
        BounceCursor();
    }

    /// <summary>Moves the hand on. For every frame in which it is shown.</summary>
    public void BounceCursor() =>
        m_cursor.Object.Rect.At(0, Util.PingPong(Engine.Current.Time.Now * CursorSpeed, CursorBounce));

    public void SetBtnEnable(bool enable) => m_btn.Get<Button>()!.Interactable = m_btn.Get<TouchArea>()!.TakesHits = enable;

    /// <summary>Shows the entry as pressed: its side's frame goes there.</summary>
    public void BtnPush(bool animCancel) => m_btn.RequestStatePush(animCancel);

    public Vector3 ActionView_GetCreatePosition() => m_actionViewCreateGuide.Object.WorldPosition;

    /// <summary>The middle of the fighter, or a point drawn around it. <paramref name="numCreate"/> keeps a number off the edges.</summary>
    public Vector3 GetEffectCreatePosition(IRandom? random = null, float rangeCor = 1, bool numCreate = false)
    {
        if (random == null)
            return m_effectCreateGuide.Object.WorldPosition;
        var reach = rangeCor * ScatterSize * 0.5f;
        var (left, right, down) = numCreate ? NumberBounds(reach) : (-reach, reach, -reach);
        var x = random.Range(left, right);
        return WorldPoint(m_effectCreateGuide, new(x, random.Range(down, reach)));
    }

    protected abstract (float Left, float Right, float Down) NumberBounds(float reach);

    protected static Vector3 WorldPoint(UiRect guide, Vector2 away) =>
        new(Vector2.Transform(away, guide.Object.WorldPlace.Matrix), guide.Object.WorldPosition.Z);

    /// <summary>A sign that stands on a guide.</summary>
    protected static Image SignOn(UiRect guide, string piece)
    {
        var sign = guide.Box(piece).Pin(0.5f, 0).SignImage(piece);
        sign.Object.Active = false;
        return sign;
    }

    protected static ButtonItemList_NonList TapArea(UiRect plate, eButtonUniqueType id)
    {
        var area = plate.Box("tap");
        area.Object.Add<TouchArea>();
        area.Object.Add<Button>();
        return area.Object.Add(new ButtonItemList_NonList { ActionType = eButtonActionType.Unique, UniqueType = id });
    }

    /// <summary>The tap area covers the plate and so much above it. Its pivot is the plate's middle, where the frame goes.</summary>
    protected void StretchTapArea(Vector2 plate, float above)
    {
        var area = m_btn.Object.Rect;
        area.Pivot = new(0.5f, plate.Y / 2 / (plate.Y + above));
        area.Sized(plate.X, plate.Y + above);
    }
}
