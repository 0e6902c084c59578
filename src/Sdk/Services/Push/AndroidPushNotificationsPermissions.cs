namespace Corvantis.Push;

/// <summary>Follows what the system says about the permission, which the player can also change in its settings.</summary>
public sealed class AndroidPushNotificationsPermissions : IPushNotificationsPermissions
{
    const string StatusKey = "QRV_PushNotifications_CachedPermissionStatus",
        RequestedKey = "QRV_PushNotifications_Android_PermissionWasRequested";

    public event Action<PermissionStatus>? PermissionStatusChanged;

    /// <summary>Not determined until the player was asked once, whatever the system allows by itself.</summary>
    public PermissionStatus PermissionStatus => PrefsEx.GetBool(RequestedKey, false)
        ? Translate(NotificationCenter.Instance.Permission)
        : PermissionStatus.NotDetermined;

    public void Init()
    {
        TellChange(PermissionStatus);
        SDK.LifecycleHelper!.OnApplicationFocusEvent += focused =>
        {
            if (focused) TellChange(PermissionStatus);
        };
    }

    public async Task<PermissionStatus> RequestPermission()
    {
        PrefsEx.SetBool(RequestedKey, true);
        var status = Translate(await NotificationCenter.Instance.RequestPermission());
        TellChange(status);
        return status;
    }

    /// <summary>Once for each change, also across starts.</summary>
    void TellChange(PermissionStatus status)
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
        _ => throw new ArgumentOutOfRangeException(nameof(status), status, "The system knows no such permission"),
    };
}
