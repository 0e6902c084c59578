namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>Finds the term of the word for a combo or a streak.</summary>
public static class FlavourTextLocalisationKeyProvider
{
    const int MaxMultiplierCount = 7;

    public static string GetComboKey(int count) => GetLocalisationKey(count, "Combo");
    public static string GetStreakKey(int count) => GetLocalisationKey(count, "Streak");

    /// <summary>Empty for none; the longest ones share a term.</summary>
    public static string GetLocalisationKey(int count, string actionType) => count switch
    {
        <= 0 => "",
        > MaxMultiplierCount => $"Common/Labels/Flavor/{MaxMultiplierCount}x+{actionType}",
        _ => $"Common/Labels/Flavor/{Math.Min(count + 1, MaxMultiplierCount)}x{actionType}",
    };
}
