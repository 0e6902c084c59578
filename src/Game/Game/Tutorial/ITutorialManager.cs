namespace Zorvane.Scripts.Game;

/// <summary>Leads new players through the game.</summary>
public interface ITutorialManager
{
    /// <summary>The player knows how to play: the first real game opens.</summary>
    void CompleteOnboardingTutorial(string sourceScreen);

    /// <summary>Opens the first lessons when the player has not been through them; true when it did.</summary>
    bool CheckOnboarding();

    bool IsCollectionEventsFtueTutorialAvailable();
    void SeeCollectionEventsFtueTutorial();

    /// <summary>Shows the cards of those mechanics that the player meets for the first time.</summary>
    IJob CreateShowTutorialPopupJob(string sourceScreen, IReadOnlySet<string> availableTutorialsKeys);
}
