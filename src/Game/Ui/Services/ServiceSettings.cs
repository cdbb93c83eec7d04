namespace Fernway.Ui;

/// <summary>Where support mails and reviews go. The game has neither address yet, and says so to a player who asks.</summary>
/// <param name="SupportAddress">A mail address.</param>
/// <param name="InquiryCode">The subject of a support mail, which tells its reader what game it is about.</param>
/// <param name="ReviewAddress">The page on which a review can be written.</param>
public sealed record ServiceSettings(string SupportAddress = "", string InquiryCode = "", string ReviewAddress = "")
{
    /// <summary>Those that were given to the engine, or else the empty ones.</summary>
    public static ServiceSettings Current => Engine.Current.Get<ServiceSettings>() ?? new();
}
