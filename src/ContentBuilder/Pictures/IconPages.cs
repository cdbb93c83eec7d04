namespace Fernway.ContentBuilder.Pictures;

/// <summary>The icons of things and skills, by number: pages of eight rows of eight.</summary>
public static class IconPages
{
    const int Pages = 3, Row = 8, Size = 32;

    public static void Write(Gallery gallery, Output output)
    {
        for (var page = 0; page < Pages; page++)
        {
            var picture = new Picture(Row * Size, Row * Size);
            for (var cell = 0; cell < Row * Row; cell++)
                if ($"icons.{page * Row * Row + cell}" is var name && gallery.Has(name))
                    picture.Lay(gallery.Paint(name), cell % Row * Size, cell / Row * Size);
            output.Write($"Texture/icons_{page}.png", picture.ToPng());
        }
    }
}
