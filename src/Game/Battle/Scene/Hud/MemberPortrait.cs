using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// A member's face behind its panel. It stands out while the member is asked or acts, is grey once the command is given, dark when
/// the member is down, and smaller while a round runs.
/// </summary>
public sealed class MemberPortrait(BattleSceneObject settings, BattleSpeed speed, Texture? picture) : Component
{
    const float PictureScale = 4, TURN_SMALL_SCALE_X = 0.8f, TURN_SMALL_SCALE_Y = 0.8f, ScaleChangeTime = 0.05f;

    /// <summary>The scale of the portrait's parent: head and shoulders must fit between the panel and the enemies' plates.</summary>
    const float StandScale = 0.625f;

    /// <summary>The portrait's pivot. It lies on the panel's upper edge, so the panel hides the same part at any scale.</summary>
    static readonly Vector2 Collar = new(0.5f, 0.5f);

    static readonly Vector2 SmallScale = new(TURN_SMALL_SCALE_X, TURN_SMALL_SCALE_Y);

    readonly TimedStep _scaleChange = new();
    Image m_chara_img = null!;
    Vector2 _scaleBefore, m_extend_scale;
    bool m_scale_change, m_small_enable, m_flash_enable;

    public bool m_dark_enable { get; private set; }

    /// <summary>Larger, in front of the others, and pulsing.</summary>
    public void SelectStateOn()
    {
        (m_flash_enable, m_dark_enable) = (true, false);
        Object.BringToFront();
        ChangeScale(settings.PlayerUISelectScale + RestScale - Vector2.One);
    }

    public void SelectStateOff(bool darkOffCancel)
    {
        m_flash_enable = false;
        m_dark_enable &= darkOffCancel;
        ChangeScale(RestScale);
    }

    public void DarkOn() => SetDark(true);
    public void DarkOff() => SetDark(false);

    public void SetDark(bool dark)
    {
        m_dark_enable = dark;
        CharaImgEffectUpdate();
    }

    public void SetGrayScale(bool gray) =>
        m_chara_img.Material = MaterialManager.Instance.GetMaterial(gray ? MaterialManager.GreyPicture : MaterialManager.Picture);

    /// <summary>Thrown about by a blow, in pixels of the screen.</summary>
    public void ShakeCharaImg(Vector2 addPos) => m_chara_img.Object.Rect.AnchoredPosition = addPos / StandScale;

    /// <summary>On the way from its full size (0) to that of a running round (1).</summary>
    public void SmallProc(float rate)
    {
        (m_small_enable, m_scale_change) = (rate > 0, false);
        m_chara_img.Object.Scale = Vector2.Lerp(Vector2.One, SmallScale, rate);
    }

    Vector2 RestScale => m_small_enable ? SmallScale : Vector2.One;

    protected override void Created()
    {
        Object.Scale = new(StandScale);
        var box = Object.Rect.Box("portrait");
        box.Pivot = Collar;
        box.Size = (picture?.Size ?? Vector2.Zero) * PictureScale;
        m_chara_img = box.Object.Add(new Image { Sprite = picture == null ? null : new Sprite(picture) });
    }

    protected override void Step()
    {
        if (!m_scale_change)
            return;
        m_chara_img.Object.Scale = Vector2.Lerp(_scaleBefore, m_extend_scale, _scaleChange.Progress);
        m_scale_change = !_scaleChange.Ended;
    }

    void ChangeScale(Vector2 scale)
    {
        (_scaleBefore, m_extend_scale, m_scale_change) = (m_chara_img.Object.Scale, scale, true);
        _scaleChange.SetProcTime(ScaleChangeTime * speed.GetBtlSpeed());
        CharaImgEffectUpdate();
    }

    void CharaImgEffectUpdate()
    {
        if (m_flash_enable && !m_dark_enable)
        {
            FlashManager.Instance.AddImg(m_chara_img, eFlashType.Fast);
            return;
        }
        FlashManager.Instance.RemoveImg(m_chara_img);
        m_chara_img.Color = m_dark_enable ? settings.PlayerUIDarkColor : Color.White;
    }
}
