using System.Globalization;
using System.Numerics;

/// <summary>The screen on which one game is played.</summary>
public partial class GameScreen : BackwardScreen<GameIntent>, IBoardScreen
{
    const int SetupFrames = 10;
    /// <summary>How long the board takes to fade out if there is no other board to move to, in seconds.</summary>
    const float FadeSeconds = 0.16f;
    /// <summary>How long the board takes to return to its place when a lost game is continued, in seconds.</summary>
    const float ReturnSeconds = 0.3f;

    /// <summary>Completes with the intent when the screen loads, for views that depend on it.</summary>
    public readonly TaskCompletionSource<GameIntent> GameIntentSetTcs = new();
    public GameControllerVexo gameControllerVexo = null!;
    /// <summary>The upper edge of this area limits how far up a figure can be dragged.</summary>
    public Rectangle middleContainer = null!;
    public BoardTravel boardTravel = null!;
    /// <summary>The parents of views that features add, behind the board and in front of it.</summary>
    public SceneObject powerUps = null!, aboveBoard = null!;
    /// <summary>The parent of the buttons in the corners, and of everything between them at the upper edge.</summary>
    public SceneObject buttons = null!;
    /// <summary>Reserves the upper edge for an ad banner. Hidden if there are no banners.</summary>
    public SceneObject topBannerContainer = null!;
    public CanvasGroup bankGroup = null!;
    /// <summary>The parts around the board, which are dimmed or hidden while only the board matters.</summary>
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
    /// <summary>
    /// Whether the player abandons this game for a new one. Logged only when this screen closes, because until then the player may still
    /// stay here.
    /// </summary>
    bool isAbandoned;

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

    public override bool MustStayVisible => gameControllerVexo.IsClearing;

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

    /// <summary>Returns where the player opened the game from, for analytics.</summary>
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

