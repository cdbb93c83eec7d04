using System.Numerics;

namespace Fernway.Battle;

/// <summary>Who acts when: a row of faces, the next one first. Those who have acted stand dimmed at its end, the fallen are gone.</summary>
public sealed class OrderUIController
{
    const float Pitch = 76, IconWidth = 72, IconHeight = 63;
    const int Nobody = -5_000_000, Acted = -2_000_000;

    sealed class Icon(UiRect box, Image picture)
    {
        public UiRect Box => box;
        public Image Picture => picture;
        public int Key;
        public Vector2 From, To;
    }

    readonly BattleRules _battle;
    readonly Icon[] _icons;
    readonly CanvasGroup m_canvas;
    readonly RectPinch _clock;
    Routine? _move;

    public OrderUIController(BattleView view, BattleRules battle)
    {
        (_battle, _clock) = (battle, view.Pinch);
        var bar = view.Hud.Box("order").Sized(battle.All.Length * Pitch + 28, 92);
        bar.Pin(0, 1).At(20, -16);
        bar.DarkWindow();
        Frame = bar;
        m_canvas = bar.Object.Add(new CanvasGroup { Alpha = 0 });
        _icons = [.. battle.All.Select(fighter =>
        {
            var box = bar.Box("icon").Sized(IconWidth, IconHeight);
            box.Pin(0, 0.5f);
            var picture = box.Object.Add(new Image { Sprite = Skin.Current[PictureOf(fighter)] });
            return new Icon(box, picture);
        })];
        for (var i = 0; i < _icons.Length; i++)
            _icons[i].Box.AnchoredPosition = _icons[i].To = PlaceOf(i);
    }

    /// <summary>The frame around all of them.</summary>
    public UiRect Frame { get; }

    /// <summary>Who stands, in the order of the row.</summary>
    public List<BaseData> InOrder { get; } = [];

    public float Alpha { set => m_canvas.Alpha = value; }

    /// <summary>For the commands: by speed alone.</summary>
    public void AlignRequest_AllSpeed() => Align(static fighter => fighter.Status_GetSpeedValue());

    /// <summary>As it really goes in this round.</summary>
    public void AlignRequest_AllOrder() => Align(static fighter => fighter.CheckActionOrder() + (fighter.m_actionEnd ? Acted : 0));

    void Align(Func<BaseData, int> keyOf)
    {
        for (var i = 0; i < _icons.Length; i++)
        {
            var fighter = _battle.All[i];
            var icon = _icons[i];
            icon.Key = fighter.m_now_alive ? keyOf(fighter) : Nobody;
            icon.Box.Object.Active = fighter.m_now_alive;
            icon.Picture.Color = icon.Key <= Acted / 2 ? new Color(0.5f, 0.5f, 0.5f) : Color.White;
        }
        for (var i = 0; i < _icons.Length; i++)
        {
            var place = 0;
            for (var other = 0; other < _icons.Length; other++)
                if (_icons[other].Key > _icons[i].Key || _icons[other].Key == _icons[i].Key && other < i)
                    place++;
            _icons[i].From = _icons[i].Box.AnchoredPosition;
            _icons[i].To = PlaceOf(place);
        }
        InOrder.Clear();
        foreach (var icon in _icons.OrderBy(static icon => icon.To.X))
            if (icon.Key > Nobody)
                InOrder.Add(_battle.All[Array.IndexOf(_icons, icon)]);
        _move?.Stop();
        _move = _clock.Run(Slide(_clock.Speed.GetBtlSpeed() * 0.5f));
    }

    System.Collections.IEnumerator Slide(float seconds)
    {
        var time = Engine.Current.Time;
        for (var end = time.Now + seconds; ;)
        {
            var left = Util.Remaining(end, time.Now, seconds);
            foreach (var icon in _icons)
                icon.Box.AnchoredPosition = Vector2.Lerp(icon.To, icon.From, left);
            if (left <= 0)
                yield break;
            yield return null;
        }
    }

    static Vector2 PlaceOf(int place) => new(16 + place * Pitch, 0);

    public static string PictureOf(BaseData fighter) =>
        fighter.m_self_player ? $"face_{fighter.m_self_id}" : fighter.m_self_boss ? "order_boss" : "order_enemy";
}
