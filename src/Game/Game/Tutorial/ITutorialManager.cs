using Zorvane.Scripts.Helpers;

namespace Zorvane.Scripts.Game;

/// <summary>Leads new players through the game.</summary>
public interface ITutorialManager
{
    void Initialize();

    /// <summary>Opens the first tutorial when the player has not seen it; true when it did.</summary>
    bool CheckOnboarding();

    /// <summary>Shows the cards of those mechanics that the player meets for the first time.</summary>
    IJob CreateShowTutorialPopupJob(string sourceScreen, IReadOnlySet<string> availableTutorialsKeys);
}

/// <inheritdoc/>
public sealed class ZorvaneTutorialManager : ITutorialManager
{
    public void Initialize() { }
    public bool CheckOnboarding() => false;
    public IJob CreateShowTutorialPopupJob(string sourceScreen, IReadOnlySet<string> availableTutorialsKeys) => new SimpleJob(static () => Task.CompletedTask);
}
