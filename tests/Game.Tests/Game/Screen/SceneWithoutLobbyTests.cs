/*
 * Builds a small scene by hand, with a navigation of its own in place of the usual one, and plays
 * a whole level in it. The constructor registers resources, creates the scene and binds both
 * navigation interfaces to WorkshopNavigation. The test then pushes a level, visits the settings,
 * plays until a result is there and leaves the end screen. Requests for the lobby or other outside
 * screens just empty the stack, so an empty stack is the expected end.
 */
namespace Zorvane.Game.Tests;

/// <summary>Plays a level in a minimal scene that has no lobby.</summary>
public sealed class SceneWithoutLobbyTests : GameTest
{
    sealed class WorkshopNavigation : NavigationScreen, IZorvaneNavigation
    {
        [Inject]
        void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;

        public InputLocker LockInput(string key) => new(this, key);

        /// <summary>
        /// Starts the game at once. No ad is shown, and onAdWatched is not called.
        /// </summary>
        public void PushNewGame(
            GameIntent intent,
            string placement,
            Action<AdShowResultExtended>? onAdWatched,
            bool skipOfflineBlockCheck) =>
            PushNewGameWithoutAD(intent);

        public void PushNewGameWithoutAD(GameIntent intent) => Push<GameScreen, GameIntent>(intent, animated: true);

        /// <summary>
        /// There is no lobby to push, so closing all screens takes its place.
        /// </summary>
        public void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups) =>
            PopEverything(animated);

        public void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated) =>
            PopEverything(animated);

        public void PushNewAwardsScreen(ProgressionEventMapIntent intent) => PopEverything(animated: true);
        public void PushFadeScreen() { }
    }

    readonly WorkshopNavigation navigation;

    public SceneWithoutLobbyTests()
    {
        GameResources.Register();
        TilesConfig.Initialize();

        var scene = new SceneObject("Workshop");
        scene.Add<Camera>();
        scene.Add<ZorvaneUserDataManager>();
        scene.Add<ZorvaneSoundManager>();

        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<ScreenManager>();
        canvas.Add<UIScreenFactory>();
        navigation = new SceneObject("Screens", canvas).Fill().Add<WorkshopNavigation>();
        navigation.HandleAndroidBackButton = true;
        navigation.DisableHiddenScreens = true;

        Scene.Load(scene, new RootInstaller(static services =>
        {
            // Both interfaces are resolved from the scene, so code that asks for either one gets
            // the component created above.
            services.Replace<INavigation>().To<WorkshopNavigation>().FromScene().AsSingle();
            services.Replace<IZorvaneNavigation>().To<WorkshopNavigation>().FromScene().AsSingle();
        }));
    }

    [Fact]
    public void A_level_can_be_played_from_start_to_finish()
    {
        var level = Scene.Container.Resolve<SampleLevels>().CreateIntent("Frost", "");
        var rules = (NewGameLogicProvider)level.Info!.GameLogicComponentsProvider;
        // A fixed seed keeps the level the same from run to run.
        rules.Seed = 1;
        // Marks the tutorials of this level's mechanics as seen, so that none of them interrupts
        // the game.
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);

        navigation.PushNewGameWithoutAD(level);
        Host.Run(1);
        Assert.IsType<TilesCollectPopupGameStart>(navigation.Stack[^1]);
        Host.Run(2);

        var player = new Player(Host);
        player.Click("Menu");
        Assert.IsType<SettingsScreen>(navigation.Stack[^1]);
        PressEscape();
        Assert.IsType<GameScreen>(Assert.Single(navigation.Stack));

        // MoveWell makes the move itself, so the body is empty. The loop ends with a final result
        // or when no move was made.
        while (Player.Game.FinalResult is null && player.MoveWell()) { }
        Host.Run(5);
        Assert.IsType<EndGameScreen>(navigation.Stack[^1]).OnBackButton();
        Host.Run(1);
        Assert.Empty(navigation.Stack);
        AssertNothingFailed();
    }
}
