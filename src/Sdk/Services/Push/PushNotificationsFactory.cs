namespace Corvantis.Push;

/// <summary>Creates the push service for the platform.</summary>
public static class PushNotificationsFactory
{
    public static IPushNotifications Create() => new PushServiceNotifications();
}
