namespace Corvantis.Push;

/// <summary>Picks the permissions of the platform.</summary>
public static class PushNotificationsPermissionsFactory
{
    public static IPushNotificationsPermissions Create() => new AndroidPushNotificationsPermissions();
}
