/*
 * Registers the texts, view templates and debug screens of these features in RegisterResources,
 * and their services in InstallBindings. Features that depend on a particular game are bound here
 * only as installers or installer providers, which set up their own bindings later.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the features built around the core game, such as levels, minigames and power-ups.</summary>
public sealed class GameFeaturesInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Levels");
        LoadTexts("PowerUps");

        Templates.Register<PowerUpsContainerView>("PowerUps", PowerUpsContainerView.Build);
        Templates.Register<PowerUpsInFront>("PowerUpsInFront", PowerUpsInFront.Build);
        Templates.Register<PowerupPurchaseView>("PowerupPurchase", PowerupPurchaseView.Build);
        Templates.Register<BuyRotatePowerUpController>("Rotate", BuyRotatePowerUpController.Build);
        // Gives each power-up type a debug screen with sample values, 3 items for 100. The loop
        // variable is new in each iteration, so each lambda keeps its own type.
        foreach (var type in Enum.GetValues<PowerUpType>())
        {
            DebugNavigationOpenScreen.BindScreen<PowerupPurchaseView, PowerupPurchaseIntent>(
                () => new(type, PurchaseAmount: 3, Cost: 100), animated: true);
        }

        // Only the HUD's templates are registered here; its bindings come from the HudInstaller
        // bound below.
        HudInstaller.RegisterTemplates();

        Templates.Register<PopupGameStart>("PopupGameStart", PopupGameStart.Build);
        foreach (var goal in DebugGame.Goals.Where(static goal => goal != GameLogic.ScoreMode.ShapeFill))
        {
            // The factory is asynchronous because it must first open a debug game with this goal,
            // which then supplies the popup's intent.
            DebugNavigationOpenScreen.BindScreen<PopupGameStart, PopupGameStartIntent>(
                async () => (await DebugGame.Open(goal)).PopupGameStartIntent, animated: true);
        }
    }

    public override void InstallBindings()
    {
        Container.BindInterfaces<PowerupManager>().AtStart();
        Container.Bind<ICustomGameplayInstaller>().To<PowerupInstaller>();
        Container.Bind<ICustomGameplayInstaller>().To<HudInstaller>();
        // Binds a provider instead of the installer itself, whose constructor needs the mode of a
        // specific game.
        Container.Bind<IEndGameFlowInstallerProvider>().To<EndGameFlowInstaller.Provider>().AsSingle();

        Container.Bind<ClassicGameUtil>().AsSingle();
        Container.BindInterfaces<OrlwinDataProvider>().AsSingle();
        Container.Bind<SampleLevels>().AsSingle();
        Container.Bind<EndGameLoseAnimationConfig>().AsSingle();
        Container.Bind<LayoutConfigProvider>().AsSingle();

        Container.Bind<IShapeFillDataProvider>().To<ShapeFillStaticData>().AsSingle();
        // Built by hand because the constructor takes a storage key and a default value. Changing
        // the key would cut players off from their saved minigame data.
        Container.Bind<ISavedValue<MinigameData>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<MinigameData>("minigame_data", new()))
            .AsSingle();
        Container.Bind<IMinigameAnalytics>().To<MinigameAnalytics>().AsSingle();
        Container.Bind<INotificationStateProvider>().To<MinigameNotificationStateProvider>().AsSingle();
        Container.Bind<IMinigamesManager>().FromSubContainer<MinigamesInstaller>().AtStart();
    }
}
