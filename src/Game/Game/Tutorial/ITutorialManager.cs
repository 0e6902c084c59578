namespace Zorvane.Scripts.Game;

/// <summary>
/// Manages the tutorials, both for new players and for game mechanics that a player has not seen yet.
/// </summary>
public interface ITutorialManager
{
    /// <summary>
    /// Marks the tutorial as completed. Then opens the first regular game, or another screen if remote config specifies
    /// one.
    /// </summary>
    void CompleteOnboardingTutorial(string sourceScreen);

    /// <summary>Opens the tutorial if the player has not completed it yet. Returns whether it was opened.</summary>
    bool CheckOnboarding();

    bool IsCollectionEventsFtueTutorialAvailable();
    void SeeCollectionEventsFtueTutorial();

    /// <summary>Returns the job that shows tutorial cards for the game mechanics that are new to the player.</summary>
    IJob CreateShowTutorialPopupJob(string sourceScreen, IReadOnlySet<string> availableTutorialsKeys);
}
