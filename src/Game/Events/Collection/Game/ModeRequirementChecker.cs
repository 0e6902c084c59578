namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Checks whether a game mode counts towards an event.</summary>
public static class ModeRequirementChecker
{
    public static bool IsAvailable(GameLogic.GameMode mode, AvailableModeFlags flags) => mode switch
    {
        GameLogic.GameMode.Classic => flags.HasFlag(AvailableModeFlags.Classic),
        GameLogic.GameMode.DailyChallenge => flags.HasFlag(AvailableModeFlags.DailyChallenge),
        GameLogic.GameMode.Journey => flags.HasFlag(AvailableModeFlags.Journey),
        _ => false,
    };
}

/// <summary>
/// Treats bonus levels as journey levels when the next game should have the same mode as the last one.
/// </summary>
public static class CollectionEventsModeRedirectionProvider
{
    public static bool TryGetRedirection(GameLogic.GameMode mode, out GameLogic.GameMode target)
    {
        var isBonus = mode == GameLogic.GameMode.BonusLevel;
        target = isBonus ? GameLogic.GameMode.Journey : mode;
        return isBonus;
    }
}
