namespace Zorvane.Scripts.Managers;

/// <summary>Opens the bonus levels, and determines whether they are unlocked and which one is next.</summary>
public interface IBonusLevelsManager
{
    /// <summary>
    /// Whether the player has asked to see the bonus levels. If so, the map opens the list, unless it was opened
    /// before.
    /// </summary>
    bool IsCheckingOutBonusLevelPopupRequested { get; set; }
    ZorvaneBonusLevelsData? CurrentBonusLevelsData { get; }

    /// <summary>
    /// Gets the number of the next level to play, or the last number plus one if all levels are won. Returns false if
    /// there are no levels.
    /// </summary>
    bool TryGetNextBonusLevelNumber(out int next);
    void OpenNextGame(string screenName, string placement);
    void OpenGame(int levelNumber, string screenName, string placement);

    bool AreBonusLevelsCompleted();
    /// <summary>Whether the bonus levels can be shown to the player, even if they are still locked.</summary>
    bool AreBonusLevelsConfigured();
    /// <summary>Whether the player may play the bonus levels.</summary>
    bool AreBonusLevelsUnlocked();
}
