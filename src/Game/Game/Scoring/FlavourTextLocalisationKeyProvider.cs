namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>Provides the localisation keys of the flavour texts for combos and streaks.</summary>
public static class FlavourTextLocalisationKeyProvider
{
    const int MaxMultiplierCount = 7;

    public static string GetComboKey(int count) => GetLocalisationKey(count, "Combo");
    public static string GetStreakKey(int count) => GetLocalisationKey(count, "Streak");

    /// <summary>
    /// Returns the key for a combo or streak, or an empty string if the count is 0. High counts share keys.
    /// </summary>
    public static string GetLocalisationKey(int count, string actionType) => count switch
    {
        <= 0 => "",
        > MaxMultiplierCount => $"Common/Labels/Flavor/{MaxMultiplierCount}x+{actionType}",
        _ => $"Common/Labels/Flavor/{Math.Min(count + 1, MaxMultiplierCount)}x{actionType}",
    };
}
