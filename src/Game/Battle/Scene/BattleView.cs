using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// The stage of a battle, from back to front: the place, the enemies and their plates, the party, then effects, numbers and labels.
/// Commands and options lie over it, on the screen.
/// </summary>
public sealed class BattleView
{
    readonly SceneObject _scene;
    readonly Camera _camera;
    readonly UiRect _filter, _dark;

    public BattleView(SceneObject scene, BattleSceneObject settings, BattleSpeed speed)
    {
        _scene = scene;
        _camera = scene.Add("camera", camera => camera.Position = new Vector3(0, 0, -10)).Add<Camera>();
        var place = Moving("place", SortingLayers.BattleBG);
        Backdrop = place.Object.Add(new Backdrop(place));
        m_enemy_img_space = Moving("enemies", SortingLayers.BattleEnemy);
        m_enemy_space = Moving("enemy hud", SortingLayers.BattleEnemyUI);
        m_group_enemy = m_enemy_space.Object.Add<CanvasGroup>();
        m_pinch_ctrl = scene.Add(new RectPinch
        {
            Settings = settings, Speed = speed, Camera = _camera, m_targets = [place, m_enemy_img_space, m_enemy_space],
        });

        _filter = Layer("filter", SortingLayers.BattleUnder).Box("back_filter").Fill().Fill(Color.Black.WithAlpha(0.35f));
        _filter.Object.Active = false;

        PortraitSpace = Layer("chara_img_space", SortingLayers.BattleChara);
        m_player_space = Layer("player_space", SortingLayers.BattleChara, order: 1);
        _dark = Layer("dark", SortingLayers.BattleCommand).Box("filter").Fill().Fill(Kit.Shade);
        _dark.Object.Active = false;
        m_eff_space = Layer("effects", SortingLayers.BattleViewData);
        m_ac_view_space = Layer("numbers", SortingLayers.BattleViewData, order: 10);
        Hud = Kit.Screen(scene, "Hud", BattleLayout.HudOrder, _ => { });
        m_enemy_cursor = Guide(m_enemy_space, EnemyUIController.PlateSize);
        m_player_cursor = Guide(m_player_space, PlayerUIController.PanelSize);
    }

    public Backdrop Backdrop { get; }
    public RectPinch m_pinch_ctrl { get; }
    public UiRect m_enemy_img_space { get; }
    public UiRect m_enemy_space { get; }
    public CanvasGroup m_group_enemy { get; }

    /// <summary>Behind all the panels, so that no portrait ever covers a neighbour's panel.</summary>
    public UiRect PortraitSpace { get; }
    public UiRect m_player_space { get; }
    public UiRect m_eff_space { get; }

    /// <summary>For numbers and labels.</summary>
    public UiRect m_ac_view_space { get; }
    public UiRect Hud { get; }

    /// <summary>The frames that go to the plate or panel that was pressed last.</summary>
    public SceneObject m_enemy_cursor { get; }
    public SceneObject m_player_cursor { get; }

    /// <summary>The middle of the screen, in the world.</summary>
    public Vector3 Middle => new(_camera.Center, 0);

    /// <summary>Where a box is seen, in pixels from the lower left corner.</summary>
    public Rect OnScreen(UiRect box)
    {
        var bounds = box.WorldBounds;
        return box.Object.Above<Canvas>()!.Root.Kind == CanvasKind.Screen
            ? bounds
            : Rect.Between(_camera.ToScreen(bounds.Min), _camera.ToScreen(bounds.Max));
    }

    /// <summary>Darkens the place behind the fighters.</summary>
    public void BG_SetFilterEnable(bool enable) => _filter.Object.Active = enable;

    /// <summary>Puts everything in the dark but the fighters' panels and plates.</summary>
    public void LiftPanels(bool lift)
    {
        _dark.Object.Active = lift;
        m_player_space.Object.Get<Canvas>()!.Layer = lift ? SortingLayers.BattleViewData : SortingLayers.BattleChara;
        m_enemy_space.Object.Above<Canvas>()!.Layer = lift ? SortingLayers.BattleViewData : SortingLayers.BattleEnemyUI;
        var hud = Hud.Object.Get<CanvasGroup>()!;
        (hud.Alpha, hud.TakesHits) = (lift ? 0 : 1, !lift);
    }

    static SceneObject Guide(UiRect space, Vector2 size)
    {
        var guide = space.Box("cursor").Sized(size.X + 12, size.Y + 12).Frame("highlight");
        guide.Object.Active = false;
        space.Object.Add(new ButtonItemListControl { TrackingTarget = guide });
        return guide.Object;
    }

    UiRect Moving(string name, int layer) => Layer(name, layer).Box("shakes").Sized(Screen.Width, Screen.Height)
        .Box("zooms").Sized(Screen.Width, Screen.Height);

    UiRect Layer(string name, int layer, int order = 0) => _scene.Add(name, made =>
        made.Add(new Canvas { Kind = CanvasKind.Camera, Camera = _camera, Layer = layer, Order = order })).Rect;
}
