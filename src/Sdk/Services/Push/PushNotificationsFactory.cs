namespace Corvantis.Push;

/// <summary>Creates the default <see cref="IPushNotifications"/>.</summary>
public static class PushNotificationsFactory
{
    public static IPushNotifications Create() => new PushServiceNotifications();
}
