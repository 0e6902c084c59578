using System.Globalization;
using System.Numerics;

/// <summary>The screen on which one game is played.</summary>
public partial class GameScreen : BackwardScreen<GameIntent>, IBoardScreen
{
    const int SetupFrames = 10;
    /// <summary>In which a board fades that has nowhere to go.</summary>
    const float GoneSeconds = 0.16f;
    /// <summary>In which the board of a game that goes on is back in its place.</summary>
    const float ReturnSeconds = 0.3f;

    /// <summary>Completes with the intent when the screen loads, for views that need it before they can decide anything.</summary>
    public readonly TaskCompletionSource<GameIntent> GameIntentSetTcs = new();
    public GameControllerVexo gameControllerVexo = null!;
    /// <summary>A dragged figure stays below its upper edge.</summary>
    public Rectangle middleContainer = null!;
    public BoardTravel boardTravel = null!;
    /// <summary>Hold what features add: below the board and in front of it.</summary>
    public SceneObject powerUps = null!, aboveBoard = null!;
    /// <summary>Holds what lies in the corners, and between them at the upper edge.</summary>
    public SceneObject buttons = null!;
    /// <summary>Keeps the upper edge free for a banner, where there are any.</summary>
    public SceneObject topBannerContainer = null!;
    public CanvasGroup bankGroup = null!;
    /// <summary>What stands back while something is done on the board.</summary>
    public CanvasGroup[] aroundBoard = [];
    public GameScreenRewardAssistant gameScreenRewardAssistant = null!;
    public UIState<SpecialLevelConfig.StyleVariant>? specialStyleState;
    public UIStateBool? restartButtonEnable;

    protected GameTutorialController tutorialController = null!;
    LazyInject<IGameExitBehaviour> exitBehaviour = null!;
    IRemoteConfig remoteConfig = null!;
    IBannerShowHelper bannerShowHelper = null!;
    IAnalytics analytics = null!;
    IGameplayAnalyticsController gameplayAnalytics = null!;
    LazyInject<CollectEventsGameIntent> collectEvent = null!;
    CollectionEventsProgressView collectionProgressView = null!;
    IGameOpening opening = null!;
    IAdManager ads = null!;
    bool videoAdShowing, screenPopupSequenceCompleted;
    /// <summary>Told when the new game comes: until then something may keep the player in this one.</summary>
    bool isGivenUp;

    [Inject]
    void Construct(
        GameControllerWrapper wrapper, LazyInject<IGameExitBehaviour> exitBehaviour, IRemoteConfig remoteConfig,
        IBannerShowHelper bannerShowHelper, IAnalytics analytics, IGameplayAnalyticsController gameplayAnalytics,
        LazyInject<CollectEventsGameIntent> collectEvent, CollectionEventsProgressView collectionProgressView, IGameOpening opening,
        IAdManager ads)
    {
        wrapper.Register(gameControllerVexo);
        this.exitBehaviour = exitBehaviour;
        this.remoteConfig = remoteConfig;
        this.bannerShowHelper = bannerShowHelper;
        this.analytics = analytics;
        this.gameplayAnalytics = gameplayAnalytics;
        this.collectEvent = collectEvent;
        this.collectionProgressView = collectionProgressView;
        this.opening = opening;
        this.ads = ads;
    }

    public GameControllerVexo GameController => gameControllerVexo;
    public Rectangle Board => boardTravel.cells;
    public new GameIntent Intent => base.Intent!;
    public Vector3 MiddleContainerTopInWorldSpace
    {
        get
        {
            var area = middleContainer.WorldArea();
            return new(area.X + area.Width, area.Y + area.Height, 0);
        }
    }

    public override bool IsSettling => gameControllerVexo.IsClearing;

    public override string ScreenName() => ScreenNames.GameScreen;

    public override Event ScreenShownEvent()
    {
        var levelInfo = GameType == "Journey" ? Intent.Info!.LevelInfo : null;
        return new()
        {
            GameType = GameType,
            ScreenName = ScreenName(),
            ArgumentType = levelInfo is null ? null : "event_id",
            ArgumentValue = levelInfo?.Id.ToString(CultureInfo.InvariantCulture),
            Subgame = analytics.CurrentSubGame,
            PayloadString = GetSource(),
        };
    }

