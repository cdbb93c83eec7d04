namespace Fernway.Ui;

/// <summary>
/// The picture of an item, a passive or a skill. Owned equipment has a star along the lower edge for each strength level.
/// </summary>
public sealed class ItemIcon
{
    const int EQUIP_STAR_MAX_COUNT = 5;
    const float EQUIP_STAR_DEF_SIZE = 64;
    const float EQUIP_STAR_MARGIN_2 = -34.5f, EQUIP_STAR_MARGIN_3 = -37.7f, EQUIP_STAR_MARGIN_4 = -38.8f, EQUIP_STAR_MARGIN_5 = -45.14f;

    /// <summary>
    /// Shares of the icon's width. A star fills only the middle of its cell, so cells can overlap while stars stay apart.
    /// </summary>
    const float CellShare = 0.72f, StarShare = 9 / 32f;

    static readonly Color Dark = new(0.5f, 0.5f, 0.5f);

    readonly Image _picture;
    readonly Image[] _stars = new Image[EQUIP_STAR_MAX_COUNT];

    /// <param name="box">Has its size already.</param>
    public ItemIcon(UiRect box)
    {
        _picture = box.Object.Add<Image>();
        var size = box.Size.X * StarShare;
        for (var i = 0; i < _stars.Length; i++)
            _stars[i] = box.Box($"star_{i + 1}").Pin(0, 0).Sized(size, size).Object.Add<Image>();
        SetIconDataAtTexture(-1);
    }

    public UiRect Box => _picture.Object.Rect;

    /// <param name="dark">For what cannot be used now.</param>
    public void SetIconData(ShownItem item, bool dark = false)
    {
        SetIconDataAtTexture(item.Icon, dark ? Dark : Color.White);
        SetIconStar(item.Strength);
    }

    /// <summary>Any icon, by number; a negative number shows nothing.</summary>
    public void SetIconDataAtTexture(int icon, Color? color = null)
    {
        _picture.Sprite = ItemIcons.Current[icon];
        _picture.Enabled = _picture.Sprite != null;
        _picture.Color = color ?? Color.White;
        SetIconStar(0);
    }

    void SetIconStar(int count)
    {
        var cell = Box.Size.X * CellShare;
        var margin =
            count switch { 2 => EQUIP_STAR_MARGIN_2, 3 => EQUIP_STAR_MARGIN_3, 4 => EQUIP_STAR_MARGIN_4, _ => EQUIP_STAR_MARGIN_5 };
        var step = cell + cell * margin / EQUIP_STAR_DEF_SIZE;
        var overhang = Box.Size.X / 16;
        for (var i = 0; i < _stars.Length; i++)
        {
            var star = _stars[i];
            star.Object.Active = i < count;
            if (i >= count)
                continue;
            star.Sprite = Skin.Current[count == EQUIP_STAR_MAX_COUNT ? "strength_gold" : "strength_silver"];
            star.Color = _picture.Color;
            star.Object.Rect.At(MathF.Round(i * step - overhang), -overhang);
        }
    }
}
