namespace Corvantis;

/// <summary>Statistics about this install, such as its date, launches and app versions.</summary>
public sealed class SDKStats
{
    const string InstallDateKey = "QRV_Application_InstallDate";
    const string AppStartCountKey = "QRV_Application_AppStartCount";
    const string AppVersionKey = "QRV_AppVersion";
    const string OldAppVersionKey = "AppVersion";

    /// <summary>The time of the first launch in UTC. If that time is implausible, a later launch replaces it.</summary>
    public DateTime InstallDate { get; private set; }
    /// <summary>The app version at the previous launch; on the first launch, the current version.</summary>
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

    /// <summary>Loads the statistics and counts this launch.</summary>
    public void Init()
    {
        LoadInstallDate();

        // For installs that existed before launches were counted, start with the number of sessions.
        if (!Prefs.Has(AppStartCountKey)) AppStartCount = SessionCount;
        AppStartCount++;

        PrefsEx.RenameStringKey(OldAppVersionKey, AppVersionKey);
        PrevAppVersion = Prefs.GetString(AppVersionKey, AppVersion);
        Prefs.SetString(AppVersionKey, AppVersion);
    }

    void LoadInstallDate()
    {
        if (!Prefs.Has(InstallDateKey)) PrefsEx.SetDateTime(InstallDateKey, Time.Utc);
        InstallDate = PrefsEx.GetDateTime(InstallDateKey, DateTime.MinValue);

        // Replace an implausible install date, because some features depend on the age of the install.
        var isPlausible = InstallDate <= Time.Utc && !TimeUtils.IsFromResetClock(InstallDate);
        if (!isPlausible && !TimeUtils.IsClockReset)
        {
            InstallDate = Time.Utc;
            PrefsEx.SetDateTime(InstallDateKey, InstallDate);
        }
    }
}
