using System.Text;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>The terms, and the player's consent to them: a small file in the data folder holds the version that was agreed to.</summary>
public static class ConsentView
{
    const string FileName = "consent.txt";

    /// <summary>To be raised whenever the text of the terms changes in substance: every player is then asked again.</summary>
    const string Version = "1.0";

    public static string GetVersion() => Version;

    /// <summary>Whether the player has yet to agree to the present terms.</summary>
    public static bool CheckUpCheck() =>
        !Engine.Current.Storage.Read(FileName, out var agreed, out _) || Encoding.UTF8.GetString(agreed).Trim() != Version;

    /// <summary>Records the consent. When that fails the player is told, and asked again the next time.</summary>
    public static void UpCheckOK()
    {
        if (Engine.Current.Storage.Write(FileName, Encoding.UTF8.GetBytes(Version + "\n"), out var fault))
            return;
        Engine.Current.Device.Log(fault);
        Toast.Show(GetLocaleText(SAVE_ERROR_ID));
    }

    /// <summary>Shows the terms over everything. The window steps itself; the screen behind it is covered until it closes.</summary>
    public static void ShowPrivacy() => SceneObject.Make(null, "Terms", made => made.Add<TermsWindow>());

    sealed class TermsWindow : Component
    {
        /// <summary>Over the settings and the consent window, below system messages.</summary>
        const int Order = 30;

        ReadingWindow _window = null!;

        protected override void Created() => _window = new ReadingWindow(Object, Order,
            GetLocaleText(TERMS_TEXT_ID).Replace("【フォルダー】", Engine.Current.Storage.Folder),
            title: $"{GetLocaleText(CONFIG_EULA_TITLE_ID)}  Ver.{Version}", size: Kit.TextSmall);

        protected override void Step()
        {
            if (_window.Step())
                Object.Destroy();
        }
    }
}
