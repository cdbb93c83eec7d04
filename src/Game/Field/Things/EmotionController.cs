using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>
/// The marker over something that the party can use: strong when the check button would do it, pale when the leader is near.
/// </summary>
public sealed class EmotionController : Component
{
    public const float HALF_ALPHA = 0.5f;

    /// <summary>Just above the head of a person.</summary>
    const float DEF_POS_Y = 0.4f;

    /// <summary>Seconds in which it grows from nothing to its full size, or back.</summary>
    const float DEF_SHOW_TIME = 0.2f;

    /// <summary>Above everything but balloons.</summary>
    const int Order = 30_000;

    /// <summary>The skin's pixels are three of the map's.</summary>
    const float MapPixel = 1 / 3f;

    SpriteRenderer m_sp = null!;
    float m_add_scale = 1, _grown;
    bool m_now_show;

    /// <summary>The check button, or a tap on the marker, would do it.</summary>
    public bool IsInReach => m_now_show && m_sp.Color.A > HALF_ALPHA;

    /// <summary>A hidden marker with a picture of the skin, over the head of its owner.</summary>
    public static EmotionController Make(SceneObject owner, string picture)
    {
        var marker = owner.Add("marker");
        marker.Add(new SpriteRenderer { Sprite = Skin.Current[picture], Layer = SortingLayers.MapOverlay, Order = Order });
        return marker.Add<EmotionController>();
    }

    public bool CheckNowShow() => m_now_show;
    public Rect GetSpriteBounds() => m_sp.Bounds;

    /// <param name="ownerScale">The marker has its own size, however large its owner is drawn.</param>
    /// <param name="defCancel">The place is the marker's own, not that of a head below it.</param>
    public void SetPosition(float ownerScale, Vector2 place, bool defCancel)
    {
        Object.Position = new Vector3(place.X, place.Y + (defCancel ? 0 : DEF_POS_Y), 0);
        m_add_scale = ownerScale > 0 ? 1 / ownerScale : 1;
    }

    /// <summary>Owners call it in each frame in which the marker is to be seen.</summary>
    public void RequestShowProc(float alpha)
    {
        m_sp.Color = Color.White.WithAlpha(alpha);
        m_now_show = true;
    }

    public void RequestHideProc(bool animCancel = false)
    {
        m_now_show = false;
        if (animCancel)
            Grow(0);
    }

    protected override void Created()
    {
        m_sp = Get<SpriteRenderer>()!;
        SetPosition(1, Vector2.Zero, defCancel: false);
        Grow(0);
    }

    protected override void Hidden() => RequestHideProc(animCancel: true);

    protected override void Step()
    {
        if (_grown != (m_now_show ? 1 : 0))
            Grow(Math.Clamp(_grown + (m_now_show ? 1 : -1) * Engine.Current.Time.Delta / DEF_SHOW_TIME, 0, 1));
    }

    void Grow(float share)
    {
        _grown = share;
        m_sp.Enabled = share > 0;
        Object.Scale = new Vector2(share * m_add_scale * MapPixel);
    }
}
