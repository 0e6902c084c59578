namespace Zorvane.Scripts.Managers;

/// <summary>The levels beside the journey: whether they are open, and the way into the next one.</summary>
public interface IBonusLevelsManager
{
    /// <summary>The player wants to see them as soon as he is on the map.</summary>
    bool IsCheckingOutBonusLevelPopupRequested { get; set; }
    ZorvaneBonusLevelsData? CurrentBonusLevelsData { get; }

    /// <summary>The level to be played next; one more than there are when the player has won them all. False without any levels.</summary>
    bool TryGetNextBonusLevelNumber(out int next);
    void OpenNextGame(string screenName, string placement);
    void OpenGame(int levelNumber, string screenName, string placement);

    bool AreBonusLevelsCompleted();
    /// <summary>The player may know of them.</summary>
    bool AreBonusLevelsConfigured();
    /// <summary>The player may play them.</summary>
    bool AreBonusLevelsUnlocked();
}
