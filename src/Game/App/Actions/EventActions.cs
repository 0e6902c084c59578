/*
 * Opens daily challenge, journey and bonus level games, and the journey screen, by calling
 * managers that are resolved lazily. The actions that open a game pair a CanExecute test with an
 * Execute that does not repeat it, so callers should ask CanExecute first. The source given to
 * Execute is passed on to tell analytics or the manager where the player came from.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>Opens today's daily challenge, unless it has already been won.</summary>
public sealed class PlayDCAction(LazyInject<IDailyChallengeManager> dailyChallenge, bool skipBlockOfflineCheck)
    : BaseApplicationAction
{
    public override bool CanExecute() => dailyChallenge.Value!.DailyChallangeAvailableToday();

    public override void Execute(string source) => dailyChallenge.Value!.OpenGame(
        Time.Local.Date,
        source,
        highScoreWasBeatenInPreviousGame: false,
        skipBlockOfflineCheck,
        skipPopups: true);
}

/// <summary>Opens the journey's map or awards screen.</summary>
public sealed class OpenProgressionAction(
    IZorvaneNavigation navigation, LazyInject<IJourneyManager> journey, ProgressionEventMapIntent.ScreenTabs screenTab)
    : BaseApplicationAction
{
    public override void Execute(string source)
    {
        journey.Value!.CheckSave();
        journey.Value.TrySetNewActiveEvent();
        // Set before navigating, so that the source is already in place when the screen opens.
        SDK.Analytics.SetScreenSource(source);
        navigation.SwitchToProgressionScreen(new() { ScreenTab = screenTab }, animated: true);
    }
}

/// <summary>Opens the next level of the active journey, or the map if all levels have been won.</summary>
public sealed class PlayJourneyGameAction(LazyInject<IJourneyManager> journey) : BaseApplicationAction
{
    public override bool CanExecute()
    {
        // Asking has a side effect: it first tries to select an event, so a journey that has not
        // been selected yet does not count as inactive.
        journey.Value!.TrySetNewActiveEvent();
        return journey.Value.IsEventActive();
    }

    public override void Execute(string source)
    {
        journey.Value!.SeeSurfacingPopupForActiveEvent();
        journey.Value.OpenNextGame(source, cancelIfBlockingOfflineMatch: false, placement: "");
    }
}

/// <summary>Opens the next bonus level.</summary>
public sealed class OpenBonusLevelAction(LazyInject<IBonusLevelsManager> bonusLevels) : BaseApplicationAction
{
    public override bool CanExecute()
    {
        // A missing manager means that there is nothing to open, so it gives false instead of an
        // exception.
        if (bonusLevels.Value is not { } levels) return false;
        if (!levels.AreBonusLevelsConfigured() || !levels.AreBonusLevelsUnlocked()) return false;
        return levels.TryGetNextBonusLevelNumber(out _) && !levels.AreBonusLevelsCompleted();
    }

    public override void Execute(string source) =>
        bonusLevels.Value!.OpenNextGame(ScreenNames.BonusLevelsPopup, placement: "");
}
