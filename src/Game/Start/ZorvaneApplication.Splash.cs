using System.Collections;
using System.Globalization;

public sealed partial class ZorvaneApplication
{
    /// <summary>In seconds: no setting may keep the player from the game for good.</summary>
    const float LongestSplash = 60;
    /// <summary>In seconds: by then the lobby, or another page of it, has come.</summary>
    const float Arrival = 0.4f;
    /// <summary>In seconds: who looks at the same picture for so long does not notice a late frame.</summary>
    const float Stillness = 1;

    /// <summary>Ends when the player sees the first screen; never while an update is demanded.</summary>
    public TaskCompletionSource<bool> SplashScreenClosedTcs { get; } = new();

    /// <summary>
    /// Shows the title until the configuration is there, but no longer than its time; then the screen that this start asks for.
    /// </summary>
    async Task LeadToFirstScreen()
    {
        var timeout = SDK.RemoteConfig.GetFloat("splashscreen_timeout") is > 0 and var seconds ? Math.Min(seconds, LongestSplash) : 0;
        var title = timeout > 0 ? Resources.Load<SceneObject>("Screen_TitleScreen")?.Instantiate(Object) : null;
        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(timeout), Time.Provider);
        var configs = ZorvaneConfig.UpdateCustomConfigs();
        await configs.Task.WaitOrCancel(end.Token);
        var timedOut = end.IsCancellationRequested;
        if (timedOut) ZorvaneLogger.Log($"Splash screen closed by timeout {timeout}", ZorvaneLogger.Context.Game);
        title?.Get<TitleScreen>()!.Leave();
        Log.Guard(LanguageManager.InitLanguageIfNeed);   // the first start may have ended before it came here

        var navigation = ZorvaneNavigation.Instance!;
        paper.SetActive(true);
        navigation.PopEverything(animated: true);
        if (SDK.GameServer.ShowForceUpdatePopup)
        {
            navigation.Push<ForceUpdateScreen>(animated: true);
            return;
        }
        // The title stands still for one more moment. Left to itself, the collector comes while the first screen moves in.
        GC.Collect(1);
        OpenFirstScreen(navigation);
        SplashScreenClosedTcs.TrySetResult(true);
        Run(ReportStart(timedOut, Time.Real, configs.GetUnfinishedTasks()));
        Run(GetReady());
    }

    /// <summary>
    /// Opens what the tutorial, a link or a notification asks for, or else the lobby. Later links, notifications and settings are followed
    /// from here on.
    /// </summary>
    void OpenFirstScreen(ZorvaneNavigation navigation)
    {
        Log.Guard(static () => ZorvaneDeeplinkManager.Instance.Initialize());
        Log.Guard(static () => SingleInstance<ZorvaneNotificationManager>.Instance!.Initialize());
        Log.Guard(() => services.Resolve<GeneralPopupSequenceManager>().IncrementAppStartCount());
        SDK.GameServer.InitCallCompleted += UpdateCustomConfigs;
        TaskExtensions.RunTask(static () => DailyChallengePushTagsUpdateJobCreator.CreateJob(updateImmediately: true).Execute());

        if (Leads(() => services.Resolve<ITutorialManager>().CheckOnboarding()) || ProcessAppStartAction()) return;
        var landing = ZorvaneConfig.DefaultLobbyScreen();
        Log.Guard(() => landing = new LandingScreenSelector(
            new SessionOfTheDayLandingScreenSequenceSelector(services.Resolve<Zorvane.Analytics.SessionOfTheDayCounter>()),
            new StandardLandingScreenSequenceSelector()).GetLandingScreen());
        navigation.PushLobby(fade: false, landing, animated: true, source: "", skipPopups: false);
    }

    /// <summary>Runs what the link or else the notification asks for that opened the game; false when there is neither.</summary>
    public bool ProcessAppStartAction() =>
        Leads(static () => ZorvaneDeeplinkManager.Instance.ProcessDeeplinkOnAppStart()) ||
        Leads(static () => SingleInstance<ZorvaneNotificationManager>.Instance!.ProcessPendingPushOnAppStart());

    /// <summary>Whether a step brings the player to a screen; one that fails is logged and brings nobody anywhere.</summary>
    static bool Leads(Func<bool> step)
    {
        var leads = false;
        Log.Guard(() => leads = step());
        return leads;
    }

    public void UpdateCustomConfigs(InitCallResponse response) => ZorvaneConfig.UpdateCustomConfigs();

    /// <summary>Waits until the first screen has told its name.</summary>
    IEnumerator ReportStart(bool timedOut, float gameTime, IEnumerable<string> unfinishedTasks)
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
            ZorvaneAnalyticEvents.AppStart, "time", Milliseconds(Time.Real), null, SDK.Analytics.LastShownScreenName, payload);
        if (EconomyInitializeHelper.EconomyAvailable())
            SDK.Analytics.LogEvent(
                AnalyticEvents.CurrencyBalance, "HC", $"{SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>()}", null,
                ScreenNames.AppStart, new Dictionary<string, string?> { ["type"] = "snapshot" });
    }

    /// <summary>
    /// While the lobby is idle, prepares a piece in each frame what the first game and the first map need, then frees the memory that only
    /// the start needed.
    /// </summary>
    IEnumerator GetReady()
    {
        yield return Wait.Seconds(Arrival);
        var learning = Task.WhenAll(
            ComponentTypes.LearnAhead(typeof(SDK).Assembly), ComponentTypes.LearnAhead(typeof(GameScreen).Assembly));
        ZorvaneDailyChallengeManager.Instance.GetReady();
        if (!IsInLobby()) yield return ReleaseAtRest();   // who begins with the lessons goes on to a game, and comes to the lobby late
        yield return Wait.Until(() => learning.IsCompleted);
        // Each runs by itself: a level that cannot be read stops nothing else.
        yield return Run(DoInLobby(services.Resolve<IJourneyManager>().GetReady()));
        yield return Run(DoInLobby(services.Resolve<ClassicGameUtil>().GetReady()));
        yield return ReleaseAtRest();
    }

    static bool IsInLobby() => ZorvaneNavigation.Instance is { InputEnabled: true, Stack: [.., ILobbyScreen] };

    /// <summary>Each piece has a frame for itself, and none delays a page that is just opening, or a game.</summary>
    static IEnumerator DoInLobby(IEnumerator pieces)
    {
        for (var isLeft = true; isLeft;)
        {
            while (!IsInLobby())
            {
                yield return Wait.Until(IsInLobby);
                yield return Wait.Seconds(Arrival);   // a page takes input while it still moves in
            }
            isLeft = pieces.MoveNext();
            yield return null;
        }
    }

    /// <summary>Waits until nothing moves, as this takes longer than a frame.</summary>
    static IEnumerator ReleaseAtRest()
    {
        for (var before = -1L; before != Drawing.Pictures;)
        {
            before = Drawing.Pictures;
            yield return Wait.Seconds(Stillness);
        }
        App.ReleaseUnused();
    }

    static string Milliseconds(float seconds) => ((long)(seconds * 1000)).ToString(CultureInfo.InvariantCulture);
}
