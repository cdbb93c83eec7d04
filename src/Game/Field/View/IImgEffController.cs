using System.Numerics;
using Fernway.Effects;
using Fernway.Script;

namespace Fernway.Field;

/// <summary>
/// A picture with a shader that lies over chips of the map, or over all that the camera sees: light on water, hot air, darkness. It is
/// stretched over its area; a seamless picture is tiled instead and fixed to the map, so that the camera glides over it.
/// </summary>
public abstract class IImgEffController : Renderer
{
    /// <summary>A full-screen picture is this much larger than the view, so that no edge shows.</summary>
    const float ViewMargin = 1.05f;

    Texture? _picture;
    bool _tiled;

    /// <summary>What it covers; null for the whole view.</summary>
    Rect? _area;

    protected Material? m_mat { get; private set; }

    /// <summary>Adds the kind of controller that a shader needs; none for a shader that is not made for the map.</summary>
    public static IImgEffController? AddController(SceneObject owner, int shader) => (ShaderBinderID)shader switch
    {
        ShaderBinderID.LiquidWaveBG => owner.Add<ImgEff_NonProperty>(),
        ShaderBinderID.LiquidWaveBG_Hole => owner.Add<ImgEff_PlayerPos>(),
        _ => null,
    };

    /// <summary>Shows a row of the image effect table.</summary>
    public void Register(int row)
    {
        var tables = LoadDataManager.Instance;
        CharacterManager.Instance.ImgEff_Entry(this);
        var name = tables.ImgEff_GetImgName(row);
        _picture = name.Length > 0 ? Engine.Current.Assets.Get<Texture>("Texture/ImgEff/" + name) : null;
        _tiled = ImgEff_ImgID.IsSeamless(tables.m_img_eff_i[row, LoadDataManager.IMG_EFF_I_IMG]);
        m_mat = ShaderBinderManager.Instance.GetMaterial((ShaderBinderID)tables.ImgEff_GetShaderType(row));
        var chips = tables.ImgEff_GetRect(row);
        _area = tables.ImgEff_GetFullScreen(row) ? null : chips with { Y = -chips.Y - chips.Height };
        Layer = ((CharaLayerManager.eLayerType)tables.m_img_eff_i[row, LoadDataManager.IMG_EFF_I_LAYER]).GetSortingLayerID();
        Order = tables.m_img_eff_i[row, LoadDataManager.IMG_EFF_I_ORDER];
        SetProperty();
    }

    /// <summary>Gives the shader what it needs besides the picture.</summary>
    public virtual void SetProperty() { }
    public virtual void ChangePropertyTarget_Player() { }
    public virtual void ChangePropertyTarget_NPC(int id) { }

    protected override void Destroyed() => CharacterManager.InstanceOrNull?.ImgEff_Remove(this);

    protected override void Draw(Painter painter)
    {
        var area = _area ?? Rect.Around(painter.View.Center, painter.View.Size * ViewMargin);
        if (_picture == null || m_mat == null || !area.Overlaps(painter.View))
            return;
        var texels = new Vector2(SpriteRenderer.PixelsPerUnit) / _picture.Size;
        var uv = _tiled ? new Rect(area.Min * texels, area.Size * texels) : new Rect(0, 0, 1, 1);
        painter.Quad(_picture, m_mat, Matrix3x2.Identity, area, uv, Color.White);
    }
}

/// <summary>An image effect whose shader moves by itself.</summary>
public sealed class ImgEff_NonProperty : IImgEffController;

/// <summary>An image effect with a hole around the leader, or around the person who takes the leader's part in a scene.</summary>
public sealed class ImgEff_PlayerPos : IImgEffController
{
    /// <summary>In pixels of the screen.</summary>
    const float HoleSize = 400;

    /// <summary>From the place of a character to its middle.</summary>
    static readonly Vector2 m_pos_offset = new(-0.005f, 0.185f);

    SceneObject? m_target;

    protected override int LateStepOrder => 10;

    public override void SetProperty()
    {
        ChangePropertyTarget_Player();
        m_mat?.Set("_HoleSize", HoleSize);
    }

    public override void ChangePropertyTarget_Player() => m_target = CharacterManager.Instance.MainPlayer_GetCtrl()?.Object;
    public override void ChangePropertyTarget_NPC(int id) => m_target = CharacterManager.Instance.NPC_GetCtrl(id)?.Object;

    /// <summary>Without a target the hole stays where it is.</summary>
    protected override void LateStep()
    {
        if (m_target.Live() is { } target && Camera.Main is { } camera)
            m_mat?.Set("_HolePos", camera.ToScreen(target.WorldPosition.AsVector2() + m_pos_offset));
    }
}
