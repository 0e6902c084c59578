using System.Collections;
using System.Globalization;

public sealed partial class ZorvaneApplication
{
    /// <summary>
    /// The maximum duration of the splash screen, in seconds. Prevents a wrong setting from locking the player out.
    /// </summary>
    const float MaxSplashSeconds = 60;
    /// <summary>
    /// How long to wait for the opening animation of the first screen or the lobby to finish, in seconds.
    /// </summary>
    const float ScreenOpenSeconds = 0.4f;
    /// <summary>
    /// How long the screen must be idle before memory is freed, in seconds. This hides the pause from the player.
    /// </summary>
    const float IdleSeconds = 1;

    /// <summary>Completes when the first screen opens. Never completes if an app update is required.</summary>
    public TaskCompletionSource<bool> SplashScreenClosedTcs { get; } = new();

    /// <summary>
    /// Shows the title until the configuration has been loaded or the timeout has passed, then opens the first screen.
    /// </summary>
    async Task ShowSplashScreen()
    {
        var configuredTimeout = SDK.RemoteConfig.GetFloat("splashscreen_timeout");
        var timeout = configuredTimeout > 0 ? Math.Min(configuredTimeout, MaxSplashSeconds) : 0;
        var title = timeout > 0 ? Resources.Load<SceneObject>("Screen_TitleScreen")?.Instantiate(Object) : null;

        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(timeout), Time.Provider);
        var configs = ZorvaneConfig.UpdateCustomConfigs();
        await configs.Task.WaitOrCancel(end.Token);
        var timedOut = end.IsCancellationRequested;
        if (timedOut) ZorvaneLogger.Log($"Splash screen closed by timeout {timeout}", ZorvaneLogger.Context.Game);

        title?.Get<TitleScreen>()!.FadeOut();
        Log.Guard(LanguageManager.InitLanguageIfNeed);

        var navigation = ZorvaneNavigation.Instance!;
        pageBackground.SetActive(true);
        navigation.PopEverything(animated: true);
        if (SDK.GameServer.ShowForceUpdatePopup)
        {
            navigation.Push<ForceUpdateScreen>(animated: true);
            return;
        }

