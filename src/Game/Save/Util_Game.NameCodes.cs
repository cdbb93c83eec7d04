using System.Text.RegularExpressions;
using Fernway.Script;

namespace Fernway.Frame;

// Names in texts: NAME_A and NAME_B stand for the two heroes, NAME_ and two digits for anybody.
public static partial class Util_Game
{
    /// <summary>Puts in what the player knows the characters as. A name that looks like a code itself stays as it is.</summary>
    public static string ConvertCharacterName(string text) =>
        ConvertCharacterName(text, id => LoadDataManager.Instance.Chara_GetName(id, true));

    public static string ConvertCharacterName(string text, Func<int, string> nameOf)
    {
        if (!text.Contains("NAME_"))
            return text;
        var readable = true;
        return NameCode().Replace(text, code =>
        {
            // What follows a code that makes no sense is left alone.
            readable &= code.Groups[1].Success;
            return readable ? nameOf(IdOf(code.Groups[1].Value)) : code.Value;
        });
    }

    static int IdOf(string code) => code switch
    {
        "A" => 0,
        "B" => 1,
        _ => int.Parse(code),
    };

    [GeneratedRegex("NAME_(A|B|[0-9]{2})?")]
    private static partial Regex NameCode();
}
