namespace Fernway.Ui;

/// <summary>Keeps out of names what would mean something else in a text, and what a save cannot hold.</summary>
public static class CharacterName
{
    static readonly string[] DEL_WORDS = ["\n", "\t", "%", "<", ">", "【", "】", "NAME_", " ", "\u3000"];

    public static string Clean(string text)
    {
        text = string.Concat(text.Where(CanBeSaved));
        // What closes up behind a removed word may be one itself.
        for (var before = ""; before != text;)
        {
            before = text;
            foreach (var word in DEL_WORDS)
                text = text.Replace(word, "");
        }
        return text;
    }

    static bool CanBeSaved(char letter)
    {
        var saved = Util.EncodingStringToByte(letter.ToString());
        return Util.ByteConvertStringToShiftJIS(saved, 0, saved.Length) == letter.ToString();
    }
}