    /// <summary>For the analytics: from where the player came to this game.</summary>
    protected Dictionary<string, string?> GetSource()
    {
        var source = new Dictionary<string, string?> { ["source"] = Intent.ScreenName };
        if (Intent.ScreenName == ScreenNames.DeepLink) source["details"] = App.LastLink;
        return source;
    }

    string? GameType => ZorvaneAnalytics.GetLoggingGameMode(
        Intent.Info?.GameLogicComponentsProvider.GameMode() ?? GameLogic.GameMode.Classic, Intent.Tutorial);

    public override void OnScreenLoading()
    {
        specialStyleState?.SetState(Intent.SpecialLevelConfig.GameScreen);
        SDK.Analytics.GameType = GameType;
        ads.VideoAdOpened += OnVideoAdOpened;
        ads.VideoAdClosed += OnVideoAdClosed;
        tutorialController = GetInChildren<GameTutorialController>()!;
        TaskExtensions.RunTask(ShowScreenPopups);
        TaskExtensions.RunTask(static () => Task.Run(Sounds.Prepare));
        GameIntentSetTcs.TrySetResult(Intent);
        restartButtonEnable?.SetState(
            remoteConfig.GetBool("game_screen_restart_button_enabled") && !Intent.FirstGameAfterOnboardingTutorialFinished);
    }

    public override void OnScreenLoaded() => OnFocus();

    public override void OnResume()
    {
        base.OnResume();
        OnFocus();
        if (gameControllerVexo.GetState() is { AvailableToPlay: true }) FadeAroundBoard(1);
    }

    /// <summary>Between the pages that follow a game only its board is seen again, unless the game goes on.</summary>
    public void LeaveOnlyBoard() => FadeAroundBoard(0);

    CanvasGroup[] AroundBoard => [.. aroundBoard, bankGroup, powerUps.Get<CanvasGroup>()!];

    void FadeAroundBoard(float alpha)
    {
        const float seconds = 0.15f;
        foreach (var group in AroundBoard)
        {
            Tweens.Kill(group);
            Tweens.Fade(group, alpha, seconds);
        }
    }

    public override void OnSuspend()
    {
        base.OnSuspend();
        GiveUpPowerUp();   // after one the banner comes back
        bannerShowHelper.HideBanner();
        gameControllerVexo.EnabledState.Value = false;
    }

    public override void OnClose()
    {
        base.OnClose();
        if (isGivenUp) gameplayAnalytics.LoggingGameEnd(new(gameControllerVexo, GameEndReason.Abandon));
        ads.VideoAdOpened -= OnVideoAdOpened;
        ads.VideoAdClosed -= OnVideoAdClosed;
        SDK.Analytics.GameType = "";
        ads.SetGameAdAbandonedFlag(false);
        StopShowingBanner();
        gameControllerVexo.scoringController.EndPopup();
        gameControllerVexo.EnabledState.Value = false;   // a figure in the player's hand goes back
        gameControllerVexo.Enabled = false;   // the next game may share the save
        foreach (var score in GetAllInChildren<ScoreCurrencyNotificationDisplayer>()) score.DestroyNow();
    }

    /// <summary>
    /// The first game of a run takes longer than a frame to set up: the motion waits for it, so that nothing of it is lost.
    /// </summary>
    public override async Task StartOpenAnimation()
    {
        var animator = Get<Animator>()!;
        animator.Speed = 0;
        var opening = base.StartOpenAnimation();
        for (var frame = 0; frame < SetupFrames && !gameControllerVexo.Initialized; frame++) await Time.NextFrame();
        await Time.NextFrame();
        if (!this.Alive()) return;
        boardTravel.SetOutFrom(FindBoardBelow());
        animator.Speed = 1;
        await opening;
    }