    /// <summary>Hides everything but the board while the screens after a game are shown. Undone if the game is continued.</summary>
    public void HideAllButBoard() => FadeAroundBoard(0);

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
        CancelPowerUp();   // before hiding the banner, which this brings back
        bannerShowHelper.HideBanner();
        gameControllerVexo.EnabledState.Value = false;
    }

    public override void OnClose()
    {
        base.OnClose();
        if (isAbandoned) gameplayAnalytics.LoggingGameEnd(new(gameControllerVexo, GameEndReason.Abandon));
        ads.VideoAdOpened -= OnVideoAdOpened;
        ads.VideoAdClosed -= OnVideoAdClosed;
        SDK.Analytics.GameType = "";
        ads.SetGameAdAbandonedFlag(false);
        StopShowingBanner();
        gameControllerVexo.scoringController.EndPopup();
        gameControllerVexo.EnabledState.Value = false;   // cancels the current drag
        gameControllerVexo.Enabled = false;   // because the next game may use the same save
        foreach (var score in GetAllInChildren<ScoreCurrencyNotificationDisplayer>()) score.DestroyNow();
    }

    /// <summary>
    /// Pauses the opening animation until the game is set up. For the first game after launch this takes longer than a frame, in which the
    /// start of the animation would be lost.
    /// </summary>
    public override async Task StartOpenAnimation()
    {
        var animator = Get<Animator>()!;
        animator.Speed = 0;
        var opening = base.StartOpenAnimation();
        for (var frame = 0; frame < SetupFrames && !gameControllerVexo.Initialized; frame++) await Time.NextFrame();
        await Time.NextFrame();
        if (!this.Alive()) return;
        boardTravel.SetStart(FindBoardBelow());
        animator.Speed = 1;
        await opening;
    }

    /// <summary>
    /// Moves the board back to the one that it came from, or fades it out together with everything around it. The tutorial's board stays
    /// until the board of the first game covers it.
    /// </summary>
    public override Task StartCloseAnimation()
    {
        boardTravel.SetStart(FindBoardBelow());
        if (!boardTravel.HasStart && !Intent.Tutorial) Tweens.Fade(gameControllerVexo.Object.Parent!.Get<CanvasGroup>()!, 0, FadeSeconds);
        // Items that are still flying to the goals are drawn above all screens, so they have to fade too.
        foreach (var thing in Object.Children)
            if (thing.Get<BaseFlyItem>() is not null) Tweens.Fade(thing.Get<CanvasGroup>() ?? thing.Add<CanvasGroup>(), 0, FadeSeconds);
        return base.StartCloseAnimation();
    }

    /// <summary>
    /// Continues a lost game from the screen that showed its end, which closes at once: the board grows from the one shown there to its own
    /// place, and everything around it fades in.
    /// </summary>
    public void PlayReturnAnimation(Rectangle board)
    {
        boardTravel.SetStart(board);
        boardTravel.Arrival = 0;
        Tweens.Value(boardTravel, () => boardTravel.Arrival, arrival => boardTravel.Arrival = arrival, 1, ReturnSeconds)
            .Ease(Ease.InOutCubic);
        foreach (var group in AroundBoard) group.Alpha = 0;
        FadeAroundBoard(1);
        // The themed background has to fade in, because the end screen does not have one.
        var theme = gameControllerVexo.eventGameScreenThemedContainer.Get<CanvasGroup>()!;
        theme.Alpha = 0;
        Tweens.Fade(theme, 1, ReturnSeconds);
    }

    /// <summary>Returns the board of the screen below, if any. The lobby only shows the classic board, which levels do not use.</summary>
    Rectangle? FindBoardBelow() => this.FindPage(above: false) is IBoardScreen below
        && (below is not ILobbyScreen || base.Intent?.Info?.LevelInfo is null) ? below.Board : null;

    /// <summary>Moves the whole game below the area for ad banners, if there are any.</summary>
    public void ReserveBannerArea()
    {
        var hasBanners = ads.EnableBanners && !Intent.Tutorial;
        topBannerContainer.SetActive(hasBanners);
        if (!hasBanners) return;
        foreach (var part in (SceneObject[])[gameControllerVexo.Object, buttons]) part.Fill(0, 0, BannerHeight, 0);
    }

    /// <summary>Shows the progress of the running collection event, and notifies it that a game has been opened.</summary>
    public void OnControllerReady()
    {
        var collects = collectEvent.Value;
        collectionProgressView.Initialize(collects?.Assets);
        var goals = gameControllerVexo.gameGoalsViewController;
        collectionProgressView.SetGoalBesideScore(goals.TargetScoreSlider.Alive() ? goals.TilesCollectCounter?.view : null);
        collectionProgressView.SetObjective(collects?.Objective);
        collects?.Objective.SetLevelOpened();
    }

    /// <summary>Whether to show the goal in a popup: always for levels, and for classic games if there is a best score to beat.</summary>
    public bool IsNeedShowGameStartPopup() => Intent is { Tutorial: false, NewGame: true, ForceRestrictShowPopupGameStart: false }
        && (Intent.Info is { ScoreMode: not GameLogic.ScoreMode.Basic }
            || SavesManager.StatsInfo.Value.GetScoreValueByType(ScoreInfo.ScoreType.AllTime) > 0);

    /// <summary>Whether play can start. If a tester has already ended the game, it starts when it is continued.</summary>
    bool CanBegin => this.IsActive() && gameControllerVexo.GetState() is { AvailableToPlay: true };

    /// <summary>Shows the popups that precede the game, and starts play once they are closed and the screen is in front.</summary>
    async Task ShowScreenPopups()
    {
        while (this.Alive() && !gameControllerVexo.Initialized) await Time.NextFrame();
        await new JobsSequenceOnScreen(this, opening.GetJobs(this)).Execute();
        if (IsNeedShowGameStartPopup()) await ShowGoal();
        while (this.Alive() && !CanBegin) await Time.NextFrame();
        if (!this.Alive()) return;
        gameControllerVexo.PlayGameStart();
        Pointer.RestartPress();
        StartShowingBanner();
        screenPopupSequenceCompleted = true;
    }

    /// <summary>Shows the goal in a popup, after any other screens, because the board shows no goal until the popup closes.</summary>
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

    /// <summary>Asks the player to confirm, then skips the tutorial.</summary>
    public void OnClickSkipTutorial()
    {
        if (!this.IsActive() || !Intent.Tutorial) return;
        Navigation.Push<PopupSkipTutorialScreen, SimplePopupIntent>(SimplePopupIntent.Ask("Popup/SkipTutorial", yes: () =>
        {
            tutorialController.EndTutorial();
            ZorvaneAnalytics.Instance.LogTutorialEvent("onboarding_skip");
        }), animated: true);
    }

    /// <summary>Asks the player to confirm, then abandons the running game for a new one.</summary>
    public void OpenRetryPopup(string sourceScreenName)
    {
        var mode = ZorvaneAnalytics.GetLoggingGameMode(gameControllerVexo.CurrentGameMode, isTutorial: false);
        PopupStartNewGameScreen.Ask(
            Navigation,
            yes: () =>
            {
                analytics.LogScreenInteraction("yes", ScreenNames.RestartPopup, mode);
                isAbandoned = true;
                NavigationZorvane.PushNewGame(
                    GetIntentForRestart(sourceScreenName), ZorvaneAdPlacements.SettingsRestart, null, skipOfflineBlockCheck: false);
            },
            no: () => analytics.LogScreenInteraction("no", ScreenNames.RestartPopup, mode));
    }

    /// <summary>Returns this screen's own intent, changed to start the same game from the beginning.</summary>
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

    /// <summary>Cancels a power-up for which the player is still choosing a cell.</summary>
    void CancelPowerUp()
    {
        if (powerUps.GetInChildren<PowerUpPreviewPanel>() is { IsOpen: true } preview) preview.ClosePreview();
    }

    public override void OnBackButton()
    {
        if (!this.IsActive()) return;
        gameControllerVexo.DropDragging();
        CancelPowerUp();
        LeaveGame();
    }

    /// <summary>Saves the game, so that it can be resumed later, and leaves the screen.</summary>
    protected virtual void LeaveGame()
    {
        gameControllerVexo.StateSave();
        gameplayAnalytics.LoggingGameEnd(new(gameControllerVexo, GameEndReason.Discontinue));
        exitBehaviour.Value!.ReturnFromGame(ScreenName());
    }
}
