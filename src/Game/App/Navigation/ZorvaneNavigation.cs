using Corvantis.UI;
using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Helpers;
using Zorvane.Scripts.Managers.Ads;

namespace Zorvane.Scripts.Screens;

/// <summary>The game's one stack of screens.</summary>
public class ZorvaneNavigation : NavigationScreen, IZorvaneNavigation
{
    static ZorvaneNavigation? instance;

    LazyInject<GameStateVexo> classicGame = null!;
    ZorvaneAdManager ads = null!;

    static ZorvaneNavigation() => Statics.OnReset(static () => instance = null);

    public static ZorvaneNavigation? Instance => instance.Alive() ? instance : instance = Scene.Find<ZorvaneNavigation>();

    [Inject]
    void Construct(IUIScreenFactory screenFactory, LazyInject<GameStateVexo> classicGame, ZorvaneAdManager ads)
    {
        ScreenFactory = screenFactory;
        (this.classicGame, this.ads) = (classicGame, ads);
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
        if (Stack.Count > 1) PopWhileTop(static _ => true);
        TaskExtensions.RunTask(() => NavigateTo<HomeScreen>(pushWithOpenAnimation: true, popWithCloseAnimation: true));
    }

    public void PushNewGame(GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck) =>
        TaskExtensions.RunTask(async () =>
        {
            await ads.ShowInterstitialsBeforeGameOpen(intent, placement, onAdWatched);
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
        PopWhileTop(static screen => screen is not ILobbyScreen);
        if (intent.Tutorial) Push<GameScreenTutorial, GameIntent>(intent, animated: true);
        else Push<GameScreen, GameIntent>(intent, animated: true);
    }

    void PopWhileTop(Predicate<UIScreenWithoutIntent> unwanted)
    {
        while (Stack.Count > 0 && unwanted(Stack[^1])) TaskExtensions.RunTask(() => PopInternal(animated: false));
    }
}
