/*
 * Draws the title on two canvases in front of one camera, the still picture on one layer and the
 * animations on another. The constructor prepares both while nothing is loaded yet, and Show fills
 * them once the scene has its assets. Show is meant to be called once, as each call adds a new set
 * of effects.
 */
using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;

namespace Fernway.Menus;

/// <summary>The picture behind the title, and what moves in front of it: the game's name, and life in the evening air.</summary>
sealed class TitleView
{
    const int EFF_ACTION_LOGO = 0, EFF_ACTION_LOGO_LOOP = 1, EFF_ACTION_CHARA = 2, EFF_ACTION_BOTTOM = 3, EFF_ACTION_TOP = 4,
        EFF_ACTION_LEFT = 5, EFF_ACTION_RIGHT = 6;
    const int LitLampAction = 7;

    readonly Camera _camera;
    readonly RawImage _background;
    readonly SceneObject _effects;

    public TitleView(SceneObject scene)
    {
        // The camera has to exist before the canvases, because AddCanvas hands it to each of them.
        _camera = scene.Add("camera", camera => camera.Position = new Vector3(0, 0, -10)).Add<Camera>();
        _background = AddCanvas(scene, "background", SortingLayers.TitleBG).Add(new RawImage { Enabled = false });
        _effects = AddCanvas(scene, "effects", SortingLayers.TitleEffect);
    }

    public void Show(Texture? picture, KeyframeData? effect, bool lampLit)
    {
        (_background.Texture, _background.Enabled) = (picture, true);
        // Without the effect data the title still has its picture.
        if (effect == null)
            return;
        // Order 0 puts the lamp below the logo, which has 1.
        if (lampLit)
            Play(effect, 0.5f, 0.5f, LitLampAction, 0);
        // The loop is the action to return to: the logo's opening is set over it, runs once, and
        // then gives way to the loop.
        Play(effect, 0.5f, 0.5f, EFF_ACTION_LOGO_LOOP, 1).SetAction(EFF_ACTION_LOGO, 1, loop: false, afterRestore: true);
        Play(effect, 1, 0.5f, EFF_ACTION_CHARA, 3);
        Play(effect, 0.5f, 0, EFF_ACTION_BOTTOM, 4);
        Play(effect, 0.5f, 1, EFF_ACTION_TOP, 5);
        Play(effect, 0, 0.5f, EFF_ACTION_LEFT, 6);
        Play(effect, 1, 0.5f, EFF_ACTION_RIGHT, 7);
    }

    /// <summary>Plays an animation at a point of the screen, again and again: the title may stand there for an evening.</summary>
    EffectViewCtrl Play(KeyframeData data, float x, float y, int animation, int order)
    {
        var place = _effects.Add("place");
        // Both anchors on one point fix the place to a share of the canvas: (1, 0.5) is the middle
        // of the right edge. This comes before WorldPosition is read below, which depends on it.
        place.Rect.AnchorMin = place.Rect.AnchorMax = new Vector2(x, y);
        var effect = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_TITLE, data, place, new EffectPlay
        {
            Position = place.WorldPosition,
            Layer = SortingLayers.TitleEffect,
            Action = animation,
            Loop = true,
        });
        effect.PlayWaiting();
        effect.OrderSet(order);
        return effect;
    }

    SceneObject AddCanvas(SceneObject scene, string name, int layer) =>
        scene.Add(name, canvas => canvas.Add(new Canvas { Kind = CanvasKind.Camera, Camera = _camera, Layer = layer }));
}
