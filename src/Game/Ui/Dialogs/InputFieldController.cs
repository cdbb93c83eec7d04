using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>
/// Stands beside the text field for a name. It keeps out what would mean something else in a text and what a save cannot hold, and puts
/// the default name back into a field that is left empty.
/// </summary>
public sealed class InputFieldController : Component
{
    static readonly string[] DEL_WORDS = ["\n", "\t", "%", "<", ">", "【", "】", "NAME_", " ", "\u3000"];

    string m_def_name = "";

    public required TextField m_input { get; init; }

    /// <summary>The writing ended without a letter, and the default name is back.</summary>
    public event Action? LeftEmpty;

    public string GetText() => m_input.Text;
    public void SetDefaultName(string name) => m_input.Text = m_def_name = name;
    public void Select() => m_input.Focus();
    public void DeSelect() => m_input.Unfocus();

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

    protected override void Created()
    {
        m_input.TextChanged += CheckWord;
        m_input.EditEnded += EditEnd;
    }

    void CheckWord(string text) => m_input.Text = Clean(text);

    void EditEnd(string text)
    {
        if (text.Length > 0)
            return;
        m_input.Text = m_def_name;
        LeftEmpty?.Invoke();
    }

    static bool CanBeSaved(char letter)
    {
        var saved = Util.EncodingStringToByte(letter.ToString());
        return Util.ByteConvertStringToShiftJIS(saved, 0, saved.Length) == letter.ToString();
    }
}
