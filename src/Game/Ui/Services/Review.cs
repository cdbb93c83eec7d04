using Fernway.Save;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>The way to the page for reviews. The story asks for a review only until the player has once said yes.</summary>
public static class Review
{
    public static bool CheckCanReviewEvent() => !SaveDataManager.Instance.Sys_GetReviewUsed();

    /// <param name="flagOn">The story has asked: it will not ask again, and the game is saved.</param>
    public static void RequestReview(bool flagOn)
    {
        if (ServiceSettings.Current.ReviewAddress is { Length: > 0 } address)
            Engine.Current.Device.OpenUrl(address);
        else
            Toast.Show(GetLocaleText(CONFIG_REVIEW_NONE_ID));
        if (!flagOn)
            return;
        SaveDataManager.Instance.Sys_SetReviewUsed(true);
        SaveDataManager.Instance.Auto_All(slot: true, share: false);
    }

    /// <summary>Opens the story's question, if it may still be asked.</summary>
    /// <returns>Whether it was opened.</returns>
    public static bool Ask()
    {
        if (!CheckCanReviewEvent())
            return false;
        UIManager.Instance.SysMes_Register(new SysMes(GetLocaleText(CONFIG_REVIEW_REQUEST_TEXT_ID))
        {
            Scene = SysMes.eSceneType.Field,
            YesText = GetLocaleText(CONFIG_REVIEW_REQUEST_YES_ID),
            Yes = static () => RequestReview(flagOn: true),
            NoText = GetLocaleText(CONFIG_REVIEW_REQUEST_NO_ID),
        });
        return true;
    }
}
