/*
 * Prepares a level for a test game: initializes its logic provider, then wraps it with the
 * injected state and gems in an intent flagged as a new game without popups.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Creates the intent for a test game.</summary>
public interface IGameIntentFactory
{
    GameIntent BuildGameIntent(NewGameLogicProvider level);
}

/// <inheritdoc cref="IGameIntentFactory"/>
public sealed class GameIntentFactory(ISavedValue<GameStateVexo> state, GemsConfig gemsConfig) : IGameIntentFactory
{
    /// <summary>The level ID of all test games.</summary>
    public const string LevelId = "editor";

    public GameIntent BuildGameIntent(NewGameLogicProvider level)
    {
        // This changes the caller's own object, and comes before GetModeVariant is called on it
        // below.
        level.Initialize(LevelId, GameLogic.GameMode.DailyChallenge);
        return new()
        {
            State = state,
            Info = new(level, level.GetModeVariant(), bestLevelDataProvider: null),
            GemsConfig = gemsConfig,
            NewGame = true,
            SkipPopups = true,
            ForceRestrictShowPopupGameStart = true,
        };
    }
}
