namespace Fernway.Script;

/// <summary>The interface texts of both languages, each read when its first text is asked for.</summary>
sealed class InterfaceTexts
{
    readonly string[]?[] _texts = new string[]?[2];

    public static InterfaceTexts Of(Engine engine) => engine.GetOrMake(static _ => new InterfaceTexts());

    public string[] this[eLocaleLanguage language] => _texts[(int)language] ??= Read(language);

    static string[] Read(eLocaleLanguage language)
    {
        var name = "ui_texts" + language.GetEventName();
        return StringFile.Read(name, BinResources.GetLoadResourceBuffer(name), language);
    }
}
