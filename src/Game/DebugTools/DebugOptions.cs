using Zorvane.Engine;

/// <summary>Switches for testers, off until somebody turns them on, and kept.</summary>
public static class DebugOptions
{
    public static bool DebugSingleCell { get => Get(nameof(DebugSingleCell)); set => Set(nameof(DebugSingleCell), value); }
    public static bool AllShapesPlaceable { get => Get(nameof(AllShapesPlaceable)); set => Set(nameof(AllShapesPlaceable), value); }
    public static bool RotatesEnabled { get => Get(nameof(RotatesEnabled)); set => Set(nameof(RotatesEnabled), value); }
    public static bool NewBadgeStyleEnabled { get => Get(nameof(NewBadgeStyleEnabled)); set => Set(nameof(NewBadgeStyleEnabled), value); }
    public static bool DebugScoreChangingInLoop { get => Get(nameof(DebugScoreChangingInLoop)); set => Set(nameof(DebugScoreChangingInLoop), value); }
    public static bool AudioCustomClearSoundsEnabled { get => Get(nameof(AudioCustomClearSoundsEnabled)); set => Set(nameof(AudioCustomClearSoundsEnabled), value); }

    static bool Get(string name) => PrefsEx.GetBool(name, false);

    static void Set(string name, bool on)
    {
        PrefsEx.SetBool(name, on);
        Prefs.Save();
    }
}
