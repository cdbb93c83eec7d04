namespace Fernway.Frame;

/// <summary>Where a system's notifications would be scheduled. The game schedules none; this only knows from when on it could.</summary>
public sealed class LocalNotification
{
    /// <summary>The start has loaded the tables and the automatic save.</summary>
    public bool m_notification_ok { get; private set; }

    public static void NotificationOK() => Engine.Current.GetOrMake(static _ => new LocalNotification()).m_notification_ok = true;
}
