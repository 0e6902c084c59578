using System.Collections;
using Zorvane.Engine;

namespace Corvantis;

/// <summary>The stores of the device, and the check that empties the daily one when the date changes.</summary>
public static class Storage
{
    const string LastTimeCheckedPrefsKey = "QRV_Storage_LastTimeChecked";

    static DateTime lastCheckTime;

    static Storage() => Statics.OnReset(static () => Session = Daily = null!);

    public static SimpleStorage Lifetime => SimpleStorage.Instance;
    public static StorageContainer Session { get => field ??= new("SessionStorage"); private set; }
    public static StorageContainer Daily { get => field ??= new("DailyStorage"); private set; }

    /// <summary>Checks the day now, every second, and first of all when the player comes back.</summary>
    public static void Init(AppLifecycleHelper lifecycle)
    {
        lastCheckTime = Time.ToLocal(PrefsEx.GetDateTime(LastTimeCheckedPrefsKey, default));
        lifecycle.OnApplicationPauseEvent += static (paused, _) => { if (!paused) ClearIfNeeded(); };
        lifecycle.OnApplicationFocusEvent += static focused => { if (focused) ClearIfNeeded(); };
        lifecycle.Run(CheckDay());
    }

    static IEnumerator CheckDay()
    {
        while (true)
        {
            ClearIfNeeded();
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>A file that is held open keeps the old date, so that the next check tries again.</summary>
    static void ClearIfNeeded()
    {
        var now = Time.Local;
        try
        {
            if (now.Date != lastCheckTime.Date) Daily.DeleteAll();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogError($"[QRVSDK] The daily storage could not be emptied, the next check tries again: {e.Message}");
            return;
        }
        lastCheckTime = now;
        PrefsEx.SetDateTime(LastTimeCheckedPrefsKey, now);
    }
}