    /// <summary>
    /// The board of a game that the player leaves goes back to where it came from, or else with all that lies around it. That of the
    /// lessons waits until the one of the first game covers it.
    /// </summary>
    public override Task StartCloseAnimation()
    {
        boardTravel.SetOutFrom(FindBoardBelow());
        if (!boardTravel.HasStart && !Intent.Tutorial) Tweens.Fade(gameControllerVexo.Object.Parent!.Get<CanvasGroup>()!, 0, GoneSeconds);
        // What still flies to the goals is drawn above all screens.
        foreach (var thing in Object.Children)
            if (thing.Get<BaseFlyItem>() is not null) Tweens.Fade(thing.Get<CanvasGroup>() ?? thing.Add<CanvasGroup>(), 0, GoneSeconds);
        return base.StartCloseAnimation();
    }

    /// <summary>
    /// Lets a lost game go on out of the page that showed its end, and that goes at once: the board grows from the one there into its own
    /// place, and what lies around it comes.
    /// </summary>
    public void GoOnFrom(Rectangle board)
    {
        boardTravel.SetOutFrom(board);
        boardTravel.Arrival = 0;
        Tweens.Value(boardTravel, () => boardTravel.Arrival, arrival => boardTravel.Arrival = arrival, 1, ReturnSeconds)
            .Ease(Ease.InOutCubic);
        foreach (var group in AroundBoard) group.Alpha = 0;
        FadeAroundBoard(1);
        // The page of the end has no such ground.
        var theme = gameControllerVexo.eventGameScreenThemedContainer.Get<CanvasGroup>()!;
        theme.Alpha = 0;
        Tweens.Fade(theme, 1, ReturnSeconds);
    }

    /// <summary>The lobby only shows the board of the classic game: a level has nothing to do with it.</summary>
    Rectangle? FindBoardBelow() => this.FindPage(above: false) is IBoardScreen below
        && (below is not ILobbyScreen || base.Intent?.Info?.LevelInfo is null) ? below.Board : null;

    /// <summary>All of the game lies below the banner.</summary>
    public void MakeRoomForBanner()
    {
        var hasBanners = ads.EnableBanners && !Intent.Tutorial;
        topBannerContainer.SetActive(hasBanners);
        if (!hasBanners) return;
        foreach (var part in (SceneObject[])[gameControllerVexo.Object, buttons]) part.Fill(0, 0, BannerHeight, 0);
    }

    /// <summary>Shows the event for which the player collects, and lets it know that it is played for.</summary>
    public void OnControllerReady()
    {
        var collects = collectEvent.Value;
        collectionProgressView.Initialize(collects?.Assets);
        var goals = gameControllerVexo.gameGoalsViewController;
        collectionProgressView.KeepNumbersOff(goals.TargetScoreSlider.Alive() ? goals.TilesCollectCounter?.view : null);
        collectionProgressView.SetObjective(collects?.Objective);
        collects?.Objective.SetLevelOpened();
    }

    /// <summary>Levels open with their goal, classic games with the score to beat, if there is one.</summary>
    public bool IsNeedShowGameStartPopup() => Intent is { Tutorial: false, NewGame: true, ForceRestrictShowPopupGameStart: false }
        && (Intent.Info is { ScoreMode: not GameLogic.ScoreMode.Basic }
            || SavesManager.StatsInfo.Value.GetScoreValueByType(ScoreInfo.ScoreType.AllTime) > 0);

    /// <summary>A tester may have ended the game already: then it begins when it is continued.</summary>
    bool CanBegin => this.IsActive() && gameControllerVexo.GetState() is { AvailableToPlay: true };

    /// <summary>The board comes to life when the popups that precede the game are gone and the screen is in front.</summary>
    async Task ShowScreenPopups()
    {
        while (this.Alive() && !gameControllerVexo.Initialized) await Time.NextFrame();
        await new JobsSequenceOnScreen(this, opening.GetJobs(this)).Execute();
        if (IsNeedShowGameStartPopup()) await ShowGoal();
        while (this.Alive() && !CanBegin) await Time.NextFrame();
        if (!this.Alive()) return;
        gameControllerVexo.PlayGameStart();
        Pointer.PressAgain();
        StartShowingBanner();
        screenPopupSequenceCompleted = true;
    }

