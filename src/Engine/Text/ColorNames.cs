/*
 * Turns the text of a colour into a Color32 by way of one packed number, red in the highest byte
 * and alpha in the lowest; null stands for no match.
 */
using System.Globalization;

namespace Engine2D;

/// <summary>The colours that a text can ask for by name or as #rrggbb[aa].</summary>
static class ColorNames
{
    public static bool TryRead(ReadOnlySpan<char> text, out Color32 color)
    {
        // Names match in lower case and in full. "#FF8000" reads as 0xFF8000, moves up a byte and
        // gets full alpha: 0xFF8000FF.
        uint? rgba = text switch
        {
            ['#', .. { Length: 6 } digits] when Hex(digits) is { } rgb => rgb << 8 | 0xFF,
            ['#', .. { Length: 8 } digits] => Hex(digits),
            "white" => 0xFFFFFFFF,
            "black" => 0x000000FF,
            "grey" or "gray" => 0x808080FF,
            "silver" => 0xC0C0C0FF,
            "red" => 0xFF0000FF,
            "maroon" => 0x800000FF,
            "brown" => 0xA52A2AFF,
            "orange" => 0xFFA500FF,
            "yellow" => 0xFFFF00FF,
            "olive" => 0x808000FF,
            "lime" => 0x00FF00FF,
            "green" => 0x008000FF,
            "cyan" or "aqua" => 0x00FFFFFF,
            "teal" => 0x008080FF,
            "lightblue" => 0xADD8E6FF,
            "blue" => 0x0000FFFF,
            "darkblue" => 0x0000A0FF,
            "navy" => 0x000080FF,
            "purple" => 0x800080FF,
            "magenta" or "fuchsia" => 0xFF00FFFF,
            _ => null,
        };
        // A failed read leaves all four bytes 0, so the result has to be checked before the colour
        // is used.
        var value = rgba ?? 0;
        color = new Color32((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return rgba != null;
    }

    /// <summary>
    /// The style admits neither sign nor blanks; bad digits give null and end as no match.
    /// </summary>
    static uint? Hex(ReadOnlySpan<char> digits) => uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value) ? value : null;
}
