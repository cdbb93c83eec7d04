namespace Fernway.Scenario;

/// <summary>One tag of a message, from its "&lt;" to its "&gt;".</summary>
public readonly record struct StyleTag(string TagText)
{
    public bool IsClosingTag => TagText is [_, '/', _, ..];

    /// <summary>Without the "/" of a closing tag and without the parameter.</summary>
    public string TagType => TagText[(IsClosingTag ? 2 : 1)..^1].Split('=')[0];

    public string Parameter => TagText.IndexOf('=') is var at and > 0 ? TagText[(at + 1)..^1] : "";
    public string ClosingTagText => $"</{TagType}>";

    /// <summary>The tag that begins at a place of the text; null when it has no end.</summary>
    public static StyleTag? ParseNext(string text, int at) =>
        text.IndexOf('>', at) is var end and >= 0 ? new StyleTag(text[at..(end + 1)]) : null;
}
