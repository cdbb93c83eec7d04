using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// The order of turns: a row of icons, the next to act first. Fighters that have acted stand dimmed at its end, the fallen are gone.
/// </summary>
public sealed class OrderUIController(BattleScene scene) : Component
{
    const float Pitch = 74, IconWidth = 72, IconHeight = 63, Rim = 12, MoveTime = 0.5f;

    /// <summary>Puts a fighter behind every action that is still to come.</summary>
    const int SPEED_ADD_END = -2_000_000;

    static readonly Color Dimmed = new(0.5f, 0.5f, 0.5f);

    readonly Dictionary<BaseData, Image> _icons = [];
    readonly List<(UiRect Icon, float From, float To)> _moves = [];
    readonly TimedStep _move = new();
    CanvasGroup m_canvas = null!;
    float _widthBefore;

    /// <summary>The living fighters as the last sort placed them.</summary>
    public BaseData[] InOrder { get; private set; } = [];

    /// <summary>A member shows its face; enemies share one sign, and bosses another.</summary>
    public static Sprite? PictureOf(BaseData fighter) =>
        Skin.Current[fighter.m_self_player ? $"face_{fighter.m_self_id}" : fighter.m_self_boss ? "order_boss" : "order_enemy"];

    public UiRect GetFrame() => Object.Rect;
    public Image IconOf(BaseData fighter) => _icons[fighter];

    public void SetCanvasAlpha(float alpha) => m_canvas.Alpha = alpha;

    /// <summary>For the commands: by speed alone.</summary>
    public void AlignRequest_AllSpeed() => AlignRequest_FastOrder(static fighter => fighter.Status_GetSpeedValue(), dimActed: false);

    /// <summary>As the running round really goes.</summary>
    public void AlignRequest_AllOrder() =>
        AlignRequest_FastOrder(
            static fighter => fighter.CheckActionOrder() + (fighter.m_actionEnd ? SPEED_ADD_END : 0), dimActed: true);

    protected override void Created()
    {
        var bar = Object.Rect.Sized(WidthFor(scene.Rules.All.Length), BattleLayout.TopHeight);
        bar.Pin(0, 1).At(Kit.Gap, -BattleLayout.TopMargin).DarkWindow();
        m_canvas = Object.Add(new CanvasGroup { Alpha = 0 });
        foreach (var fighter in scene.Rules.All)
        {
            var icon = bar.Box("icon").Sized(IconWidth, IconHeight).Pin(0, 0.5f).At(PlaceOf(_icons.Count), 0);
            _icons.Add(fighter, icon.Object.Add(new Image { Sprite = PictureOf(fighter) }));
        }
        bar.Box("cursor").Sized(IconWidth + 8, BattleLayout.TopHeight - 8).Pin(0, 0.5f).At(PlaceOf(0) - 4, 0).Frame("highlight");
    }

    protected override void Step()
    {
        if (_moves.Count == 0)
            return;
        var progress = _move.Progress;
        foreach (var (icon, from, to) in _moves)
            icon.At(float.Lerp(from, to, progress), 0);
        Object.Rect.Size = new Vector2(float.Lerp(_widthBefore, WidthFor(InOrder.Length), progress), BattleLayout.TopHeight);
        if (progress >= 1)
            _moves.Clear();
    }

    /// <summary>The larger key comes first; of equal ones the party's, then the lower slot's. It replaces the moves under way.</summary>
    void AlignRequest_FastOrder(Func<BaseData, int> keyOf, bool dimActed)
    {
        InOrder = [.. scene.Rules.All.Where(static fighter => fighter.m_now_alive).OrderByDescending(keyOf)];
        foreach (var (fighter, icon) in _icons)
        {
            var dimmed = dimActed && fighter.m_actionEnd;
            icon.Object.Active = fighter.m_now_alive;
            icon.Color = dimmed ? Dimmed : Color.White;
            icon.Material = dimmed ? MaterialManager.Instance.GetMaterial(MaterialManager.GreyPicture) : null;
        }
        _moves.Clear();
        for (var place = 0; place < InOrder.Length; place++)
        {
            var icon = _icons[InOrder[place]].Object.Rect;
            _moves.Add((icon, icon.AnchoredPosition.X, PlaceOf(place)));
        }
        _widthBefore = Object.Rect.Size.X;
        _move.SetProcTime(MoveTime * scene.Speed.GetBtlSpeed());
    }

    static float PlaceOf(int place) => Rim + place * Pitch;
    static float WidthFor(int count) => count * Pitch + 2 * Rim;
}
