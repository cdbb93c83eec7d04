namespace Fernway.ContentBuilder.Pictures;

/// <summary>One picture as its source describes it: a size and the lines that paint it, lowest first.</summary>
public sealed record Drawing(string File, int Width, int Height)
{
    public const int UsualTicks = 4;

    /// <summary>What a texture has room for.</summary>
    public const int Largest = 1024;

    /// <summary>The rim that keeps its shape when the picture is stretched.</summary>
    public int Border { get; set; }

    /// <summary>Pixels of the finished picture for one of the drawing.</summary>
    public int Zoom { get; set; } = 1;

    /// <summary>How much it hides of what lies below, 1 to 100.</summary>
    public int Opacity { get; set; } = 100;

    /// <summary>The point that an effect places and turns it by, from the upper left.</summary>
    public (int X, int Y) Pivot { get; set; } = (Width / 2, Height / 2);

    /// <summary>How long it stays when it is a picture of an animated sheet, in ticks of 0.05 s.</summary>
    public int Ticks { get; set; } = UsualTicks;

    public List<(int Line, Action<Easel> Paint)> Steps { get; } = [];

    /// <summary>The other drawings that it is made of.</summary>
    public List<(int Line, string Name)> Uses { get; } = [];
}
