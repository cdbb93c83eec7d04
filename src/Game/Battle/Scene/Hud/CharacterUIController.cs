using System.Numerics;

namespace Fernway.Battle;

/// <summary>What both sides show about a fighter, and where effects, numbers and labels appear around him.</summary>
public abstract class CharacterUIController
{
    /// <summary>How far from the middle of a fighter several effects scatter.</summary>
    const float Scatter = 90;

    protected CharacterUIController(BaseData fighter) => Fighter = fighter;

    public BaseData Fighter { get; }
    public BuffIcons Buffs { get; protected init; } = null!;
    public HpGauge Hp { get; protected init; } = null!;

    protected UiRect m_effectCreateGuide { get; init; } = null!;
    protected UiRect m_actionViewCreateGuide { get; init; } = null!;
    protected Image m_elementIcon { get; init; } = null!;
    protected Image m_cursor { get; init; } = null!;
    protected Button m_btn { get; init; } = null!;

    /// <summary>Speech balloons hang there.</summary>
    public SceneObject MessageWindowGuide => m_effectCreateGuide.Object;

    /// <summary>A tap on it chooses the fighter.</summary>
    public SceneObject Button => m_btn.Object;

    /// <summary>The numbers and bars that show the hit points, on their way from one value to another.</summary>
    public virtual void Hp_SetNowValue(int value, int from, int to) => Hp.Hp_SetNowValue(value, from, to);

    public void Element_UpdateIcon() => m_elementIcon.Sprite = Skin.Current[$"element_{(int)Fighter.m_element_default}"];

    public void SetCursorEnable(bool on, float alpha = 1)
    {
        m_cursor.Object.Active = on;
        m_cursor.Color = Color.White.WithAlpha(alpha);
    }

    public void SetBtnEnable(bool on) => m_btn.Object.Active = on;

    public Vector3 ActionView_GetCreatePosition() => m_actionViewCreateGuide.Object.WorldPosition;

    /// <summary>Where an effect or a number appears: the first in the middle, more of them scattered around it.</summary>
    public Vector3 GetEffectCreatePosition(IRandom random, bool scattered, float range = 1)
    {
        var guide = m_effectCreateGuide.Object;
        if (!scattered)
            return guide.WorldPosition;
        var reach = range * Scatter;
        var (left, right, down) = ScatterBounds(reach);
        var x = random.Range(left, right);
        var away = new Vector2(x, random.Range(down, reach));
        return new Vector3(Vector2.Transform(away, guide.WorldPlace.Matrix), guide.WorldPosition.Z);
    }

    /// <summary>Nobody's numbers leave the screen.</summary>
    protected abstract (float Left, float Right, float Down) ScatterBounds(float reach);

    protected static Image Sign(UiRect box, string piece) => box.Sign(piece).Object.Get<Image>()!;

    protected static Button TapArea(UiRect box, eButtonUniqueType id)
    {
        box.Object.Add<TouchArea>();
        box.Object.Add(new ButtonController { ActionType = eButtonActionType.Unique, UniqueType = id });
        return box.Object.Add<Button>();
    }
}
