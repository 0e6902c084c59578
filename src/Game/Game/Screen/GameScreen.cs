using System.Globalization;
using System.Numerics;

/// <summary>The screen on which a game is played.</summary>
public partial class GameScreen : BackwardScreen<GameIntent>, IBoardScreen
{
    /// <summary>The maximum number of frames for which the opening animation waits for the game's setup.</summary>
    const int MaxSetupFrames = 10;
    /// <summary>How long parts of the screen take to fade out when it closes, in seconds.</summary>
    const float FadeSeconds = 0.16f;
    /// <summary>How long the board takes to return to its place when a lost game is continued, in seconds.</summary>
    const float ReturnSeconds = 0.3f;

    /// <summary>
    /// Completes with the screen's intent while the screen is loading. Views that need the intent wait for this.
    /// </summary>
    public readonly TaskCompletionSource<GameIntent> GameIntentSetTcs = new();
    public GameControllerVexo gameControllerVexo = null!;
    /// <summary>An area whose upper edge limits how far up a figure can be dragged.</summary>
    public Rectangle middleContainer = null!;
    public BoardTravel boardTravel = null!;
    /// <summary>The parent for the views of other features behind the board.</summary>
    public SceneObject powerUps = null!;
    /// <summary>The parent for the views of other features in front of the board.</summary>
    public SceneObject aboveBoard = null!;
    /// <summary>
    /// The parent of the elements in the corners, and of the view that shows the progress of a collection event.
    /// </summary>
    public SceneObject buttons = null!;
    /// <summary>The area for an ad banner at the top of the screen. Hidden if there are no banners.</summary>
    public SceneObject topBannerContainer = null!;
    public CanvasGroup bankGroup = null!;
    /// <summary>Elements around the board that are dimmed or hidden to draw attention to the board.</summary>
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
    LazyInject<CollectEventsGameIntent> collectionEvent = null!;
    CollectionEventsProgressView collectionProgressView = null!;
    IGameOpening opening = null!;
    IAdManager ads = null!;

    bool videoAdShowing;
    /// <summary>Whether a banner may be shown at this stage of the game, which is only the case during play.</summary>
    bool isBannerAllowed;
    /// <summary>
    /// Whether the player is abandoning this game for a new one. Only logged when this screen closes, because opening
    /// the new game may still fail.
    /// </summary>
    bool isAbandoned;

