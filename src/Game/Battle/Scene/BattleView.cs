using System.Numerics;

namespace Fernway.Battle;

/// <summary>
/// The stage of a battle, from back to front: the place, the enemies and what hangs over them, the party, then effects, numbers and
/// labels. Commands and the like lie over it, on the screen.
/// </summary>
public sealed class BattleView
{
    /// <summary>The place is seen a little larger than the screen, so that it can move, and raised to where the enemies stand.</summary>
    const int BackgroundScale = 5, BackgroundRaise = 45;

    public const int EnemyOrder = 700;

    readonly SceneObject _scene;
    readonly Camera _camera;
    readonly RawImage _background;
    readonly UiRect _filter, _dark;

    public BattleView(SceneObject scene, BattleSceneObject settings, BattleSpeed speed)
    {
        _scene = scene;
        _camera = scene.Add("camera", camera => camera.Position = new Vector3(0, 0, -10)).Add<Camera>();
        var place = Moving("place", SortingLayers.BattleBG);
        _background = place.Box("bg").At(0, BackgroundRaise).Object.Add(new RawImage { Color = Color.Black });
        m_enemy_img_space = Moving("enemies", SortingLayers.BattleEnemy);
        m_enemy_space = Moving("enemy hud", SortingLayers.BattleEnemyUI);
        m_group_enemy = m_enemy_space.Object.Add<CanvasGroup>();
        Pinch = scene.Add(new RectPinch { Settings = settings, Speed = speed, m_targets = [place, m_enemy_img_space, m_enemy_space] });

        _filter = Layer("filter", SortingLayers.BattleUnder).Box("back_filter").Fill().Fill(Color.Black.WithAlpha(0.35f));
        _filter.Object.Active = false;

        m_chara_img_space = Layer("chara_img_space", SortingLayers.BattleChara);
        m_player_space = Layer("player_space", SortingLayers.BattleChara, order: 1);
        _dark = Layer("dark", SortingLayers.BattleCommand).Box("filter").Fill().Fill(Kit.Shade);
        _dark.Object.Active = false;
        m_eff_space = Layer("effects", SortingLayers.BattleViewData);
        Over = Layer("numbers", SortingLayers.BattleViewData, order: 10);
        Hud = Kit.Screen(scene, "Hud", 0, _ => { });
    }

    public RectPinch Pinch { get; }
    public UiRect m_enemy_img_space { get; }
    public UiRect m_enemy_space { get; }
    public CanvasGroup m_group_enemy { get; }
    /// <summary>Behind all the panels, so that no face ever covers its neighbour's.</summary>
    public UiRect m_chara_img_space { get; }
    public UiRect m_player_space { get; }
    public UiRect m_eff_space { get; }
    /// <summary>For numbers and labels.</summary>
    public UiRect Over { get; }
    public UiRect Hud { get; }

    /// <summary>The middle of the screen, in the world.</summary>
    public Vector3 Middle => new(_camera.Center, 0);

    public Vector2 FromMiddle(Vector2 world) => _camera.ToScreen(world) - Screen.Size / 2;

    /// <summary>Where something is seen, in pixels from the lower left corner.</summary>
    public Rect OnScreen(UiRect box)
    {
        var bounds = box.WorldBounds;
        return box.Object.Above<Canvas>()!.Root.Kind == CanvasKind.Screen
            ? bounds
            : Rect.Between(_camera.ToScreen(bounds.Min), _camera.ToScreen(bounds.Max));
    }

    public void BG_Set(Texture? picture)
    {
        _background.Texture = picture;
        _background.Color = picture == null ? Color.Black : Color.White;
        _background.Object.Rect.Size = (picture?.Size ?? Screen.Size) * BackgroundScale;
    }

    /// <summary>The light on the place, from 0 to 1.</summary>
    public float BG_Light
    {
        get => _background.Color.R;
        set => _background.Color = new Color(value, value, value);
    }

    /// <summary>Darkens everything behind those who may be chosen.</summary>
    public void BG_SetFilterEnable(bool on) => _filter.Object.Active = on;

    /// <summary>Everything lies in the dark but what is known about the fighters.</summary>
    public void LiftPanels(bool on)
    {
        _dark.Object.Active = on;
        m_player_space.Object.Get<Canvas>()!.Layer = on ? SortingLayers.BattleViewData : SortingLayers.BattleChara;
        m_enemy_space.Object.Above<Canvas>()!.Layer = on ? SortingLayers.BattleViewData : SortingLayers.BattleEnemyUI;
        var hud = Hud.Object.Get<CanvasGroup>()!;
        (hud.Alpha, hud.TakesHits) = (on ? 0 : 1, !on);
    }

    UiRect Moving(string name, int layer) => Layer(name, layer).Box("shakes").Sized(Screen.Width, Screen.Height)
        .Box("zooms").Sized(Screen.Width, Screen.Height);

    UiRect Layer(string name, int layer, int order = 0) => _scene.Add(name, made =>
        made.Add(new Canvas { Kind = CanvasKind.Camera, Camera = _camera, Layer = layer, Order = order })).Rect;
}
