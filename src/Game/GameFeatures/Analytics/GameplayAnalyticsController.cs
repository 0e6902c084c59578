namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>
/// Logs analytics events about a game, such as its start and its end. After a play-on, both are logged again.
/// </summary>
public sealed class GameplayAnalyticsController : IGameplayAnalyticsController, IDisposable
{
    /// <summary>
    /// Score milestones are not logged for games with an average of this many points per move or more.
    /// </summary>
    const int MaxPointsPerMove = 30;

    static readonly int[] loggingTargetScores = [500, 600, 750, 1000, 1500, 2000, 2500, 3000];

    readonly GameControllerVexo controller;
    readonly GameCycleEventsStateInfo cycle;
    readonly IAnalytics analytics;
    readonly LazyInject<CollectEventsGameIntent> collectEvent;
    readonly IMissionsEntryPoint missions;

    /// <summary>The end-of-game events to log if the app quits mid-game.</summary>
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
        GameControllerVexo.GameCycleEvents.MoveCountUpdated += StoreMoveCount;
    }

    GameIntent Intent => controller.GameIntent;
    string? LoggingGameMode => ZorvaneAnalytics.GetLoggingGameMode(controller.CurrentGameMode, Intent.Tutorial);

    public void Dispose()
    {
        analytics.PrepareDataForApplicationQuit -= HandlePrepareDataForApplicationQuit;
        GameControllerVexo.GameCycleEvents.MoveCountUpdated -= StoreMoveCount;
    }

    public void LoggingStartGame()
    {
        prebuiltGameEnd = CreateGameEndAndNewHighScoreEventsData(controller.FinalResult);

        var previousScreen = cycle.GameStartAfterPlayOn ? ScreenNames.GameScreen : Intent.ScreenName;
        var payload = BuildPayload(AnalyticEvents.GameStart);
        analytics.LogGameStart(GetStartType(), previousScreen, LoggingGameMode, payload);
        if (Intent.Challenge is { } challenge) CountDailyChallengeStart(challenge.Id);
    }

    public void LoggingGameEnd(GameFinalResult final)
    {
        prebuiltGameEnd = [];
        if (!cycle.GameStartLogged || cycle.GameEndLogged) return;

        foreach (var data in CreateGameEndAndNewHighScoreEventsData(final))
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
        var milestone = loggingTargetScores.LastOrDefault(target => target <= score);
        var moves = controller.GetState()!.Moves;
        var pointsPerMove = moves == 0 ? 0 : score / moves;
        if (milestone > 0 && pointsPerMove < MaxPointsPerMove)
        {
            analytics.LogEvent(new() { Name = $"ScoreReached_{milestone}" });
        }
    }

    public void LoggingCrashOnTutorial(string? figureName, int coordsCount) => analytics.LogEvent(new()
    {
        Name = ZorvaneAnalyticEvents.FreezeOnTutorial,
        PayloadString = new Dictionary<string, string?>
        {
            ["figureName"] = figureName,
            ["coordsCount"] = $"{coordsCount}",
        },
    });

    /// <summary>Records the number of moves in the latest game. The game does not read it.</summary>
    static void StoreMoveCount(int moves) => new PrefsValue<int>("StepIndexCurrent", 0).Value = moves;

    /// <summary>Counts how often a daily challenge was started. The game does not read the number.</summary>
    static void CountDailyChallengeStart(long challengeId) => new PrefsValue<int>($"RetriesDC{challengeId}", 0).Value++;

    /// <summary>Counts the finished game, and logs an event if one of the totals has reached a milestone.</summary>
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

    /// <param name="final">
    /// The result, or null if the game is still in progress, in which case the events report it as discontinued.
    /// </param>
    List<ZorvaneAnalytics.AnalyticsEventData> CreateGameEndAndNewHighScoreEventsData(GameFinalResult? final)
    {
        var reason = final?.GameEndReason ?? GameEndReason.Discontinue;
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
            controller, cycle, collectEvent.Value, missions);
        return builder.Build(eventName);
    }

    GameStartType GetStartType() =>
        cycle.GameStartAfterPlayOn ? GameStartType.PlayOn
        : Intent.Retry ? GameStartType.Replay
        : Intent.NewGame ? GameStartType.New
        : GameStartType.Continue;

    void HandlePrepareDataForApplicationQuit()
    {
        foreach (var data in prebuiltGameEnd) analytics.PrepareLogEventForAppQuitData(data);
    }
}
