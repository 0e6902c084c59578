public sealed partial class RootInstaller
{
    void BindGame()
    {
        Container.Bind<IGameStateSaveFactory>().To<GameStateSaveFactory>().AtStart();
        // Asks the factory bound just above for the save under the classic game's key, so that
        // binding must exist when this one is resolved.
        Container.Bind<ISavedValue<GameStateVexo>>()
            .FromMethod(static request =>
                request.Container.Resolve<IGameStateSaveFactory>().Create(IGameStateSaveFactory.ClassicGameKey, new()))
            .AtStart();
        // Takes the state out of the save bound above, so a class can ask for the state without
        // knowing about saving.
        Container.Bind<GameStateVexo>().FromGetter<ISavedValue<GameStateVexo>>(static saved => saved.Value);
        // Reads the stats from the static save in SavesManager instead of letting the container
        // construct them.
        Container.Bind<UserStats>().FromMethod(static _ => SavesManager.StatsInfo.Value);
        // One shared wrapper, so the game set through Register is the one that other services read
        // from Instance.
        Container.Bind<GameControllerWrapper>().AsSingle();
        // Hands out the static instance, the same one GameInfo.ProcessGameFinal uses to count
        // attempts, so both routes reach one object.
        Container.Bind<GameLevelStatsManager>().FromMethod(static _ => GameLevelStatsManager.Instance).AsSingle();
        Container.Bind<IAllShapesPlaceableRuleConfig>().To<AllShapesPlaceableRuleConfig>().AsSingle();
        Container.Bind<TutorialTargetsManager>().AsSingle();
        Container.BindInterfaces<ZorvaneTutorialManager>().AsSingle();
        Container.Bind<ClassicGameUtil>().AsSingle();
        Container.Bind<SampleLevels>().AsSingle();
        Container.Bind<EndGameLoseAnimationConfig>().AsSingle();
        Container.Bind<LayoutConfigProvider>().AsSingle();
        Container.Bind<IShapeFillDataProvider>().To<ShapeFillStaticData>().AsSingle();
        Container.Bind<ISavedValue<MinigameData>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<MinigameData>("minigame_data", new()))
            .AsSingle();
        Container.Bind<IMinigamesManager>().FromSubContainer<MinigamesInstaller>().AtStart();
        Container.Bind<IPositionsProvider>().To<PositionsProvider>().AsSingle();
        Container.Bind<IScoreChangingManager>().To<ScoreChangingManager>().AsSingle();
        Container.Bind<IScoreChangingViewFactory>().To<ScoreChangingViewFactory>().AsSingle();
        Container.Bind<ITileCounterFactory>().To<TileCounterFactory>().AsSingle();
        Container.Bind<IHapticFeedbackManager>().To<NoHapticFeedback>().AsSingle();
        Container.Bind<IHapticFeedbackInGameController>().To<HapticFeedbackInGameController>().AsSingle();
    }
}