    [Inject]
    void Construct(
        GameControllerWrapper wrapper,
        LazyInject<IGameExitBehaviour> exitBehaviour,
        IRemoteConfig remoteConfig,
        IBannerShowHelper bannerShowHelper,
        IAnalytics analytics,
        IGameplayAnalyticsController gameplayAnalytics,
        LazyInject<CollectEventsGameIntent> collectionEvent,
        CollectionEventsProgressView collectionProgressView,
        IGameOpening opening,
        IAdManager ads)
    {
        wrapper.Register(gameControllerVexo);
        this.exitBehaviour = exitBehaviour;
        this.remoteConfig = remoteConfig;
        this.bannerShowHelper = bannerShowHelper;
        this.analytics = analytics;
        this.gameplayAnalytics = gameplayAnalytics;
        this.collectionEvent = collectionEvent;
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

    /// <summary>Returns where the game was opened from, for analytics.</summary>
    protected Dictionary<string, string?> GetSource()
    {
        var source = new Dictionary<string, string?> { ["source"] = Intent.ScreenName };
        if (Intent.ScreenName == ScreenNames.DeepLink) source["details"] = App.LastLink;
        return source;
    }

    string? GameType
    {
        get
        {
            var mode = Intent.Info?.GameLogicComponentsProvider.GameMode() ?? GameLogic.GameMode.Classic;
            return ZorvaneAnalytics.GetLoggingGameMode(mode, Intent.Tutorial);
        }
    }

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
            remoteConfig.GetBool("game_screen_restart_button_enabled")
            && !Intent.FirstGameAfterOnboardingTutorialFinished);
    }

    public override void OnScreenLoaded() => EnablePlay();

    public override void OnResume()
    {
        base.OnResume();
        EnablePlay();
        if (gameControllerVexo.GetState() is { AvailableToPlay: true }) FadeAroundBoard(1);
    }

    /// <summary>
    /// Hides the elements around the board at the end of a game. They reappear if the game is continued.
    /// </summary>
    public void HideAllButBoard() => FadeAroundBoard(0);

    CanvasGroup[] AllButBoard => [.. aroundBoard, bankGroup, powerUps.Get<CanvasGroup>()!];

    void FadeAroundBoard(float alpha)
    {
        const float seconds = 0.15f;
        foreach (var group in AllButBoard)
        {
            Tweens.Kill(group);
            Tweens.Fade(group, alpha, seconds);
        }
    }

    public override void OnSuspend()
    {
        base.OnSuspend();
        CancelPowerUp();   // before hiding the banner, because cancelling a power-up shows it again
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

        // The next game may use the same save. While this screen fades out, it must neither overwrite that save nor
        // show the new score.
        gameControllerVexo.Enabled = false;
        foreach (var score in GetAllInChildren<ScoreCurrencyNotificationDisplayer>()) score.DestroyNow();
    }

    /// <summary>
    /// Delays the opening animation by a few frames while the game is being set up. For the first game after launch,
    /// the setup takes longer than a frame, and the start of the animation would otherwise be skipped.
    /// </summary>
    public override async Task StartOpenAnimation()
    {
        var animator = Get<Animator>()!;
        animator.Speed = 0;
        var animation = base.StartOpenAnimation();

        for (var frame = 0; frame < MaxSetupFrames && !gameControllerVexo.Initialized; frame++) await Time.NextFrame();
        await Time.NextFrame();
        if (!this.Alive()) return;

        boardTravel.SetOtherBoard(FindBoardBelow());
        animator.Speed = 1;
        await animation;
    }

    /// <summary>
    /// Moves the board to where the screen below shows a board. If that screen has none, the whole game fades out
    /// quickly. A tutorial does not, because the first regular game usually covers it.
    /// </summary>
    public override Task StartCloseAnimation()
    {
        var boardBelow = FindBoardBelow();
        boardTravel.SetOtherBoard(boardBelow);
        if (boardBelow is null && !Intent.Tutorial)
        {
            var wholeGame = gameControllerVexo.Object.Parent!.Get<CanvasGroup>()!;
            Tweens.Fade(wholeGame, 0, FadeSeconds);
        }

        // The closing clip does not include items that are still flying to their goals, so they are faded out here.
        foreach (var child in Object.Children)
        {
            if (child.Get<BaseFlyItem>() is null) continue;

            var group = child.Get<CanvasGroup>() ?? child.Add<CanvasGroup>();
            Tweens.Fade(group, 0, FadeSeconds);
        }
        return base.StartCloseAnimation();
    }

    /// <summary>
    /// Plays the animation for continuing a lost game. The end screen closes immediately. The board moves from its
    /// place on that screen to its own place, and everything around it fades in.
    /// </summary>
    /// <param name="board">The board as shown on the end screen.</param>
    public void PlayReturnAnimation(Rectangle board)
    {
        boardTravel.SetOtherBoard(board);
        boardTravel.Arrival = 0;
        Tweens.Value(boardTravel, () => boardTravel.Arrival, arrival => boardTravel.Arrival = arrival, 1, ReturnSeconds)
            .Ease(Ease.InOutCubic);

        foreach (var group in AllButBoard) group.Alpha = 0;
        FadeAroundBoard(1);

        // The themed background must fade in, because the end screen does not have one.
        var theme = gameControllerVexo.eventGameScreenThemedContainer.Get<CanvasGroup>()!;
        theme.Alpha = 0;
        Tweens.Fade(theme, 1, ReturnSeconds);
    }

    /// <summary>
    /// Returns the board of the screen below, if any. Levels ignore the lobby's board, which shows the classic game.
    /// </summary>
    Rectangle? FindBoardBelow()
    {
        if (this.FindPage(above: false) is not IBoardScreen below) return null;
        if (below is ILobbyScreen && Intent.Info?.LevelInfo is not null) return null;
        return below.Board;
    }

    /// <summary>Moves the whole game below the ad banner area, if there are any banners.</summary>
    public void ReserveBannerArea()
    {
        var hasBanners = ads.EnableBanners && !Intent.Tutorial;
        topBannerContainer.SetActive(hasBanners);
        if (!hasBanners) return;

        gameControllerVexo.Object.Fill(left: 0, right: 0, top: BannerHeight, bottom: 0);
        buttons.Fill(left: 0, right: 0, top: BannerHeight, bottom: 0);
    }

    /// <summary>
    /// Shows the progress of the current collection event, if any, and notifies it that a game has been opened.
    /// </summary>
    public void OnControllerReady()
    {
        if (collectionEvent.Value is not { } currentEvent) return;

        // Games with two goals show the tiles to collect beside the target score.
        var goals = gameControllerVexo.gameGoalsViewController;
        var goalBesideScore = goals.TargetScoreSlider.Alive() ? goals.TilesCollectCounter?.view : null;
        collectionProgressView.Initialize(currentEvent.Assets, currentEvent.Objective, goalBesideScore);
        currentEvent.Objective.SetLevelOpened();
    }

    /// <summary>
    /// Returns whether to show the goal of a new game in a popup. In classic games, the goal is the next record, if
    /// any.
    /// </summary>
    public bool IsNeedShowGameStartPopup()
    {
        var canShow = Intent is { Tutorial: false, NewGame: true, ForceRestrictShowPopupGameStart: false };
        if (!canShow) return false;

        if (Intent.Info is { ScoreMode: not GameLogic.ScoreMode.Basic }) return true;
        return SavesManager.StatsInfo.Value.GetScoreValueByType(ScoreInfo.ScoreType.AllTime) > 0;
    }

    /// <summary>
    /// Whether play can start. A debug command can end a game before it begins. Such a game waits for a play-on.
    /// </summary>
    bool CanBegin => this.IsActive() && gameControllerVexo.GetState() is { AvailableToPlay: true };

    /// <summary>
    /// Shows all pre-game popups, then starts the game once they are closed and this screen is on top.
    /// </summary>
    async Task ShowScreenPopups()
    {
        while (this.Alive() && !gameControllerVexo.Initialized) await Time.NextFrame();
        await new JobsSequenceOnScreen(this, opening.GetJobs(this)).Execute();
        if (IsNeedShowGameStartPopup()) await ShowGoal();

        while (this.Alive() && !CanBegin) await Time.NextFrame();
        if (!this.Alive()) return;

        gameControllerVexo.PlayGameStart();
        Pointer.RestartPress();   // picks up a figure that appeared under a finger already on the screen
        StartShowingBanner();
    }

    /// <summary>
    /// Shows the goal in a popup once this screen is on top. The goal appears on the game screen when the popup closes.
    /// </summary>
    async Task ShowGoal()
    {
        while (this.Alive() && (!CanBegin || this.IsOpening())) await Time.NextFrame();
        await new JobsSequenceOnScreen(this, [GameOpening.GetGoalJob(this)]).Execute(delayOneFrame: false);
    }

    void EnablePlay()
    {
        UpdateBanner();
        gameControllerVexo.EnabledState.Value = true;
    }

    void OnVideoAdOpened()
    {
        videoAdShowing = true;
        UpdateBanner();
    }

    void OnVideoAdClosed()
    {
        videoAdShowing = false;
        UpdateBanner();
    }

    public void StartShowingBanner()
    {
        isBannerAllowed = true;
        UpdateBanner();
    }

    public void StopShowingBanner()
    {
        isBannerAllowed = false;
        UpdateBanner();
    }

    void UpdateBanner()
    {
        bannerShowHelper.CanShowBanner = isBannerAllowed && !videoAdShowing && !Intent.Tutorial;
        if (this.IsActive()) bannerShowHelper.ShowBanner();   // has no effect unless it can be shown
    }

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

        var question = SimplePopupIntent.CreateQuestion("Popup/SkipTutorial", yes: () =>
        {
            tutorialController.EndTutorial();
            ZorvaneAnalytics.Instance.LogTutorialEvent("onboarding_skip");
        });
        Navigation.Push<PopupSkipTutorialScreen, SimplePopupIntent>(question, animated: true);
    }

    /// <summary>Asks the player to confirm, then abandons the running game for a new one.</summary>
    public void OpenRetryPopup(string sourceScreenName)
    {
        var mode = ZorvaneAnalytics.GetLoggingGameMode(gameControllerVexo.CurrentGameMode, isTutorial: false);
        PopupStartNewGameScreen.Ask(
            Navigation,
            yes: Restart,
            no: () => analytics.LogScreenInteraction("no", ScreenNames.RestartPopup, mode));

        void Restart()
        {
            analytics.LogScreenInteraction("yes", ScreenNames.RestartPopup, mode);
            isAbandoned = true;
            var intent = GetIntentForRestart(sourceScreenName);
            NavigationZorvane.PushNewGame(
                intent, ZorvaneAdPlacements.SettingsRestart, onAdWatched: null, skipOfflineBlockCheck: false);
        }
    }

    /// <summary>Turns this screen's intent into one that restarts the same game, and returns it.</summary>
    public GameIntent GetIntentForRestart(string? screenName)
    {
        var intent = Intent;
        intent.FirstGameAfterOnboardingTutorialFinished = false;
        intent.NewGame = true;
        intent.Retry = true;
        intent.ForceRestrictShowPopupGameStart = true;
        intent.ScreenName = screenName ?? ScreenName();
        intent.LastGameResult = null;
        if (gameControllerVexo.CurrentGameMode == GameLogic.GameMode.Classic)
        {
            var lastRecord = gameControllerVexo.LastBeatenScoreType;
            intent.HighScoreWasBeatenInPreviousGame = lastRecord != ScoreInfo.ScoreType.None;
        }
        return intent;
    }

    /// <summary>Cancels a power-up if the player is still choosing a cell for it.</summary>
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

    /// <summary>Saves the game so that it can be resumed later, and leaves the screen.</summary>
    protected virtual void LeaveGame()
    {
        gameControllerVexo.StateSave();
        gameplayAnalytics.LoggingGameEnd(new(gameControllerVexo, GameEndReason.Discontinue));
        exitBehaviour.Value!.ReturnFromGame(ScreenName());
    }
}
