/*
 * Stores each switch as a boolean preference, read again on each access, so no copy in memory can
 * become outdated. The property accessors pass no key, because the compiler fills in the
 * property's name.
 */
using System.Runtime.CompilerServices;

/// <summary>Switches for testers, off until somebody turns them on, and kept under their names.</summary>
public static class DebugOptions
{
    public static bool DebugSingleCell { get => Get(); set => Set(value); }
    public static bool AllShapesPlaceable { get => Get(); set => Set(value); }
    public static bool RotatesEnabled { get => Get(); set => Set(value); }
    public static bool NewBadgeStyleEnabled { get => Get(); set => Set(value); }
    public static bool DebugScoreChangingInLoop { get => Get(); set => Set(value); }
    public static bool AudioCustomClearSoundsEnabled { get => Get(); set => Set(value); }
    public static bool LiveOpsDebugLogsEnabled { get => Get(); set => Set(value); }
    public static bool DisableOfflineGamesRule { get => Get(); set => Set(value); }

    /// <summary>
    /// Reading DebugSingleCell looks up the key "DebugSingleCell". Renaming a property therefore
    /// changes its key, and the stored choice no longer applies.
    /// </summary>
    static bool Get([CallerMemberName] string name = "") => PrefsEx.GetBool(name, false);

    static void Set(bool on, [CallerMemberName] string name = "")
    {
        PrefsEx.SetBool(name, on);
        Prefs.Save();
    }
}
