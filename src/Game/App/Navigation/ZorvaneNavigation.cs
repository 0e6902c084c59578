namespace Zorvane.Scripts.Screens;

/// <summary>The game's one stack of screens.</summary>
public class ZorvaneNavigation : NavigationScreen, IZorvaneNavigation
{
    static ZorvaneNavigation? instance;

    ISavedValue<GameStateVexo> classicGame = null!;
    ISavedValue<LastGameInfo> lastGame = null!;
    LazyInject<IAdManager> ads = null!;

    static ZorvaneNavigation() => Statics.OnReset(static () => instance = null);

    public static ZorvaneNavigation? Instance => instance.Alive() ? instance : instance = Scene.Find<ZorvaneNavigation>();

    [Inject]
    void Construct(
        IUIScreenFactory screenFactory, ISavedValue<GameStateVexo> classicGame, ISavedValue<LastGameInfo> lastGame,
        LazyInject<IAdManager> ads)
    {
        ScreenFactory = screenFactory;
        (this.classicGame, this.lastGame, this.ads) = (classicGame, lastGame, ads);
    }

    public InputLocker LockInput(string key) => new(this, key);

    /// <summary>A lobby that stands at the bottom of the stack is uncovered; otherwise it takes the place of all screens.</summary>
    public void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups)
    {
        if (Stack is [ILobbyScreen lobby, ..] && (screenType is null || lobby.LobbyType == screenType))
        {
            if (skipPopups) lobby.SetSkipPopupsFlag();
            PopToRoot(animated);
            return;
        }
        PopWhileTop(static _ => true);
        Push<HomeScreen>(animated: true);
    }

    public void PushNewGame(GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck) =>
        TaskExtensions.RunTask(async () =>
        {
            await ads.Value!.ShowInterstitialsBeforeGameOpen(intent, placement, onAdWatched);
            PushNewGameWithoutAD(intent);
        });

    public void PushNewGameWithoutAD(GameIntent intent)
    {
        if (intent.Info is null)
        {
            PopToRoot(animated: true);
            return;
        }
        intent.CheckGameIntentLoadState(classicGame.Value!.IsActiveState());
        if (intent.Tutorial)
        {
            PushAboveLobby<GameScreenTutorial>(intent);
            return;
        }
        intent.Info.AddGameEndResultCommands(new AddRewardGameEndCommand());
        var mode = intent.Info.GameLogicComponentsProvider.GameMode();
        if (mode != GameLogic.GameMode.Minigame) lastGame.ChangeValue(last => last.GameMode = mode);
        PushAboveLobby<GameScreen>(intent);
    }

    /// <summary>What lay on the lobby leaves while the game comes, so that the lobby does not shine through.</summary>
    void PushAboveLobby<TScreen>(GameIntent intent) where TScreen : GameScreen
    {
        PopWhileTop(static screen => screen is not ILobbyScreen);
        Push<TScreen, GameIntent>(intent, animated: true);
    }

    void PopWhileTop(Predicate<UIScreenWithoutIntent> unwanted)
    {
        while (Stack.Count > 0 && unwanted(Stack[^1])) TaskExtensions.RunTask(() => PopInternal(animated: true));
    }
}
