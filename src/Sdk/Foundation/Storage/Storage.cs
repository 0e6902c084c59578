using System.Collections;

namespace Corvantis;

/// <summary>The stores of the device. The daily one is empty on every new date of the player's clock.</summary>
public static class Storage
{
    const string LastTimeCheckedPrefsKey = "QRV_Storage_LastTimeChecked";

    /// <summary>Looks at the date before every use: what another day left must not be read even in its first second.</summary>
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
        Session = Daily = null!;
        lastCheckTime = null;
    });

    public static SimpleStorage Lifetime => SimpleStorage.Instance;
    public static StorageContainer Session { get => field ??= new("SessionStorage"); private set; }
    public static StorageContainer Daily { get => field ??= new DailyContainer(); private set; }

    /// <summary>Checks the date now and every second.</summary>
    public static void Init(AppLifecycleHelper lifecycle) => lifecycle.Run(CheckDay());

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
        lastCheckTime ??= Time.ToLocal(PrefsEx.GetDateTime(LastTimeCheckedPrefsKey, default));
        try
        {
            if (now.Date != lastCheckTime.Value.Date) Daily.DeleteAll();
        }
        catch (Exception e) when (SafeFile.IsOutOfReach(e))
        {
            Logger.LogError($"[QRVSDK] The daily storage could not be emptied, the next check tries again: {e.Message}");
            return;
        }
        lastCheckTime = now;
        PrefsEx.SetDateTime(LastTimeCheckedPrefsKey, now);
    }
}
