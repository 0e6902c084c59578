namespace Corvantis.Push;

/// <summary>Picks the push service of the platform.</summary>
public static class PushNotificationsFactory
{
    sealed class NoPushNotifications : IPushNotifications
    {
        public void Init() { }
    }

    public static IPushNotifications Create() => new NoPushNotifications();
}
