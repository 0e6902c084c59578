namespace Corvantis;

/// <summary>Facts about the install: its date, its starts and its versions.</summary>
public sealed class SDKStats
{
    const string InstallDateKey = "QRV_Application_InstallDate";
    const string AppStartCountKey = "QRV_Application_AppStartCount";
    const string AppVersionKey = "QRV_AppVersion";
    const string OldAppVersionKey = "AppVersion";

    /// <summary>In universal time.</summary>
    public DateTime InstallDate { get; private set; }
    /// <summary>The version of the start before this one.</summary>
    public string? PrevAppVersion { get; private set; }

    public int AppStartCount
    {
        get => Prefs.GetInt(AppStartCountKey);
        private set => Prefs.SetInt(AppStartCountKey, value);
    }

    public bool FirstStartup => AppStartCount == 1;
    public int SessionCount => AnalyticsSessionHelper.SessionNumber;
    public string AppVersion => App.Version;

    public float SessionLength(bool includeBackgroundTime) =>
        AnalyticsSessionHelper.GetSessionLength(includeBackgroundTime);

    public float LifetimeSessionLength(bool includeBackgroundTime) =>
        AnalyticsSessionHelper.GetLifetimeSessionLength(includeBackgroundTime);

    /// <summary>Counts this start.</summary>
    public void Init()
    {
        if (!Prefs.Has(InstallDateKey)) PrefsEx.SetDateTime(InstallDateKey, Time.Utc);
        InstallDate = PrefsEx.GetDateTime(InstallDateKey, DateTime.MinValue);
        // The clock was ahead, or lost: what opens some days after the install, or only to new players, would stay closed.
        if (!TimeUtils.IsClockLost && (InstallDate > Time.Utc || TimeUtils.IsFromLostClock(InstallDate)))
            PrefsEx.SetDateTime(InstallDateKey, InstallDate = Time.Utc);
        // An install older than the counter goes on from its sessions.
        if (!Prefs.Has(AppStartCountKey)) AppStartCount = SessionCount;
        AppStartCount++;
        PrefsEx.RenameStringKey(OldAppVersionKey, AppVersionKey);
        PrevAppVersion = Prefs.GetString(AppVersionKey, AppVersion);
        Prefs.SetString(AppVersionKey, AppVersion);
    }
}
