namespace Fernway.Menus;

/// <summary>The picture of an item, with a star for each step of its strength.</summary>
public sealed class ItemIcon
{
    public const int EQUIP_STAR_MAX_COUNT = 5;

    /// <summary>From one star to the next, as a share of a star's width: the more there are, the closer they stand.</summary>
    static readonly float[] StarSteps = [0, 0, 0.46f, 0.41f, 0.39f, 0.29f];

    readonly Image _picture;
    readonly Image[] _stars = new Image[EQUIP_STAR_MAX_COUNT];

    /// <param name="box">Has its size already.</param>
    public ItemIcon(UiRect box)
    {
        _picture = box.Object.Add<Image>();
        for (var i = 0; i < _stars.Length; i++)
            _stars[i] = box.Box($"star_{i + 1}").Pin(0, 0).Sized(box.Size.X * 0.45f, box.Size.Y * 0.45f).Object.Add<Image>();
        Hide();
    }

    public void Show(ShownItem item)
    {
        Show(item.Icon);
        var count = item.Strength;
        for (var i = 0; i < _stars.Length; i++)
        {
            var star = _stars[i];
            star.Object.Active = i < count;
            if (i >= count)
                continue;
            star.Sprite = Skin.Current[count == EQUIP_STAR_MAX_COUNT ? "star_gold" : "star_silver"];
            star.Object.Rect.At(i * star.Object.Rect.Size.X * StarSteps[count], 0);
        }
    }

    /// <summary>Any icon, by number.</summary>
    public void Show(int icon)
    {
        _picture.Sprite = ItemIcons.Current[icon];
        _picture.Enabled = _picture.Sprite != null;
        HideStars();
    }

    public void Hide()
    {
        _picture.Enabled = false;
        HideStars();
    }

    void HideStars()
    {
        foreach (var star in _stars)
            star.Object.Active = false;
    }
}
