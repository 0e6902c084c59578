namespace Zorvane.Scripts.Game;

/// <summary>Leads new players through the game.</summary>
public interface ITutorialManager
{
    void Initialize();

    /// <summary>Opens the first tutorial when the player has not seen it; true when it did.</summary>
    bool CheckOnboarding();
}

/// <inheritdoc/>
public sealed class ZorvaneTutorialManager : ITutorialManager
{
    public void Initialize() { }
    public bool CheckOnboarding() => false;
}
