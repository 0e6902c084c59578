namespace Corvantis.Push;

/// <summary>Creates the platform's permission handler for notifications.</summary>
public static class PushNotificationsPermissionsFactory
{
    public static IPushNotificationsPermissions Create() => new AndroidPushNotificationsPermissions();
}
