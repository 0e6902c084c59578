/*
 * Opens games on a stack of screens, keeping the lobby beneath them. PushNewGame runs the offline
 * check, waits for interstitial ads and then calls PushNewGameWithoutAD, which prepares the intent
 * and places the game screen above the lobby. Other navigation can happen during those waits, so
 * the outcome is acted on only if navigationCount still has the value noted at the start. The
 * injected fields must be set by Construct before a game is opened.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>The game's main screen stack.</summary>
public partial class ZorvaneNavigation : NavigationScreen, IZorvaneNavigation
{
    static ZorvaneNavigation? instance;

    ISavedValue<GameStateVexo> classicGame = null!;
    ISavedValue<LastGameInfo> lastGame = null!;
    INavigationHistory history = null!;
    BlockingOfflinePlayHelper offlinePlay = null!;
    LazyInject<IAdManager> ads = null!;
    /// <summary>
    /// Increases when a game or a lobby screen is opened. A new game that was still waiting for an ad then stays
    /// closed.
    /// </summary>
    int navigationCount;

    static ZorvaneNavigation() => Statics.OnReset(static () => instance = null);

    public static ZorvaneNavigation? Instance
    {
        get
        {
            // Searches the scene only if the cached instance is missing or no longer alive, and
            // keeps the result for later reads.
            if (!instance.Alive()) instance = Scene.Find<ZorvaneNavigation>();
            return instance;
        }
    }

    [Inject]
    void Construct(
        IUIScreenFactory screenFactory, ISavedValue<GameStateVexo> classicGame, ISavedValue<LastGameInfo> lastGame,
        INavigationHistory history, BlockingOfflinePlayHelper offlinePlay, LazyInject<IAdManager> ads)
    {
        ScreenFactory = screenFactory;
        this.classicGame = classicGame;
        this.lastGame = lastGame;
        this.history = history;
        this.offlinePlay = offlinePlay;
        this.ads = ads;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ScreenPushed += ScreenShownHelper.ScreenShown;
    }

    public override Task<TScreen> NavigateTo<TScreen, TIntent>(
        TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TIntent : default
    {
        navigationCount++;
        return base.NavigateTo<TScreen, TIntent>(intent, pushWithOpenAnimation, popWithCloseAnimation);
    }

    public InputLocker LockInput(string key) => new(this, key);

    public void PushNewGame(
        GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck) =>
        TaskExtensions.RunTask(async () =>
        {
            navigationCount++;
            // Taken after this call's own increment. If the count goes from 4 to 5 here and a
            // lobby then opens during the ad, it becomes 6, and 5 != 6 keeps this game closed.
            var thisNavigation = navigationCount;
            // Read before the first await, because the history may change while the offline popup
            // is open.
            var isReturning = history.IsReturningToGame;

            var isAllowed = skipOfflineBlockCheck || await offlinePlay.CheckBlockingOfflinePlay(intent);
            if (!isAllowed)
            {
                if (thisNavigation != navigationCount) return;

                if (isReturning) history.ReturnToPreviousLobby(intent.ScreenName);
                else if (Stack.Count == 0)
                {
                    // The program was launched by a link or notification to this game, so there is no lobby yet.
                    PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
                }
                return;
            }

            // A failing ad is only logged, so that it can't prevent the game from opening.
            try { await ads.Value!.ShowInterstitialsBeforeGameOpen(intent, placement, onAdWatched); }
            catch (Exception e) { Log.Exception(e); }

            // PushNewGameWithoutAD increments the count itself, so the comparison has to come
            // first.
            if (thisNavigation == navigationCount) PushNewGameWithoutAD(intent);
        });

    public void PushNewGameWithoutAD(GameIntent intent)
    {
        navigationCount++;
        if (intent.Info is null)
        {
            PopToRoot(animated: true);
            return;
        }

        // Repeated here because callers can reach this method without the offline check, which
        // also updates the intent's load state.
        intent.CheckGameIntentLoadState(classicGame.Value!.IsActiveState());
        var mode = intent.Info.GameLogicComponentsProvider.GameMode();
        var isMinigame = mode == GameLogic.GameMode.Minigame;
        if (!isMinigame) history.SetModeGame();
        if (intent.Tutorial)
        {
            PushAboveLobby<GameScreenTutorial>(intent);
            return;
        }

        // Tutorials have returned by now, so they neither get the reward command nor change the
        // last game mode.
        intent.Info.AddGameEndResultCommands(new AddRewardGameEndCommand());
        if (!isMinigame) lastGame.ChangeValue(last => last.GameMode = mode);
        PushAboveLobby<GameScreen>(intent);
    }

    public void PushFadeScreen() => GetScreenTemplate<OverlayFadeScreen>()?.Instantiate(Content);

    /// <summary>Opens a game, and closes all other screens except the lobby.</summary>
    void PushAboveLobby<TScreen>(GameIntent intent) where TScreen : GameScreen
    {
        OpenPendingScreen();
        PopWhile(static screen => screen is not ILobbyScreen);
        Push<TScreen, GameIntent>(intent, animated: true);
    }

    void PopWhile(Predicate<UIScreenWithoutIntent> unwanted)
    {
        while (Stack.Count > 0 && unwanted(Stack[^1]))
        {
            // The loop doesn't wait for the pop. It relies on the screen having left Stack when
            // RunTask returns; otherwise the same screen would be popped again.
            TaskExtensions.RunTask(() => PopInternal(animated: true));
        }
    }
}
