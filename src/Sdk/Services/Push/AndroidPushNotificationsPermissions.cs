namespace Corvantis.Push;

/// <summary>Tracks and requests the permission for notifications.</summary>
public sealed class AndroidPushNotificationsPermissions : IPushNotificationsPermissions
{
    const string StatusKey = "QRV_PushNotifications_CachedPermissionStatus";
    const string RequestedKey = "QRV_PushNotifications_Android_PermissionWasRequested";

    public event Action<PermissionStatus>? PermissionStatusChanged;

    /// <summary>
    /// The current permission. Not determined until it has been requested once, even if the system already allows
    /// notifications.
    /// </summary>
    public PermissionStatus PermissionStatus => PrefsEx.GetBool(RequestedKey, false)
        ? Translate(NotificationCenter.Instance.Permission)
        : PermissionStatus.NotDetermined;

    public void Init()
    {
        RaiseIfChanged(PermissionStatus);
        SDK.LifecycleHelper!.OnApplicationFocusEvent += focused =>
        {
            if (focused) RaiseIfChanged(PermissionStatus);
        };
    }

    public async Task<PermissionStatus> RequestPermission()
    {
        PrefsEx.SetBool(RequestedKey, true);
        var status = Translate(await NotificationCenter.Instance.RequestPermission());
        RaiseIfChanged(status);
        return status;
    }

    /// <summary>
    /// Raises <see cref="PermissionStatusChanged"/> if the permission has changed, including changes made between
    /// launches.
    /// </summary>
    void RaiseIfChanged(PermissionStatus status)
    {
        if ((int)status == Prefs.GetInt(StatusKey)) return;

        Prefs.SetInt(StatusKey, (int)status);
        Prefs.SaveSoon();
        PermissionStatusChanged.SafeInvoke(status);
    }

    static PermissionStatus Translate(PermissionToPost status) => status switch
    {
        PermissionToPost.NotRequested or PermissionToPost.RequestPending => PermissionStatus.NotDetermined,
        PermissionToPost.Allowed => PermissionStatus.Authorized,
        PermissionToPost.Denied or PermissionToPost.DeniedDontAskAgain or PermissionToPost.NotificationsBlockedForApp =>
            PermissionStatus.Denied,
        _ => throw new ArgumentOutOfRangeException(nameof(status), status, "Unknown permission status"),
    };
}
