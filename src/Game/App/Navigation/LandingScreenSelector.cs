namespace Zorvane.Scripts.Screens;

/// <summary>
/// Selects the lobby tab that opens at launch: the first entry of an ordered list whose condition is met.
/// </summary>
/// <param name="selectors">The sources of the list. The first one that returns a list is used.</param>
public sealed class LandingScreenSelector(params IReadOnlyList<ILandingScreenSequenceSelector> selectors)
{
    readonly record struct Condition(LobbyScreen Value, Func<bool> IsConditionMet);

    static readonly Dictionary<string, Condition> screenConditions = new()
    {
        ["home_screen"] = new(LobbyScreen.Home, static () => true),
        ["classic_screen"] = new(LobbyScreen.Classic, static () => true),
        ["daily_screen"] = new(LobbyScreen.Daily, static () => true),
        ["daily_screen_if_available"] = new(
            LobbyScreen.Daily, static () => ZorvaneDailyChallengeManager.Instance.DailyChallangeAvailableToday()),
        ["journey_screen"] = new(LobbyScreen.ProgressionEvent, static () =>
        {
            var journey = SingleInstance<ProgressionEventManager>.Instance!;
            journey.TrySetNewActiveEvent();
            return journey.IsEventActive();
        }),
        ["journey_screen_always"] = new(LobbyScreen.ProgressionEvent, static () => true),
    };

    /// <summary>
    /// Returns the first available lobby tab whose condition is met, or the default tab if there is none.
    /// </summary>
    public LobbyScreen GetLandingScreen()
    {
        foreach (var name in GetSequence() ?? [])
        {
            if (screenConditions.TryGetValue(name ?? "", out var condition) && LobbyTabs.Has(condition.Value) && condition.IsConditionMet())
            {
                return condition.Value;
            }
        }
        return ZorvaneConfig.DefaultLobbyScreen();
    }

    public IReadOnlyList<string?>? GetSequence() =>
        selectors.Select(static selector => selector.GetSequence()).FirstOrDefault(static sequence => sequence is not null);
}
