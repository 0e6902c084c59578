/*
 * Checks that a game survives failures in its optional parts and that each game gets its own set
 * of services. Tests pass a callback to Program.Start to register replacements or additions before
 * any game opens, then open a game and let the host run. The Broken classes throw a distinct
 * message from each method, so AssertFailuresContain can tell from the recorded failures which
 * hooks were reached. The feature classes at the end note when their game begins and ends.
 */
namespace Zorvane.Game.Tests;

public sealed class GameScopeTests : GameTest
{
    [Fact]
    public void A_level_starts_even_if_a_popup_cannot_be_prepared()
    {
        // Replace swaps out the existing provider, whereas the other tests add a binding beside
        // those already there.
        Program.Start(static services => services.Replace<IBasicScreenJobProvider>().To<BrokenPopups>().AsSingle());

        RunningGame.OpenLevel("Frost");
        Host.Run(1);

        AssertFailuresContain("no popups");
        Assert.IsType<TilesCollectPopupGameStart>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_saved_game_resumes_even_if_a_feature_fails()
    {
        Program.Start(static services => services.BindInterfaces<BrokenFeature>().AsSingle());

        var board = string.Join('\n', Enumerable.Repeat("#........", 9));
        PreparedGame.OpenClassic(score: 250, board, "1", "1", "1");
        Host.Run(2);

        Assert.True(Player.Move());
        // A new game would start from 0, so a score of at least 250 shows that the saved one was
        // resumed. The points of the move itself are left open.
        Assert.InRange(Player.Game.Score, 250, 300);
        // The same feature fails twice, first when the rules are set up and then at the late
        // start, and neither may stop the game.
        AssertFailuresContain("no rule", "no start");
    }

    [Fact]
    public void A_game_can_be_played_to_the_end_even_if_its_rules_fail()
    {
        Program.Start(static services => services.Bind<IGameLogicModifier>().To<BrokenRules>().AsSingle());
        RunningGame.OpenClassic();
        Host.Run(2);
        // This command belongs to a single game, so it can only be added once the game is open.
        Player.Game.GameInfo.AddGameEndResultCommands(new BrokenEnd());

        while (Player.Move()) { }
        Host.Run(10);

        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        AssertFailuresContain("no figures", "no merging", "no win", "no end");
    }

    [Fact]
    public void A_collection_event_is_notified_when_a_game_opens()
    {
        Program.Start();
        var events = Scene.Container.Resolve<ICollectionEventsManager>();
        // The objective is not there straight after the start, and the subscription below needs
        // it. Subscribing after the game has opened would miss the notification.
        WaitFor(() => events.GetFirstAvailableObjective() is not null);
        var notifications = 0;
        events.GetFirstAvailableObjective()!.OnLevelOpened += _ => notifications++;

        RunningGame.OpenClassic();
        Host.Run(1);

        Assert.Equal(1, notifications);
    }

    [Fact]
    public void Each_game_has_its_own_services_which_are_disposed_with_it()
    {
        List<string> notes = [];
        Program.Start(services => services.Bind<ICustomGameplayInstaller>().FromInstance(new FeatureInstaller(notes)));
        // The second round shows that a new game gets fresh services after those of the first are
        // gone.
        for (var i = 1; i <= 2; i++)
        {
            RunningGame.OpenClassic();
            Host.Run(1);

            var game = Assert.Single(Scene.FindAll<GameControllerVexo>());
            // The container sits on an object above the controller, and its state must be the very
            // object the controller uses.
            var scope = game.Object.GetInParents<ContainerScope>()!.Container!;
            Assert.Same(game.GetState(), scope.Resolve<GameStateVexo>());
            Assert.Equal(GameLogic.GameMode.Classic, scope.Resolve<GameLogic.GameMode>());

            // Going to the lobby closes the game. The second of running time lets its objects be
            // removed before the scene is searched.
            ZorvaneNavigation.Instance!.PushLobby(
                fade: false, screenType: null, animated: true, source: "", skipPopups: false);
            Host.Run(1);
            Assert.Empty(Scene.FindAll<GameControllerVexo>());
        }

        // Strict alternation means that the first game's services were disposed before the second
        // game's were created, and once only.
        Assert.Equal(["entered", "left", "entered", "left"], notes);
        AssertNothingFailed();
    }

    /// <summary>
    /// A recorded line may hold more than the message, so a part of it is enough, and the order
    /// does not matter.
    /// </summary>
    void AssertFailuresContain(params string[] messages) => Assert.All(
        messages,
        message => Assert.Contains(Program.Failures, line => line.Contains(message, StringComparison.Ordinal)));

    /// <summary>Notes when a game begins and ends.</summary>
    sealed class Feature(GameControllerVexo game, List<string> notes) : IDisposable
    {
        /// <summary>
        /// Tells whether the controller still existed on disposal. The expected note, "left",
        /// requires it to be gone by then.
        /// </summary>
        public void Dispose() => notes.Add(game.Alive() ? "left a running game" : "left");
    }

    sealed class FeatureInstaller(List<string> notes) : ICustomGameplayInstaller
    {
        /// <summary>
        /// Nothing here asks for the feature, so AtStart is needed to have it created with the
        /// game. The list is handed to its constructor, and the game comes from the container.
        /// </summary>
        public void Install(Container container) =>
            container.BindInterfacesAndSelf<Feature>().With(notes).AtStart().OnCreated((_, _) => notes.Add("entered"));
    }

    sealed class BrokenPopups : IBasicScreenJobProvider
    {
        public IJob BasicScreensSequenceJob => throw new InvalidOperationException("no popups");
    }

    sealed class BrokenFeature : IGameLogicModifier, IGameControllerLateInitAction
    {
        public void Modify(GameLogic.GameMode mode, IGameLogicProcessorCollection rules) =>
            throw new InvalidOperationException("no rule");

        public void OnLateInit() => throw new InvalidOperationException("no start");
    }

    sealed class BrokenRules : IGameLogicModifier
    {
        /// <summary>
        /// Adding the processors succeeds, unlike in BrokenFeature. They throw only when figures
        /// are dealt, tiles are merged or a win is checked, so the failures fall into the middle of
        /// play.
        /// </summary>
        public void Modify(GameLogic.GameMode mode, IGameLogicProcessorCollection rules)
        {
            rules.FigureProcessors.Add(new BrokenFigures());
            rules.MergeTilesProcessors.Add(new BrokenMerging());
            rules.WinProcessors.Add(new BrokenWinning());
        }
    }

    sealed class BrokenFigures : AbstractFiguresProcessor
    {
        public override void ProcessFigures(FigureItem[] items, Random random, ITilesCollectState state) =>
            throw new InvalidOperationException("no figures");
    }

    sealed class BrokenMerging : AbstractMergeTilesProcessor
    {
        public override void MergeTiles(IEnumerable<MergeTilesProcessorData> tiles, ITilesCollectState state) =>
            throw new InvalidOperationException("no merging");
    }

    sealed class BrokenWinning : AbstractWinProcessor
    {
        public override bool IsWinRequirementsMet(GameStateVexo state) =>
            throw new InvalidOperationException("no win");
    }

    sealed class BrokenEnd : IGameEndCommand
    {
        public void GameEndResult(GameFinalResult finalResult) => throw new InvalidOperationException("no end");
    }
}
