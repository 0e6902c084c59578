namespace Corvantis.Push;

/// <summary>Creates the platform's push service.</summary>
public static class PushNotificationsFactory
{
    public static IPushNotifications Create() => new PushServiceNotifications();
}
