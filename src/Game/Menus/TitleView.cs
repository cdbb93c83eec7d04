/*
 * Puts the title picture on one canvas and its animations on another, both seen by one camera. The
 * constructor sets up the empty canvases, and Show fills them when the assets are there. Each
 * animation gets an object and a player of its own from Play, and only the logo goes on to a
 * second action.
 */
using System.Numerics;

namespace Fernway.Menus;

/// <summary>The picture behind the title, and what moves in front of it: the game's name, and life in the evening air.</summary>
sealed class TitleView
{
    const int EFF_ACTION_LOGO = 0, EFF_ACTION_LOGO_LOOP = 1, EFF_ACTION_CHARA = 2, EFF_ACTION_BOTTOM = 3, EFF_ACTION_TOP = 4,
        EFF_ACTION_LEFT = 5, EFF_ACTION_RIGHT = 6;

    readonly Camera _camera;
    readonly RawImage _background;
    readonly SceneObject _effects;

    public TitleView(SceneObject scene)
    {
        // Made first, because AddCanvas gives this camera to both canvases.
        _camera = scene.Add("camera", camera => camera.Position = new Vector3(0, 0, -10)).Add<Camera>();
        _background = AddCanvas(scene, "background", SortingLayers.TitleBG).Add(new RawImage { Enabled = false });
        _effects = AddCanvas(scene, "effects", SortingLayers.TitleEffect);
    }

    public void Show(Texture? picture, KeyframeData? effect)
    {
        (_background.Texture, _background.Enabled) = (picture, true);
        var sign = Play(effect, 0.5f, 0.5f, EFF_ACTION_LOGO, 1);
        // The opening of the logo plays once. When it ends, the same player changes to the loop
        // action and starts again, so the logo keeps its place and order.
        sign.Ended = () =>
        {
            (sign.AnimationIndex, sign.PlayCount) = (EFF_ACTION_LOGO_LOOP, 0);
            sign.Play();
            return true;
        };
        Play(effect, 1, 0.5f, EFF_ACTION_CHARA, 3);
        Play(effect, 0.5f, 0, EFF_ACTION_BOTTOM, 4);
        Play(effect, 0.5f, 1, EFF_ACTION_TOP, 5);
        Play(effect, 0, 0.5f, EFF_ACTION_LEFT, 6);
        Play(effect, 1, 0.5f, EFF_ACTION_RIGHT, 7);
    }

    /// <summary>Plays an animation once, at a point of the screen.</summary>
    KeyframePlayer Play(KeyframeData? effect, float x, float y, int animation, int order)
    {
        var place = _effects.Add("effect");
        // With both anchors on one point the effect keeps to that share of the canvas at any size:
        // (0.5, 0) is the middle of the lower edge, (0, 0.5) that of the left.
        place.Rect.AnchorMin = place.Rect.AnchorMax = new Vector2(x, y);
        return place.Add(new KeyframePlayer
        {
            Data = effect,
            AnimationIndex = animation,
            PlayCount = 1,
            Layer = SortingLayers.TitleEffect,
            Order = order,
        });
    }

    SceneObject AddCanvas(SceneObject scene, string name, int layer) =>
        scene.Add(name, canvas => canvas.Add(new Canvas { Kind = CanvasKind.Camera, Camera = _camera, Layer = layer }));
}
