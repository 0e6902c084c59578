/*
 * Derives a level's state by comparing its number with the next level to play, which is read again
 * on each call.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>Provides the state of each bonus level.</summary>
public interface IBonusLevelsNodeConfigProvider
{
    BonusLevelsNodeConfig GetConfig(int levelNumber);
}

/// <inheritdoc/>
public sealed class BonusLevelsNodeConfigProvider(IBonusLevelsManager bonusLevelsManager)
    : IBonusLevelsNodeConfigProvider
{
    public BonusLevelsNodeConfig GetConfig(int levelNumber)
    {
        bonusLevelsManager.TryGetNextBonusLevelNumber(out var next);
        // If level 4 is next, levels 1 to 3 are Completed, 4 is Available and 5 is Off.
        var state =
            levelNumber < next ? BonusLevelsNodeController.State.Completed
            : levelNumber == next ? BonusLevelsNodeController.State.Available
            : BonusLevelsNodeController.State.Off;
        return new(levelNumber, bonusLevelsManager, state);
    }
}
