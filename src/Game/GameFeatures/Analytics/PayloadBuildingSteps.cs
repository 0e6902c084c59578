/*
 * Holds an ordered table that decides which values go into the payload of an analytics event. Each
 * entry ties a builder call to a set of game modes, a set of event names and, for some, a
 * condition on the builder. Validate only answers whether an entry applies, and Execute adds the
 * value without checking again, so code that walks the table has to call them in that order. The
 * two mode sets do not overlap, so a game draws its values either from the minigame entries or
 * from the others.
 */
using Builder = Zorvane.Scripts.Game.Logging.GameplayAnalyticsPayloadBuilder;
using Mode = Zorvane.Scripts.Game.GameLogic.GameMode;

namespace Zorvane.Scripts.Game.Logging;

/// <summary>
/// Adds values to the payload of an event. Only applies to the given events and game modes, and only if the condition,
/// if any, is met.
/// </summary>
public sealed record PayloadBuildingStep(
    IReadOnlySet<Mode> GameModes,
    IReadOnlySet<string> EventNames,
    Action<Builder> Execute,
    Predicate<Builder>? Condition = null)
{
    public bool Validate(Builder builder, string eventName)
    {
        var isForEvent = GameModes.Contains(builder.GameMode) && EventNames.Contains(eventName);
        // The condition runs only after mode and event have matched. Without a condition, the
        // match alone decides.
        return isForEvent && (Condition is null || Condition(builder));
    }
}

/// <summary>Defines the payloads of the events for the start and end of a game and for a new high score.</summary>
public static class PayloadBuildingSteps
{
    static readonly HashSet<Mode> minigame = [Mode.Minigame];
    /// <summary>
    /// A mode that is in neither set matches no step and gets no values from the table.
    /// </summary>
    static readonly HashSet<Mode> exceptMinigame = [Mode.Classic, Mode.DailyChallenge, Mode.Journey, Mode.BonusLevel];

    static readonly HashSet<string> gameStart = [AnalyticEvents.GameStart];
    static readonly HashSet<string> gameEnd = [AnalyticEvents.GameEnded];
    /// <summary>
    /// Static initializers run from top to bottom, so gameStart and gameEnd must stay above this
    /// line. Otherwise, spreading a null set throws while the type is being initialized.
    /// </summary>
    static readonly HashSet<string> gameStartAndEnd = [.. gameStart, .. gameEnd];
    /// <summary>
    /// In Classic, this event passes only two steps, the score and the percentile. In Minigame it
    /// passes none.
    /// </summary>
    static readonly HashSet<string> highScore = [ZorvaneAnalyticEvents.NewHighScore];
    static readonly HashSet<string> gameEndAndHighScore = [.. gameEnd, .. highScore];

    /// <summary>All steps, in execution order.</summary>
    public static IReadOnlyList<PayloadBuildingStep> All { get; } =
    [
        new(minigame, gameStart, static b => b.WithEmptyDetails()),
        new(minigame, gameStart, static b => b.WithSettingsScreenSource()),
        new(minigame, gameEnd, static b => b.WithEmptyDetails()),
        new(minigame, gameEnd, static b => b.WithGameLength()),
        new(exceptMinigame, gameEnd, static b => b.WithCollectionEventObjective(), static b => b.CollectEventsExists),
        new(exceptMinigame, gameEnd, static b => b.WithEmptyDetails()),
        new(exceptMinigame, gameEnd, static b => b.WithGameLength()),
        new(exceptMinigame, gameStart, static b => b.WithSpecificDetails()),
        new(exceptMinigame, gameStartAndEnd, static b => b.WithGameSubtype()),
        new(exceptMinigame, gameEnd, static b => b.WithGemsCollected(), static b => b.GemCounterDataExists),
        new(exceptMinigame, gameStartAndEnd, static b => b.WithLevelAndLevelBankId()),
        new(exceptMinigame, gameStart, static b => b.WithMissionsUserLevel(), static b => b.MissionsEnabled),
        new(exceptMinigame, gameEnd, static b => b.WithMovesCount()),
        new(exceptMinigame, gameEnd, static b => b.WithPowerups()),
        new(exceptMinigame, gameEndAndHighScore, static b => b.WithScore()),
        new(exceptMinigame, highScore, static b => b.WithPercentile()),
        new(exceptMinigame, gameStartAndEnd, static b => b.WithSeed()),
        new(exceptMinigame, gameStart, static b => b.WithSource()),
        new(exceptMinigame, gameStartAndEnd, static b => b.WithSpecialGoalTile(), static b => b.CollectEventsExists),
        new(exceptMinigame, gameStartAndEnd, static b => b.WithWinConditionTiles(), static b => b.GemCounterDataExists),
        new(exceptMinigame, gameEnd, static b => b.WithPlayOnActivationCount(), static b => b.PlayOnIsAvailable),
    ];
}
