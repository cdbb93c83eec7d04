using System.Collections;
using System.Numerics;

namespace Fernway.Battle;

/// <summary>Who acts when: a row of faces, the next one first. Those who have acted stand dimmed at its end, the fallen are gone.</summary>
public sealed class OrderUIController(BattleScene scene) : Component
{
    const float Pitch = 76, IconWidth = 72, IconHeight = 63;

    /// <summary>Slower than any action that is still to come.</summary>
    const int Acted = -2_000_000;

    static readonly Color Dimmed = new(0.5f, 0.5f, 0.5f);

    readonly Dictionary<BaseData, Image> _icons = [];
    readonly List<(UiRect Icon, Vector2 From, Vector2 To)> _moves = [];
    CanvasGroup m_canvas = null!;
    Routine? _slide;

    /// <summary>Who stands, in the order of the row.</summary>
    public BaseData[] InOrder { get; private set; } = [];

    public float Alpha { set => m_canvas.Alpha = value; }

    /// <summary>For the commands: by speed alone.</summary>
    public void AlignRequest_AllSpeed() => Align(static fighter => fighter.Status_GetSpeedValue());

    /// <summary>As it really goes in this round.</summary>
    public void AlignRequest_AllOrder() => Align(static fighter => fighter.CheckActionOrder() + (fighter.m_actionEnd ? Acted : 0));

    public static string PictureOf(BaseData fighter) =>
        fighter.m_self_player ? $"face_{fighter.m_self_id}" : fighter.m_self_boss ? "order_boss" : "order_enemy";

    protected override void Created()
    {
        var all = scene.Rules.All;
        var bar = Object.Rect.Sized(all.Length * Pitch + 28, 92);
        bar.Pin(0, 1).At(20, -16);
        bar.DarkWindow();
        m_canvas = Object.Add(new CanvasGroup { Alpha = 0 });
        foreach (var fighter in all)
        {
            var icon = bar.Box("icon").Sized(IconWidth, IconHeight);
            icon.Pin(0, 0.5f).AnchoredPosition = PlaceOf(_icons.Count);
            _icons.Add(fighter, icon.Object.Add(new Image { Sprite = Skin.Current[PictureOf(fighter)] }));
        }
    }

    /// <summary>The larger key comes first; of equal ones the party's, then the lower slot's.</summary>
    void Align(Func<BaseData, int> keyOf)
    {
        InOrder = [.. scene.Rules.All.Where(static fighter => fighter.m_now_alive).OrderByDescending(keyOf)];
        foreach (var (fighter, icon) in _icons)
            icon.Object.Active = fighter.m_now_alive;
        _moves.Clear();
        for (var place = 0; place < InOrder.Length; place++)
        {
            var icon = _icons[InOrder[place]];
            icon.Color = keyOf(InOrder[place]) <= Acted / 2 ? Dimmed : Color.White;
            _moves.Add((icon.Object.Rect, icon.Object.Rect.AnchoredPosition, PlaceOf(place)));
        }
        _slide?.Stop();
        _slide = Run(Slide(scene.Speed.GetBtlSpeed() * 0.5f));
    }

    IEnumerator Slide(float seconds)
    {
        var time = Engine.Current.Time;
        for (var end = time.Now + seconds; ;)
        {
            var left = Util.Remaining(end, time.Now, seconds);
            foreach (var (icon, from, to) in _moves)
                icon.AnchoredPosition = Vector2.Lerp(to, from, left);
            if (left <= 0)
                yield break;
            yield return null;
        }
    }

    static Vector2 PlaceOf(int place) => new(16 + place * Pitch, 0);
}
