namespace Zorvane.Scripts.Managers;

/// <summary>The bonus levels: whether they are unlocked, and access to the next one.</summary>
public interface IBonusLevelsManager
{
    /// <summary>Whether the list of bonus levels should open as soon as the player is on the map.</summary>
    bool IsCheckingOutBonusLevelPopupRequested { get; set; }
    ZorvaneBonusLevelsData? CurrentBonusLevelsData { get; }

    /// <summary>
    /// Gets the number of the next level to play; one more than the last number if all are won. Returns false if there are no levels.
    /// </summary>
    bool TryGetNextBonusLevelNumber(out int next);
    void OpenNextGame(string screenName, string placement);
    void OpenGame(int levelNumber, string screenName, string placement);

    bool AreBonusLevelsCompleted();
    /// <summary>Whether there are bonus levels that the player may know about, even if they are still locked.</summary>
    bool AreBonusLevelsConfigured();
    /// <summary>Whether the player may play the bonus levels.</summary>
    bool AreBonusLevelsUnlocked();
}
