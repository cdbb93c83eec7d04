using System.Numerics;

namespace Fernway.Field;

/// <summary>A small sign over something that the party can use: strong when a press of the button would do it, pale when it is near.</summary>
public sealed class EmotionController : Component
{
    /// <summary>Less than this, and the leader still has to turn to it.</summary>
    public const float HALF_ALPHA = 0.5f;

    /// <summary>Above the heads of people, and above everything but balloons.</summary>
    const float DEF_POS_Y = 0.5f;
    const int Order = 30_000;

    /// <summary>The skin's pixels are three of the map's.</summary>
    const float MapPixel = 1 / 3f;
    const float DEF_SHOW_TIME = 0.2f;

    SpriteRenderer _picture = null!;
    float _grown;

    public bool CheckNowShow { get; private set; }

    /// <summary>A press of the button, or a tap on the sign, would do it.</summary>
    public bool IsInReach => CheckNowShow && _picture.Color.A > HALF_ALPHA;

    public Rect Bounds => _picture.Bounds;

    public static EmotionController Make(SceneObject owner, string sign, Vector2 place, bool overHead = true)
    {
        var marker = owner.Add("marker");
        marker.Position = new Vector3(place.X, place.Y + (overHead ? DEF_POS_Y : 0), 0);
        marker.Add(new SpriteRenderer { Sprite = Skin.Current[sign], Layer = SortingLayers.MapOverlay, Order = Order });
        return marker.Add<EmotionController>();
    }

    /// <summary>Called in each frame in which it is to be seen.</summary>
    public void RequestShowProc(float alpha)
    {
        _picture.Color = Color.White.WithAlpha(alpha);
        CheckNowShow = true;
    }

    public void RequestHideProc(bool atOnce = false)
    {
        CheckNowShow = false;
        if (atOnce)
            Grow(0);
    }

    protected override void Created()
    {
        _picture = Get<SpriteRenderer>()!;
        Grow(0);
    }

    protected override void Hidden() => RequestHideProc(atOnce: true);

    protected override void Step()
    {
        var goal = CheckNowShow ? 1f : 0;
        if (_grown != goal)
            Grow(Math.Clamp(_grown + (CheckNowShow ? 1 : -1) * Engine.Current.Time.Delta / DEF_SHOW_TIME, 0, 1));
    }

    void Grow(float share)
    {
        _grown = share;
        _picture.Enabled = share > 0;
        Object.Scale = new Vector2(share * MapPixel);
    }
}
