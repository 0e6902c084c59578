namespace Corvantis.Push;

/// <summary>Picks the push service of the platform.</summary>
public static class PushNotificationsFactory
{
    /// <summary>Stands in for the push service: nothing ever comes.</summary>
    sealed class NoPushNotifications : IPushNotifications
    {
        public void Init() { }
    }

    public static IPushNotifications Create() => new NoPushNotifications();
}
