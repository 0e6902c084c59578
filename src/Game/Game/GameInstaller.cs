/*
 * Hooks the game area up in two separate steps. RegisterResources loads texts, stores the build
 * functions of screens and popups under string names, and pairs most of them with a debug
 * navigation entry that supplies a sample intent. InstallBindings declares the signals and binds
 * the services in the dependency container. A template and its debug entry are separate
 * registrations linked by the screen type, so a new screen that should open from debug navigation
 * needs both.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Registers the game screen, the tutorials and the services that game modes share.</summary>
public sealed class GameInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Game");
        LoadTexts("Tutorial");

        Templates.Register<GameScreen>("GameScreen", GameScreen.Build);
        GameScreen.RegisterVariants();
        foreach (var goal in DebugGame.Goals)
        {
            // Each pass of the loop has its own goal variable, so every entry keeps the goal it
            // was created with. The game is opened only when the entry runs, and only the screen
            // part of the result is handed on.
            DebugNavigationOpenScreen.BindScreen(async () => (await DebugGame.Open(goal)).screen);
        }

        Templates.Register<GameScreenTutorial>("GameScreenTutorial", GameScreenTutorial.Build);
        DebugNavigationOpenScreen.BindScreen<GameScreenTutorial, GameIntent>(
            DebugGame.CreateTutorialIntent, animated: true);

        // Goes to Resources instead of Templates, because this is tutorial data and not a screen.
        // The build function is passed on, not called here.
        Resources.Register("TutorialConfig", TutorialCards.Build);
        Templates.Register<TutorialCardPopup>("TutorialCardPopup", TutorialCardPopup.Build);
        DebugNavigationOpenScreen.BindScreen<TutorialCardPopup, TutorialIntent>(
            static () => DebugScreensMockData.TutorialSequenceIntent(TutorialCard.TutorialCardButtons.Popup),
            animated: true);

        Templates.Register<TutorialLibraryScreen>("TutorialLibraryScreen", TutorialLibraryScreen.Build);
        // Uses the same mock sequence as the popup above, but asks for the Library buttons instead
        // of the Popup ones.
        DebugNavigationOpenScreen.BindScreen<TutorialLibraryScreen, TutorialIntent>(
            static () => DebugScreensMockData.TutorialSequenceIntent(TutorialCard.TutorialCardButtons.Library),
            animated: true);

        Templates.Register<OnboardingTutorialScreen>("OnboardingTutorialScreen", OnboardingTutorialScreen.Build);
        DebugNavigationOpenScreen.BindScreen<OnboardingTutorialScreen, OnboardingTutorialScreenIntent>(
            DebugScreensMockData.OnboardingTutorialIntent, animated: true);

        Templates.Register<MissionsOnboardingTutorialCardScreen>(
            "MissionsOnboardingTutorialCardScreen", MissionsOnboardingTutorialCardScreen.Build);
        // The new() in the lambda takes its type from the second type argument, so this screen
        // opens with a default intent.
        DebugNavigationOpenScreen
            .BindScreen<MissionsOnboardingTutorialCardScreen, MissionsOnboardingTutorialCardScreenIntent>(
                static () => new(), animated: true);

        Templates.Register<CollectEventsTutorialScreen>(
            "CollectEventsTutorialScreen", CollectEventsTutorialScreen.Build);
        DebugNavigationOpenScreen.BindScreen<CollectEventsTutorialScreen, CollectEventsTutorialScreenIntent>(
            static () => new(), animated: true);

        RegisterPopup<PopupSkipTutorialScreen>(static () => SimplePopupIntent.CreateQuestion("Popup/SkipTutorial"));
    }

    public override void InstallBindings()
    {
        Container.DeclareSignal<GameEndedSignal>();
        Container.DeclareSignal<MoveFinishedSignal>();
        Container.DeclareSignal<TilesCollectedSignal>();

        Container.Bind<GameControllerWrapper>().AsSingle();
        // Hands out the existing static instance, so code that gets the manager by injection and
        // code that reads Instance work on the same object.
        Container.Bind<GameLevelStatsManager>().FromMethod(static _ => GameLevelStatsManager.Instance).AsSingle();
        // One shared object is enough for all games, because this class keeps no settings of its
        // own and asks remote config on each call.
        Container.Bind<IAllShapesPlaceableRuleConfig>().To<AllShapesPlaceableRuleConfig>().AsSingle();
        Container.Bind<TutorialTargetsManager>().AsSingle();
        Container.BindInterfaces<ZorvaneTutorialManager>().AsSingle();
        Container.Bind<IGameOpening>().To<GameOpening>().AsSingle();
        Container.Bind<IPositionsProvider>().To<PositionsProvider>().AsSingle();
        Container.Bind<IScoreChangingManager>().To<ScoreChangingManager>().AsSingle();
        Container.Bind<IScoreChangingViewFactory>().To<ScoreChangingViewFactory>().AsSingle();
        Container.Bind<ITileCounterFactory>().To<TileCounterFactory>().AsSingle();
        Container.Bind<IHapticFeedbackInGameController>().To<HapticFeedbackInGameController>().AsSingle();
    }
}
