namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>Provides the localisation keys of the words shown for combos and streaks.</summary>
public static class FlavourTextLocalisationKeyProvider
{
    const int MaxMultiplierCount = 7;

    public static string GetComboKey(int count) => GetLocalisationKey(count, "Combo");
    public static string GetStreakKey(int count) => GetLocalisationKey(count, "Streak");

    /// <summary>Returns an empty string for a count of 0. All counts above the maximum share one key.</summary>
    public static string GetLocalisationKey(int count, string actionType) => count switch
    {
        <= 0 => "",
        > MaxMultiplierCount => $"Common/Labels/Flavor/{MaxMultiplierCount}x+{actionType}",
        _ => $"Common/Labels/Flavor/{Math.Min(count + 1, MaxMultiplierCount)}x{actionType}",
    };
}
