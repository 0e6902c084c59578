namespace Zorvane.Scripts.Screens;

/// <summary>Leads the player to what was chosen on a result screen, until it is disposed.</summary>
public sealed class EndGameActionsHandler : IDisposable
{
    public sealed class Factory : Factory<IEndGameScreenActions, string, GameFinalResult, EndGameActionsHandler>;

    readonly IEndGameScreenActions screen;
    readonly string screenName;
    readonly GameFinalResult result;
    readonly IZorvaneNavigation navigation;
    readonly ClassicGameUtil classicGames;
    readonly ILiveOpsPowerupAttributes liveOpsPowerups;
    readonly IJourneyManager journey;

    public EndGameActionsHandler(
        IEndGameScreenActions screen, string screenName, GameFinalResult result, IZorvaneNavigation navigation,
        ClassicGameUtil classicGames, ILiveOpsPowerupAttributes liveOpsPowerups, IJourneyManager journey)
    {
        (this.screen, this.screenName, this.result) = (screen, screenName, result);
        (this.navigation, this.classicGames, this.liveOpsPowerups, this.journey) = (navigation, classicGames, liveOpsPowerups, journey);
        screen.OnNewGame += HandleNewGame;
        screen.OnRetry += HandleRetry;
        screen.OnBack += HandleBack;
        screen.OnPlayOnUse += HandlePlayOnUsed;
        screen.OnNextProgressionEvent += HandlePlayNextProgressionEvent;
    }

    public void Dispose()
    {
        screen.OnNewGame -= HandleNewGame;
        screen.OnRetry -= HandleRetry;
        screen.OnBack -= HandleBack;
        screen.OnPlayOnUse -= HandlePlayOnUsed;
        screen.OnNextProgressionEvent -= HandlePlayNextProgressionEvent;
    }

    void HandleNewGame() => classicGames.OpenGame(
        newGame: true, screenName, forceRestrictShowPopupGameStart: true, highScoreWasBeatenInPreviousGame: result.HighScoreWasBeaten);

    void HandleRetry()
    {
        var intent = result.Game.GameIntent;
        (intent.NewGame, intent.Retry, intent.ForceRestrictShowPopupGameStart) = (true, true, true);
        intent.ScreenName = screenName;
        navigation.PushNewGame(intent, intent.GetGameEndAdPlacement(), result.Game.TryAddPendingRewardOnInterstitialAd, skipOfflineBlockCheck: false);
    }

    /// <summary>The game lies below and goes on.</summary>
    void HandlePlayOnUsed()
    {
        liveOpsPowerups.PlayOnUsed();
        TaskExtensions.RunTask(() => navigation.Pop(animated: false));
    }

    void HandlePlayNextProgressionEvent(bool shouldShowMap)
    {
        if (shouldShowMap) TransitToMapScreenAfterGame();
        else journey.OpenNextGame(screenName, cancelIfBlockingOfflineMatch: false, result.Game.GameIntent.GetGameEndAdPlacement());
    }

    async void TransitToMapScreenAfterGame()
    {
        await GiveWayToAdvert();
        navigation.SwitchToProgressionScreen(new(), animated: false);
        navigation.PushFadeScreen();
    }

    async void HandleBack()
    {
        await GiveWayToAdvert();
        navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
    }

    /// <summary>The way goes on, whatever happens to the advert.</summary>
    async Task GiveWayToAdvert()
    {
        try { await result.Game.ShowEndGameFlowInterstitialAsync(result.Game.GameIntent.GetGameEndAdPlacement()); }
        catch (Exception e) { Log.Exception(e); }
    }
}
