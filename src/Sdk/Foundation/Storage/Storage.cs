using System.Collections;

namespace Corvantis;

/// <summary>
/// The storage areas of the game. <see cref="Session"/> is cleared when a new session starts, and <see cref="Daily"/>
/// when the local date changes.
/// </summary>
public static class Storage
{
    const string LastTimeCheckedPrefsKey = "QRV_Storage_LastTimeChecked";

    /// <summary>
    /// Checks the date before a document is loaded or saved, because the next periodic check may come too late.
    /// </summary>
    sealed class DailyContainer() : StorageContainer("DailyStorage")
    {
        public override string FilePathForKey(string key)
        {
            ClearIfNeeded();
            return base.FilePathForKey(key);
        }
    }

    static DateTime? lastCheckTime;

    static Storage() => Statics.OnReset(static () =>
    {
        Session = null!;
        Daily = null!;
        lastCheckTime = null;
    });

    public static SimpleStorage Lifetime => SimpleStorage.Instance;
    public static StorageContainer Session { get => field ??= new("SessionStorage"); private set; }
    public static StorageContainer Daily { get => field ??= new DailyContainer(); private set; }

    /// <summary>Starts checking the date, immediately and then every second.</summary>
    public static void Init(AppLifecycleHelper lifecycle) => lifecycle.Run(CheckDay());

    static IEnumerator CheckDay()
    {
        while (true)
        {
            ClearIfNeeded();
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>
    /// Clears the daily storage if the date has changed. If a file is locked, the next check tries again.
    /// </summary>
    static void ClearIfNeeded()
    {
        var now = Time.Local;
        lastCheckTime ??= Time.ToLocal(PrefsEx.GetDateTime(LastTimeCheckedPrefsKey, default));
        try
        {
            if (now.Date != lastCheckTime.Value.Date) Daily.DeleteAll();
        }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            Logger.LogError($"[QRVSDK] Failed to clear the daily storage, will retry at the next check: {e.Message}");
            return;
        }
        lastCheckTime = now;
        PrefsEx.SetDateTime(LastTimeCheckedPrefsKey, now);
    }
}
