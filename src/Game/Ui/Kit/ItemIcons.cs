/*
 * Cuts icons out of page textures on first request and keeps each result for later ones.
 */
namespace Fernway.Ui;

/// <summary>The small pictures of things and skills, by number.</summary>
public sealed class ItemIcons
{
    const int Size = 32, PerRow = 8, PerPage = 64;

    readonly Dictionary<int, Sprite?> _icons = [];

    public static ItemIcons Current => Engine.Current.GetOrMake(static _ => new ItemIcons());

    /// <summary>Null for numbers without a picture.</summary>
    public Sprite? this[int icon]
    {
        get
        {
            // Null is kept too, so a missing page is looked up once per number.
            if (!_icons.TryGetValue(icon, out var known))
                _icons.Add(icon, known = Cut(icon));
            return known;
        }
    }

    static Sprite? Cut(int icon)
    {
        if (icon < 0 || Engine.Current.Assets.Get<Texture>($"Texture/icons_{icon / PerPage}") is not { } page)
            return null;
        // Rows count from the top, the rectangle from the bottom: icon 75 is row 1, column 3 of
        // page 1, so x is 96 and y the page height less 64.
        var (row, column) = Math.DivRem(icon % PerPage, PerRow);
        return new Sprite(page, new Rect(column * Size, page.Height - (row + 1) * Size, Size, Size));
    }
}
