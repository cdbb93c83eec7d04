using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// A moving picture that lies over a part of the map, or over all that is seen of it: light on water, hot air, darkness. It belongs to
/// the map, so it stays in its place while the camera glides over it.
/// </summary>
public sealed class ImgEffController : Renderer
{
    /// <summary>Across, in pixels of the screen.</summary>
    const float HoleSize = 400;

    /// <summary>The shore is drawn on the outermost tiles of a pond: light on the water keeps off it.</summary>
    const float Shore = 0.03f;

    /// <summary>The middle of a character, from where he stands.</summary>
    static readonly Vector2 m_pos_offset = new(-0.005f, 0.185f);

    Texture? _picture;
    Material? m_mat;

    /// <summary>What it covers; null for the whole view.</summary>
    Rect? _area;

    /// <summary>Shows a row of the image effect table.</summary>
    public void Register(int row)
    {
        var tables = LoadDataManager.Instance;
        _picture = Engine.Current.Assets.Get<Texture>("Texture/ImgEff/" + tables.ImgEff_GetImgName(row));
        m_mat = ShaderBinderManager.Instance.GetMaterial((ShaderBinderID)tables.ImgEff_GetShaderType(row));
        m_mat?.Set("_HoleSize", HoleSize);
        var chips = tables.ImgEff_GetRect(row);
        _area = tables.ImgEff_GetFullScreen(row) ? null : new Rect(
            chips.X + Shore, -chips.Y - chips.Height + Shore, chips.Width - 2 * Shore, chips.Height - 2 * Shore);
        Layer = CharaLayerManager.GetSortingLayerID((CharaLayerManager.eLayerType)tables.m_img_eff_i[row, LoadDataManager.IMG_EFF_I_LAYER]);
        Order = tables.m_img_eff_i[row, LoadDataManager.IMG_EFF_I_ORDER];
    }

    protected override void Draw(Painter painter)
    {
        var area = _area ?? painter.View;
        if (_picture == null || m_mat == null || !area.Overlaps(painter.View))
            return;
        if (CharacterManager.Instance.EffectTarget is { } target)
            m_mat.Set("_HolePos", Camera.Main!.ToScreen(target.WorldPosition.AsVector2() + m_pos_offset));
        var texels = new Vector2(SpriteRenderer.PixelsPerUnit) / _picture.Size;
        painter.Quad(_picture, m_mat, Matrix3x2.Identity, area, new Rect(area.Min * texels, area.Size * texels), Color.White);
    }
}
