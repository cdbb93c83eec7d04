using Fernway.Script;

namespace Fernway.Ui;

/// <summary>Lets the player's mail program begin a letter to the game's support.</summary>
public static class SupportMail
{
    public static void Otoiawase()
    {
        var settings = ServiceSettings.Current;
        if (settings.SupportAddress == "")
            Toast.Show(LocaleTextNames.GetLocaleText(LocaleTextNames.CONFIG_OTOIAWASE_NONE_ID));
        else
            Engine.Current.Device.OpenUrl($"mailto:{settings.SupportAddress}?subject={Uri.EscapeDataString(settings.InquiryCode)}");
    }
}
