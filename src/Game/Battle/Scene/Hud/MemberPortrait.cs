using System.Numerics;

namespace Fernway.Battle;

/// <summary>A member's face behind its panel. It stands out while the member is asked or acts, and tells who is down or has his orders.</summary>
public sealed class MemberPortrait
{
    const float PictureScale = 4;

    /// <summary>It grows and shrinks about a point a little below the chin, so that the panel always hides the same of it.</summary>
    static readonly Vector2 Chin = new(0.5f, 0.575f);

    readonly BattleSceneObject _settings;
    readonly UiRect _stand;
    readonly Image m_chara_img;
    float _small;

    /// <param name="place">Where the chin is.</param>
    public MemberPortrait(UiRect space, BattleSceneObject settings, Texture? picture, Vector2 place)
    {
        _settings = settings;
        _stand = space.Box("stand").Sized(0, 0);
        _stand.Pin(0.5f, 0).AnchoredPosition = place;
        var box = _stand.Box("portrait");
        box.Pivot = Chin;
        box.Size = (picture?.Size ?? Vector2.Zero) * PictureScale;
        m_chara_img = box.Object.Add(new Image { Sprite = picture == null ? null : new Sprite(picture) });
    }

    public Vector2 Place { set => _stand.AnchoredPosition = value; }

    /// <summary>Thrown about by a blow, in pixels.</summary>
    public Vector2 Shake { set => m_chara_img.Object.Rect.AnchoredPosition = value; }

    /// <summary>From its full size (0) to smaller (1).</summary>
    public float Small
    {
        set
        {
            _small = value;
            ShowState();
        }
    }

    /// <summary>Larger, in front of the others, and pulsing.</summary>
    public bool Selected
    {
        get;
        set
        {
            field = value;
            if (value)
                _stand.Object.BringToFront();
            ShowState();
        }
    }

    public bool Dark
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public bool Grey { set => m_chara_img.Material = value ? MaterialManager.Instance.GetMaterial(MaterialManager.GreyPicture) : null; }

    void ShowState()
    {
        var scale = float.Lerp(1, _settings.PlayerUISmallScale, _small) + (Selected ? _settings.PlayerUISelectScale - 1 : 0);
        m_chara_img.Object.Scale = new Vector2(scale);
        var flash = FlashManager.InstanceOrNull;
        if (Selected && !Dark)
            flash?.AddImg(m_chara_img, eFlashType.Fast);
        else
        {
            flash?.RemoveImg(m_chara_img);
            m_chara_img.Color = Dark ? _settings.PlayerUIDarkColor : Color.White;
        }
    }
}
