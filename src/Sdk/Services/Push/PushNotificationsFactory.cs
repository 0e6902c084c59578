namespace Corvantis.Push;

/// <summary>Picks the push service of the platform.</summary>
public static class PushNotificationsFactory
{
    public static IPushNotifications Create() => new PushServiceNotifications();
}
