/*
 * Turns the events of an end screen into new games and navigation, using the result of the game
 * that has just finished. The factory supplies the screen, its name and the result, and the
 * container resolves the other dependencies. Choices that open a game pass the ad placement along
 * with it or go straight to a manager, whereas those that lead to the lobby or the map first await
 * ShowInterstitialIfDue. Handlers that need to wait start their work through
 * TaskExtensions.RunTask, because the events do not await them.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>Subscribes to the player's choices on an end screen and carries them out, until disposed.</summary>
public sealed class EndGameActionsHandler : IDisposable
{
    public sealed class Factory(Container container)
    {
        /// <summary>
        /// The handler is already subscribed when this returns, so the caller has to keep it and
        /// dispose of it when the screen is done.
        /// </summary>
        public EndGameActionsHandler Create(IEndGameScreenActions screen, string screenName, GameFinalResult result) =>
            container.Create<EndGameActionsHandler>(screen, screenName, result);
    }

    readonly IEndGameScreenActions screen;
    readonly string screenName;
    readonly GameFinalResult result;
    readonly IZorvaneNavigation navigation;
    readonly IGameExitBehaviour exitBehaviour;
    readonly ClassicGameUtil classicGames;

    // Resolved lazily, so that a feature that cannot be created only affects its own choices.
    readonly LazyInject<IJourneyManager> journey;
    readonly LazyInject<IBonusLevelsManager> bonusLevels;
    readonly LazyInject<IDailyChallengeManager> dailyChallenge;
    readonly LazyInject<ILiveOpsPowerupAttributes> liveOpsPowerups;

    public EndGameActionsHandler(
        IEndGameScreenActions screen,
        string screenName,
        GameFinalResult result,
        IZorvaneNavigation navigation,
        IGameExitBehaviour exitBehaviour,
        ClassicGameUtil classicGames,
        LazyInject<IJourneyManager> journey,
        LazyInject<IBonusLevelsManager> bonusLevels,
        LazyInject<IDailyChallengeManager> dailyChallenge,
        LazyInject<ILiveOpsPowerupAttributes> liveOpsPowerups)
    {
        this.screen = screen;
        this.screenName = screenName;
        this.result = result;
        this.navigation = navigation;
        this.exitBehaviour = exitBehaviour;
        this.classicGames = classicGames;
        this.journey = journey;
        this.bonusLevels = bonusLevels;
        this.dailyChallenge = dailyChallenge;
        this.liveOpsPowerups = liveOpsPowerups;

        // Subscribing comes after the assignments, so that no event can reach a handler whose
        // fields are still null. Each subscription needs its counterpart in Dispose.
        screen.OnNewGame += HandleNewGame;
        screen.OnContinue += HandleContinue;
        screen.OnBack += HandleBack;
        screen.OnRetry += HandleRetry;
        screen.OnCollectDc += HandleCollectDc;
        screen.OnDailyChallenge += HandleLoadDailyChallenge;
        screen.OnPlayOnUse += HandlePlayOnUsed;
        screen.OnNextProgressionEvent += HandlePlayNextProgressionEvent;
        screen.OnNextBonusLevel += HandlePlayNextBonusLevel;
    }

    string Placement => result.Game.GameIntent.GetGameEndAdPlacement();

    public void Dispose()
    {
        screen.OnNewGame -= HandleNewGame;
        screen.OnContinue -= HandleContinue;
        screen.OnBack -= HandleBack;
        screen.OnRetry -= HandleRetry;
        screen.OnCollectDc -= HandleCollectDc;
        screen.OnDailyChallenge -= HandleLoadDailyChallenge;
        screen.OnPlayOnUse -= HandlePlayOnUsed;
        screen.OnNextProgressionEvent -= HandlePlayNextProgressionEvent;
        screen.OnNextBonusLevel -= HandlePlayNextBonusLevel;
    }

    void HandleNewGame() => classicGames.OpenGame(
        newGame: true,
        screenName,
        forceRestrictShowPopupGameStart: true,
        highScoreWasBeatenInPreviousGame: result.HighScoreWasBeaten);

    void HandleContinue() => exitBehaviour.ContinueGame(screenName);

    void HandleRetry()
    {
        // Reuses the finished game's intent, so whatever else it holds carries over to the retry.
        // The flags are set before Placement reads the intent again.
        var intent = result.Game.GameIntent;
        intent.NewGame = true;
        intent.Retry = true;
        intent.ForceRestrictShowPopupGameStart = true;
        intent.ScreenName = screenName;
        navigation.PushNewGame(
            intent, Placement, result.Game.TryAddPendingRewardOnInterstitialAd, skipOfflineBlockCheck: false);
    }

    /// <summary>
    /// Opens the daily challenge's tab. If the game was started there and a gem is waiting to be collected, skips the
    /// closing animations, so that the gem's popup appears sooner.
    /// </summary>
    void HandleCollectDc()
    {
        // Read before the navigation starts. A pending gem gives animated: false, and no gem gives
        // animated: true.
        var hasGem = dailyChallenge.Value!.HasPendingGem();
        navigation.PushLobby(fade: false, LobbyScreen.Daily, animated: !hasGem, source: "", skipPopups: false);
    }

    /// <summary>
    /// Reports the fixed name GameEndScreen instead of screenName. The date is read when the player
    /// chooses, not when the handler is created.
    /// </summary>
    void HandleLoadDailyChallenge() => dailyChallenge.Value!.OpenGame(
        ZorvaneDailyChallengeManager.TodayDate,
        ScreenNames.GameEndScreen,
        result.HighScoreWasBeaten,
        skipBlockOfflineCheck: false,
        skipPopups: false);

    /// <summary>
    /// Closes the end screen, so that the game below it continues. Works even if other screens have opened on top since
    /// the purchase.
    /// </summary>
    void HandlePlayOnUsed()
    {
        // Value is read inside the guarded lambda, so that creating the feature is covered as well
        // as the call.
        Log.Guard(() => liveOpsPowerups.Value!.PlayOnUsed());
        // Removes this particular screen instead of whichever is on top. The cast requires that
        // the screen given to the factory is also a UIScreenWithoutIntent.
        TaskExtensions.RunTask(() => navigation.Remove((UIScreenWithoutIntent)screen, animated: false));
    }

    /// <summary>
    /// With the map, the interstitial is awaited here and no game starts. Without it, the next game
    /// opens at once and receives the placement.
    /// </summary>
    void HandlePlayNextProgressionEvent(bool shouldShowMap)
    {
        if (shouldShowMap) TaskExtensions.RunTask(TransitToMapScreenAfterGame);
        else journey.Value!.OpenNextGame(screenName, cancelIfBlockingOfflineMatch: false, Placement);
    }

    void HandlePlayNextBonusLevel() => TaskExtensions.RunTask(PlayNextBonusLevel);

    async Task PlayNextBonusLevel()
    {
        if (!bonusLevels.Value!.AreBonusLevelsCompleted())
        {
            bonusLevels.Value.OpenNextGame(ScreenNames.BonusLevelsPopup, Placement);
            return;
        }

        // No level is left to play. The popup is pushed only after the switch to the map, so that
        // it opens there and not over the end screen.
        await TransitToMapScreenAfterGame();
        navigation.Push<BonusLevelsPopup, EmptyIntent>(new(), animated: true);
    }

    async Task TransitToMapScreenAfterGame()
    {
        await ShowInterstitialIfDue();
        navigation.SwitchToProgressionScreen(new(), animated: false);
        navigation.PushFadeScreen();
    }

    void HandleBack() => TaskExtensions.RunTask(ReturnToLobby);

    async Task ReturnToLobby()
    {
        await ShowInterstitialIfDue();
        navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
    }

    /// <summary>
    /// Shows an interstitial if one is due. Exceptions are logged, so that the navigation always continues.
    /// </summary>
    async Task ShowInterstitialIfDue()
    {
        // The await has to stay inside the try block: if the task were returned instead, its later
        // failure would bypass the catch and stop the callers before they navigate.
        try
        {
            await result.Game.ShowEndGameFlowInterstitialAsync(Placement);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
