namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>
/// Logs analytics events about a game. If the player resumes a game, or continues it after a loss, a new round begins.
/// Each round logs a start and an end.
/// </summary>
public sealed class GameplayAnalyticsController : IGameplayAnalyticsController, IDisposable
{
    /// <summary>
    /// Score milestones are not logged for games with an average of this many points per move or more.
    /// </summary>
    const int TooManyPointsPerMove = 30;

    static readonly int[] scoreMilestones = [500, 600, 750, 1000, 1500, 2000, 2500, 3000];

    readonly GameControllerVexo controller;
    readonly GameCycleEventsStateInfo cycle;
    readonly IAnalytics analytics;
    readonly LazyInject<CollectEventsGameIntent> collectEvent;
    readonly IMissionsEntryPoint missions;

    /// <summary>The number of figures placed in the current game, including those before it was resumed.</summary>
    readonly PrefsValue<int> gameStepIndex = new("StepIndexCurrent", 0);
    /// <summary>How often the current daily challenge was started, or null in other game modes.</summary>
    PrefsValue<int>? gameDCRetries;

    /// <summary>
    /// The events to log for the end of the round if the app quits before then. They are meant to contain the time and
    /// the values at the start of the round, so they are not updated during the game.
    /// </summary>
    List<ZorvaneAnalytics.AnalyticsEventData> prebuiltGameEnd = [];

    public GameplayAnalyticsController(
        GameControllerVexo controller,
        GameCycleEventsStateInfo cycle,
        IAnalytics analytics,
        LazyInject<CollectEventsGameIntent> collectEvent,
        IMissionsEntryPoint missions)
    {
        this.controller = controller;
        this.cycle = cycle;
        this.analytics = analytics;
        this.collectEvent = collectEvent;
        this.missions = missions;
        analytics.PrepareDataForApplicationQuit += HandlePrepareDataForApplicationQuit;
    }

    GameIntent Intent => controller.GameIntent;
    string? LoggingGameMode => ZorvaneAnalytics.GetLoggingGameMode(controller.CurrentGameMode, Intent.Tutorial);

    public void Dispose() => analytics.PrepareDataForApplicationQuit -= HandlePrepareDataForApplicationQuit;

    public void LoggingInit()
    {
        gameStepIndex.Value = controller.GetState()?.Moves ?? 0;   // the stored value may be from another game
        if (Intent.Challenge is { } challenge) gameDCRetries = new($"RetriesDC{challenge.Id}", 0);
    }

    public void LoggingTimeReset() => gameStepIndex.Value = 0;
    public void LoggingStepTimerReset() => gameStepIndex.Value++;

    public void LoggingStartGame()
    {
        prebuiltGameEnd = CreateGameEndAndNewHighScoreEventsData(GameEndReason.Discontinue);

        var previousScreen = cycle.GameStartAfterPlayOn ? ScreenNames.GameScreen : Intent.ScreenName;
        var payload = BuildPayload(AnalyticEvents.GameStart);
        analytics.LogGameStart(GetStartType(), previousScreen, LoggingGameMode, payload);
        if (gameDCRetries is not null) gameDCRetries.Value++;
    }

    public void LoggingGameEnd(GameFinalResult final)
    {
        prebuiltGameEnd = [];
        if (!cycle.GameStartLogged || cycle.GameEndLogged) return;

        foreach (var data in CreateGameEndAndNewHighScoreEventsData(final.GameEndReason))
        {
            analytics.LogEvent(data.ToEvent(), data.createdAt);
        }
        LogCountedEvents(final);
        cycle.GameEndLogged = true;
    }

    /// <summary>
    /// Logs the highest score milestone that has been reached, unless the average number of points per move is too
    /// high.
    /// </summary>
    public void LoggingScoreReachedEvent(int score)
    {
        var milestone = scoreMilestones.LastOrDefault(target => target <= score);
        var moves = controller.GetState()!.Moves;
        var pointsPerMove = moves == 0 ? 0 : score / moves;
        if (milestone > 0 && pointsPerMove < TooManyPointsPerMove)
        {
            analytics.LogEvent(new() { Name = $"ScoreReached_{milestone}" });
        }
    }

    /// <summary>
    /// Logs that the tutorial cannot go on, because the figure for its next move does not fit where it should go.
    /// </summary>
    /// <param name="coordsCount">The number of cells that the figure fills.</param>
    public void LoggingCrashOnTutorial(string? figureName, int coordsCount) => analytics.LogEvent(new()
    {
        Name = ZorvaneAnalyticEvents.FreezeOnTutorial,
        PayloadString = new Dictionary<string, string?>
        {
            ["figureName"] = figureName,
            ["coordsCount"] = $"{coordsCount}",
        },
    });

    /// <summary>Adds the game to the player's totals. Logs an event for each total that reaches a milestone.</summary>
    void LogCountedEvents(GameFinalResult final)
    {
        analytics.LogEventCounted(ZorvaneAnalyticEvents.GameEndX, 5, 25, 50, 100, 125, 150, 175, 200);

        if (final is { GameMode: GameLogic.GameMode.DailyChallenge, Success: true })
        {
            analytics.LogEventCounted(ZorvaneAnalyticEvents.DailyChallengeWinX, 1, 3, 5);
        }

        if (final.GameMode != GameLogic.GameMode.Journey) return;

        analytics.LogEventCounted(ZorvaneAnalyticEvents.JourneyGameEndX, 1, 5, 10, 25, 50);
        if (final.Success)
        {
            analytics.LogEventCounted(
                ZorvaneAnalyticEvents.JourneyLevelWonX, 1, 2, 4, 5, 12, 20, 32, 60, 72, 84, 132, 216);
        }
    }

    /// <summary>Creates the event for the end of a game, and one for the record if the player has set one.</summary>
    List<ZorvaneAnalytics.AnalyticsEventData> CreateGameEndAndNewHighScoreEventsData(GameEndReason reason)
    {
        var reasonName = reason.ToAnalyticsString();
        var gameEnd = CreateEvent(AnalyticEvents.GameEnded, "reason", reasonName);

        var scoreType = controller.LastBeatenScoreType;
        if (!controller.IsHighScoresRecorded() || scoreType == ScoreInfo.ScoreType.None) return [gameEnd];

        var highScore = CreateEvent(ZorvaneAnalyticEvents.NewHighScore, "high_score_type", $"{scoreType}");
        if (reason == GameEndReason.Discontinue) highScore.payload!["details"] = reasonName;
        return [gameEnd, highScore];
    }

    ZorvaneAnalytics.AnalyticsEventData CreateEvent(string name, string argumentType, string argumentValue) => new()
    {
        eventName = name,
        argumentType = argumentType,
        argumentValue = argumentValue,
        gameType = LoggingGameMode,
        screenName = ScreenNames.GameScreen,
        payload = BuildPayload(name),
    };

    Dictionary<string, object?> BuildPayload(string eventName)
    {
        var builder = new GameplayAnalyticsPayloadBuilder(
            controller, cycle, collectEvent.Value, missions, placedFigures: gameStepIndex.Value);
        return builder.Build(eventName);
    }

    GameStartType GetStartType() =>
        cycle.GameStartAfterPlayOn ? GameStartType.PlayOn
        : Intent.Retry ? GameStartType.Replay
        : Intent.NewGame ? GameStartType.New
        : GameStartType.Continue;

    /// <summary>Called when the app loses focus. The events are only logged if the player does not return.</summary>
    void HandlePrepareDataForApplicationQuit()
    {
        foreach (var data in prebuiltGameEnd) analytics.PrepareLogEventForAppQuitData(data);
    }
}
