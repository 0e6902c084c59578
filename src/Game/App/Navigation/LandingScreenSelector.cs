namespace Zorvane.Scripts.Screens;

/// <summary>
/// Selects the lobby tab that opens at launch: the first entry of an ordered list whose condition is met.
/// </summary>
/// <param name="selectors">The sources of the list. The first one that returns a list is used.</param>
public sealed class LandingScreenSelector(params IReadOnlyList<ILandingScreenSequenceSelector> selectors)
{
    readonly record struct Condition(LobbyScreen Screen, Func<bool> IsMet);

    static readonly Dictionary<string, Condition> screenConditions = new()
    {
        ["home_screen"] = new(LobbyScreen.Home, static () => true),
        ["classic_screen"] = new(LobbyScreen.Classic, static () => true),
        ["daily_screen"] = new(LobbyScreen.Daily, static () => true),
        ["daily_screen_if_available"] = new(
            LobbyScreen.Daily, static () => ZorvaneDailyChallengeManager.Instance.DailyChallangeAvailableToday()),
        ["journey_screen"] = new(LobbyScreen.ProgressionEvent, IsJourneyActive),
        ["journey_screen_always"] = new(LobbyScreen.ProgressionEvent, static () => true),
    };

    /// <summary>
    /// Returns the first available lobby tab whose condition is met, or the default tab if there is none.
    /// </summary>
    public LobbyScreen GetLandingScreen()
    {
        foreach (var name in GetSequence() ?? [])
        {
            if (!screenConditions.TryGetValue(name ?? "", out var condition)) continue;
            if (LobbyTabs.Has(condition.Screen) && condition.IsMet()) return condition.Screen;
        }
        return ZorvaneConfig.DefaultLobbyScreen();
    }

    public IReadOnlyList<string?>? GetSequence() =>
        selectors.Select(static selector => selector.GetSequence())
            .FirstOrDefault(static sequence => sequence is not null);

    static bool IsJourneyActive()
    {
        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        journey.TrySetNewActiveEvent();
        return journey.IsEventActive();
    }
}