        // Collect garbage now. Otherwise, it might happen during the opening animation of the first screen.
        GC.Collect(1);
        OpenFirstScreen(navigation);
        SplashScreenClosedTcs.TrySetResult(true);
        Run(LogAppStart(timedOut, Time.Real, configs.GetUnfinishedTasks()));
        Run(PreloadInLobby());
    }

    /// <summary>
    /// Opens the first screen: the tutorial, the target of a link or notification, or the lobby. From here on, links
    /// and notifications are handled as soon as the player opens them.
    /// </summary>
    void OpenFirstScreen(ZorvaneNavigation navigation)
    {
        Log.Guard(static () => ZorvaneDeeplinkManager.Instance.Initialize());
        Log.Guard(static () => SingleInstance<ZorvaneNotificationManager>.Instance!.Initialize());
        Log.Guard(() => services.Resolve<GeneralPopupSequenceManager>().IncrementAppStartCount());
        SDK.GameServer.InitCallCompleted += UpdateCustomConfigs;
        TaskExtensions.RunTask(
            static () => DailyChallengePushTagsUpdateJobCreator.CreateJob(updateImmediately: true).Execute());

        if (TryOpenScreen(() => services.Resolve<ITutorialManager>().CheckOnboarding())) return;
        if (ProcessAppStartAction()) return;

        var landing = ZorvaneConfig.DefaultLobbyScreen();
        Log.Guard(() => landing = SelectLandingScreen());
        navigation.PushLobby(fade: false, landing, animated: true, source: "", skipPopups: false);
    }

    LobbyScreen SelectLandingScreen()
    {
        var sessions = services.Resolve<Zorvane.Analytics.SessionOfTheDayCounter>();
        var selector = new LandingScreenSelector(
            new SessionOfTheDayLandingScreenSequenceSelector(sessions),
            new StandardLandingScreenSequenceSelector());
        return selector.GetLandingScreen();
    }

    /// <summary>Handles the link or notification that opened the game. Returns false if no action was run.</summary>
    public bool ProcessAppStartAction() =>
        TryOpenScreen(static () => ZorvaneDeeplinkManager.Instance.ProcessDeeplinkOnAppStart()) ||
        TryOpenScreen(static () => SingleInstance<ZorvaneNotificationManager>.Instance!.ProcessPendingPushOnAppStart());

    /// <summary>Runs a step and returns its result. If the step throws, logs the exception and returns false.</summary>
    static bool TryOpenScreen(Func<bool> step)
    {
        var isOpened = false;
        Log.Guard(() => isOpened = step());
        return isOpened;
    }

    public void UpdateCustomConfigs(InitCallResponse response) => ZorvaneConfig.UpdateCustomConfigs();

    /// <summary>Logs the launch at the end of the frame, when the name of the first screen is usually known.</summary>
    IEnumerator LogAppStart(bool timedOut, float gameTime, IEnumerable<string> unfinishedTasks)
    {
        var left = timedOut ? string.Join(',', unfinishedTasks) : null;
        yield return Wait.EndOfFrame;

        var payload = new Dictionary<string, string?>
        {
            ["game_time"] = Milliseconds(gameTime),
            ["timeout"] = timedOut.ToString(),
            ["api_left"] = left,
        };
        SDK.Analytics.LogEvent(
            ZorvaneAnalyticEvents.AppStart,
            argumentType: "time",
            argumentValue: Milliseconds(Time.Real),
            gameType: null,
            SDK.Analytics.LastShownScreenName,
            payload);
        if (EconomyInitializeHelper.EconomyAvailable()) LogBalance();
    }

    static void LogBalance()
    {
        var coins = SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();
        SDK.Analytics.LogEvent(
            AnalyticEvents.CurrencyBalance,
            argumentType: "HC",
            argumentValue: $"{coins}",
            gameType: null,
            ScreenNames.AppStart,
            new Dictionary<string, string?> { ["type"] = "snapshot" });
    }

    /// <summary>
    /// Preloads the first games and the journey's map, so that they open faster. Also frees the memory that is no
    /// longer needed after the launch.
    /// </summary>
    IEnumerator PreloadInLobby()
    {
        yield return Wait.Seconds(ScreenOpenSeconds);

        var warmUp = Task.WhenAll(
            ComponentTypes.WarmUp(typeof(SDK).Assembly),
            ComponentTypes.WarmUp(typeof(GameScreen).Assembly));
        ZorvaneDailyChallengeManager.Instance.PreloadLevels();
        // Do not wait for the lobby, which new players only reach after the tutorial.
        if (!IsInLobby()) yield return FreeMemoryWhenIdle();
        yield return Wait.Until(() => warmUp.IsCompleted);

        // Use separate coroutines, so that a level that cannot be read does not stop the other preloads.
        yield return Run(RunInLobby(services.Resolve<IJourneyManager>().PreloadMapAndNextLevel()));
        yield return Run(RunInLobby(services.Resolve<ClassicGameUtil>().Preload()));
        yield return FreeMemoryWhenIdle();
    }

    static bool IsInLobby() => ZorvaneNavigation.Instance is { InputEnabled: true, Stack: [.., ILobbyScreen] };

    /// <summary>
    /// Runs one step per frame, but only in the lobby, so that games and other screens still open quickly.
    /// </summary>
    static IEnumerator RunInLobby(IEnumerator steps)
    {
        var hasMore = true;
        while (hasMore)
        {
            while (!IsInLobby())
            {
                yield return Wait.Until(IsInLobby);
                // Screens already accept input during their opening animation.
                yield return Wait.Seconds(ScreenOpenSeconds);
            }
            hasMore = steps.MoveNext();
            yield return null;
        }
    }

    /// <summary>
    /// Frees unused memory. Waits until nothing is moving, because freeing memory takes longer than a frame.
    /// </summary>
    static IEnumerator FreeMemoryWhenIdle()
    {
        long lastFrame;
        do
        {
            lastFrame = Drawing.FrameCount;
            yield return Wait.Seconds(IdleSeconds);
        }
        while (Drawing.FrameCount != lastFrame);

        App.ReleaseUnused();
    }

    static string Milliseconds(float seconds) => ((long)(seconds * 1000)).ToString(CultureInfo.InvariantCulture);
}
