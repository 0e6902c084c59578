namespace Corvantis.Push;

/// <summary>Creates the default <see cref="IPushNotificationsPermissions"/>.</summary>
public static class PushNotificationsPermissionsFactory
{
    public static IPushNotificationsPermissions Create() => new AndroidPushNotificationsPermissions();
}
