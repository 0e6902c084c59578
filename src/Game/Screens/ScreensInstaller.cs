/*
 * Registers the templates of general screens by name and binds many of those screens to the debug
 * navigation, together with a factory for the intent each one needs. RegisterResources loads the
 * texts and then works through one method per group of screens, while InstallBindings separately
 * fills the container. Build methods and intent factories are handed over as delegates, so
 * registering a screen does not itself build it or create its intent.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs general screens, such as the Home tab, the settings and the result screens.</summary>
public sealed class ScreensInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Screens");
        LoadTexts("Result");
        LoadTexts("Rewards");

        Templates.Register<TitleScreen>("Screen_TitleScreen", TitleScreen.Build);
        RegisterLobbyTabs();
        EndGameScreen.Register();
        EndGameAnimationScreen.Register();
        RegisterGeneralScreens();
        RegisterRewardScreens();
        RegisterPopup<PopupExitAppScreen>(static () => SimplePopupIntent.CreateQuestion("Popup/Exit"));
        RegisterPopup<PopupStartNewGameScreen>(static () => SimplePopupIntent.CreateQuestion("Popup/NewGame"));
    }

    public override void InstallBindings()
    {
        Container.DeclareSignal<LobbyScreenShownSignal>();
        // AsSingle makes everyone who asks this container for the lobby popups share one instance.
        Container.Bind<LobbyPopups>().AsSingle();
    }

    static void RegisterLobbyTabs()
    {
        Templates.Register<HomeScreen>("HomeScreen", HomeScreen.Build);
        DebugNavigationOpenScreen.BindScreen<HomeScreen, EmptyLobbyScreenIntent>(static () => new(), animated: true);

        Resources.Register(LobbyScreenTemplateProvider.ResourceName, LobbyTabTemplates.CreateProvider);
        LobbyTabTemplates.Register<ClassicScreen>(LobbyScreen.Classic, ClassicScreen.Build);
        DebugNavigationOpenScreen.BindScreen<ClassicScreen, EmptyLobbyScreenIntent>(static () => new(), animated: true);
    }

    static void RegisterGeneralScreens()
    {
        Templates.Register<SettingsScreen>("SettingsScreen", SettingsScreen.Build);
        DebugNavigationOpenScreen.BindScreen<SettingsScreen>(animated: true);

        Templates.Register<OverlayFadeScreen>("OverlayFadeScreen", OverlayFadeScreen.Build);
        // Needs an opener instead of an intent factory, because this screen is pushed by a
        // dedicated navigation method.
        DebugNavigationOpenScreen.BindScreen<OverlayFadeScreen>(OpenOverlayFade);

        Templates.Register<MidGameAdPopup>("MidGameAdPopup", MidGameAdPopup.Build);
        DebugNavigationOpenScreen.BindScreen<MidGameAdPopup>(animated: true);

        Templates.Register<SimpleSelectorScreen>("SimpleSelectorScreen", SimpleSelectorScreen.Build);
        // The languages are read when the lambda runs, not when it is registered.
        DebugNavigationOpenScreen.BindScreen<SimpleSelectorScreen, SimpleListIntent>(
            static () => new(Localization.Languages.Select(static language => language.Name)),
            animated: true);
    }

    /// <summary>
    /// Relies on the screen being in the scene as soon as PushFadeScreen returns, as nothing is
    /// awaited in between. Task.FromResult only wraps the found screen to fit the signature.
    /// </summary>
    static Task<OverlayFadeScreen> OpenOverlayFade()
    {
        ZorvaneNavigation.Instance!.PushFadeScreen();
        return Task.FromResult(Scene.Find<OverlayFadeScreen>()!);
    }

    static void RegisterRewardScreens()
    {
        Templates.Register<SimpleRewardAnimationScreen>(
            "SimpleRewardAnimationScreen", SimpleRewardAnimationScreen.Build);
        // Each sample gets a binding of its own for the same screen, so that different reward
        // types and amounts can be viewed, such as 3 coins next to 50.
        IReward[] rewards = [new CoinsData(3), new CoinsData(50), new RotatePowerUpData(1), new PowerupDataArrow(2)];
        foreach (var reward in rewards)
        {
            // The lambda captures the loop variable, which is new in each pass of a foreach, so
            // every binding keeps its own reward. The collect action is empty and therefore grants
            // nothing.
            DebugNavigationOpenScreen.BindScreen<SimpleRewardAnimationScreen, CollectibleRewardIntent>(
                () => new(reward, collectAction: static () => { }),
                animated: true);
        }

        Templates.Register<ChestRewardPopup>("ChestRewardPopup", ChestRewardPopup.Build);
        // Passed as a method, so a chest is prepared only when the factory is called. Calling it
        // here would already need the economy and prepare a real reward during registration.
        DebugNavigationOpenScreen.BindScreen<ChestRewardPopup, ChestRewardPopup.ChestRewardPopupIntent>(
            PrepareChest,
            animated: true);
    }

    /// <summary>Prepares a chest with sample rewards, which the player really receives.</summary>
    static ChestRewardPopup.ChestRewardPopupIntent PrepareChest()
    {
        var content = new SimpleRewardCreator([new(RewardType.Coins, 111), new(RewardType.Arrow, 1)]);
        var source = new EconomyInventoryAnalytics.TransactionAnalyticsInfo(ScreenNames.DebugScreen, "test");
        var economy = SingleInstance<EconomyManager>.Instance!;
        // The economy keeps the prepared content and returns an id. The intent carries this id
        // rather than the 111 coins and the arrow themselves.
        var rewardId = economy.PrepareReward(content, source, autoCollectTime: default);
        return new(rewardId, FlyTarget: null);
    }
}