    /// <summary>The board shows no goal before its popup has gone, so this one comes even when another screen was faster.</summary>
    async Task ShowGoal()
    {
        while (this.Alive() && (!CanBegin || this.IsOpening())) await Time.NextFrame();
        await new JobsSequenceOnScreen(this, [GameOpening.GetGoalJob(this)]).Execute(delayOneFrame: false);
    }

    void OnFocus()
    {
        if (!Intent.Tutorial && !videoAdShowing) bannerShowHelper.ShowBanner();
        else bannerShowHelper.HideBanner();
        gameControllerVexo.EnabledState.Value = true;
    }

    void OnVideoAdOpened()
    {
        videoAdShowing = true;
        StopShowingBanner();
    }

    void OnVideoAdClosed()
    {
        videoAdShowing = false;
        if (screenPopupSequenceCompleted) StartShowingBanner();
    }

    public void StartShowingBanner()
    {
        bannerShowHelper.CanShowBanner = true;
        if (this.IsActive()) OnFocus();
    }

    public void StopShowingBanner() => bannerShowHelper.CanShowBanner = false;

    public void OnClickSettingsButton()
    {
        if (this.IsActive()) Navigation.Push<SettingsScreen>(animated: true);
    }

    public void OnClickRetryButton()
    {
        if (this.IsActive()) OpenRetryPopup(ScreenName());
    }

    /// <summary>Asks before the lessons are left out.</summary>
    public void OnClickSkipTutorial()
    {
        if (!this.IsActive() || !Intent.Tutorial) return;
        Navigation.Push<PopupSkipTutorialScreen, SimplePopupIntent>(SimplePopupIntent.Ask("Popup/SkipTutorial", yes: () =>
        {
            tutorialController.EndTutorial();
            ZorvaneAnalytics.Instance.LogTutorialEvent("onboarding_skip");
        }), animated: true);
    }

    /// <summary>Asks before the running game is given up for a new one.</summary>
    public void OpenRetryPopup(string sourceScreenName)
    {
        var mode = ZorvaneAnalytics.GetLoggingGameMode(gameControllerVexo.CurrentGameMode, isTutorial: false);
        PopupStartNewGameScreen.Ask(
            Navigation,
            yes: () =>
            {
                analytics.LogScreenInteraction("yes", ScreenNames.RestartPopup, mode);
                isGivenUp = true;
                NavigationZorvane.PushNewGame(
                    GetIntentForRestart(sourceScreenName), ZorvaneAdPlacements.SettingsRestart, null, skipOfflineBlockCheck: false);
            },
            no: () => analytics.LogScreenInteraction("no", ScreenNames.RestartPopup, mode));
    }

    /// <summary>This screen's own intent, for the same game from its beginning.</summary>
    public GameIntent GetIntentForRestart(string? screenName)
    {
        var intent = Intent;
        intent.FirstGameAfterOnboardingTutorialFinished = false;
        (intent.NewGame, intent.Retry, intent.ForceRestrictShowPopupGameStart) = (true, true, true);
        intent.ScreenName = screenName ?? ScreenName();
        intent.LastGameResult = null;
        if (gameControllerVexo.CurrentGameMode == GameLogic.GameMode.Classic)
            intent.HighScoreWasBeatenInPreviousGame = gameControllerVexo.LastBeatenScoreType != ScoreInfo.ScoreType.None;
        return intent;
    }

    /// <summary>Takes back a power-up that waits for its cell.</summary>
    void GiveUpPowerUp()
    {
        if (powerUps.GetInChildren<PowerUpPreviewPanel>() is { IsOpen: true } preview) preview.ClosePreview();
    }

    public override void OnBackButton()
    {
        if (!this.IsActive()) return;
        gameControllerVexo.DropDragging();
        GiveUpPowerUp();
        LeaveGame();
    }

    /// <summary>The game is saved and can be gone on with later.</summary>
    protected virtual void LeaveGame()
    {
        gameControllerVexo.StateSave();
        gameplayAnalytics.LoggingGameEnd(new(gameControllerVexo, GameEndReason.Discontinue));
        exitBehaviour.Value!.ReturnFromGame(ScreenName());
    }
}
