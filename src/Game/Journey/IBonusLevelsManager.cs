namespace Zorvane.Scripts.Managers;

/// <summary>The levels beside the journey, as other areas see them.</summary>
public interface IBonusLevelsManager
{
    bool AreBonusLevelsConfigured();
    bool AreBonusLevelsUnlocked();
    /// <summary>False when the player has won them all.</summary>
    bool TryGetNextBonusLevelNumber(out int number);
    void OpenNextGame(string screenName, string placement);
}

/// <summary>Stands in for the levels beside the journey: there are none.</summary>
public sealed class BonusLevelsManager : IBonusLevelsManager
{
    public bool AreBonusLevelsConfigured() => false;
    public bool AreBonusLevelsUnlocked() => false;
    public bool TryGetNextBonusLevelNumber(out int number) => (number = 0) > 0;
    public void OpenNextGame(string screenName, string placement) { }
}
