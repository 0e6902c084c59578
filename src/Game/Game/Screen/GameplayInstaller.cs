/*
 * Wires up one game: InstallBindings fills the container with the screen, controller and grid held
 * in the fields, and with values read from them through getters. The installers that Construct
 * receives extend this, so injection has to happen before InstallBindings runs. The end-of-game
 * flow gets its own sub-container, and custom installers run after the standard bindings.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Binds the services of a single game in the container of its screen.</summary>
public sealed class GameplayInstaller : SceneInstaller
{
    /// <summary>
    /// These three must be assigned before InstallBindings, which hands them to the container as
    /// ready instances.
    /// </summary>
    public GameScreen Screen = null!;
    public GameControllerVexo Controller = null!;
    public TilesGrid Grid = null!;

    IEndGameFlowInstallerProvider endGameFlowProvider = null!;
    IReadOnlyList<ICustomGameplayInstaller> customGameplayInstallers = [];

    [Inject]
    void Construct(
        IEndGameFlowInstallerProvider endGameFlowProvider,
        IReadOnlyList<ICustomGameplayInstaller> customGameplayInstallers)
    {
        this.endGameFlowProvider = endGameFlowProvider;
        this.customGameplayInstallers = customGameplayInstallers;
    }

    public override void InstallBindings()
    {
        Container.Bind<IBoardModel>().To<BoardModel>().AsSingle();
        Container.Bind<GameScreen>().FromInstance(Screen);
        Container.Bind<GameIntent>().FromGetter<GameScreen>(static screen => screen.Intent);
        Container.Bind<PurchaseControllerProvider>().AsSingle();
        Container.Bind<GameControllerVexo>().FromInstance(Controller);
        Container.Bind<TilesGrid>().FromInstance(Grid);
        Container.Bind<GameCycleEvents>().FromInstance(GameControllerVexo.GameCycleEvents);
        Container.Bind<IGameLogicComponentsProvider>()
            .FromGetter<GameControllerVexo>(static game => game.GameLogicProvider);
        Container.Bind<GameStateVexo>().FromGetter<GameControllerVexo>(static game => game.GetState());
        // The mode is reached through a chain of bindings: Controller gives its GameLogicProvider,
        // and that gives the mode. The condition on the minigame exit below depends on this chain.
        Container.Bind<GameLogic.GameMode>().FromGetter<IGameLogicComponentsProvider>(static logic => logic.GameMode());
        Container.Bind<FieldController>().FromGetter<GameControllerVexo>(static game => game.FieldController);
        Container.Install<TilePlacementProcessorsInstaller>();

        Container.Bind<IGameExitBehaviour>().To<DefaultExitBehaviour>().AsSingle();
        // Second binding for the same interface, limited by its condition: it applies when the
        // requesting container resolves the mode to Minigame, while the one above has no
        // condition.
        Container.Bind<IGameExitBehaviour>()
            .To<MinigameExitBehaviour>()
            .AsSingle()
            .When(static request => request.Container.Resolve<GameLogic.GameMode>() == GameLogic.GameMode.Minigame);

        Container.Bind<GameCycleEventsStateInfo>().AsSingle();
        Container.BindInterfaces<GameplayAnalyticsController>().AsSingle();
        // The injected provider picks the installer type for the sub-container, so the end flow
        // can vary without a change here.
        Container.Bind<EndGameController>().FromSubContainer(_ => endGameFlowProvider.GetInstallerType()).AsSingle();
        Container.BindInterfaces<EndGameFlowEntryPoint>().AtStart();

        foreach (var custom in customGameplayInstallers) custom.Install(Container);
    }
}
