namespace Zorvane.Game.Tests;

public sealed class GameScopeTests : GameTest
{
    sealed class Feature(GameControllerVexo game, List<string> notes) : IDisposable
    {
        public void Dispose() => notes.Add(game.Alive() ? "left a running game" : "left");
    }

    sealed class FeatureInstaller(List<string> notes) : ICustomGameplayInstaller
    {
        public void Install(Container container) =>
            container.BindInterfacesAndSelf<Feature>().With(notes).AtStart().OnCreated((_, _) => notes.Add("entered"));
    }

    sealed class EventInstaller(Objective objective) : ICustomGameplayInstaller
    {
        public void Install(Container container) => container.Replace<CollectEventsGameIntent>()
            .FromInstance(new(new(new()), objective, CollectionEventsAssets.Create()));
    }

    sealed class BrokenPopups : IBasicScreenJobProvider
    {
        public IJob BasicScreensSequenceJob => throw new InvalidOperationException("made to fail");
    }

    void AssertFailuresContain(params string[] messages) => Assert.All(
        messages,
        message => Assert.Contains(Program.Failures, line => line.Contains(message, StringComparison.Ordinal)));

    [Fact]
    public void A_level_starts_even_if_a_popup_cannot_be_prepared()
    {
        Program.Start(static services => services.Replace<IBasicScreenJobProvider>().To<BrokenPopups>().AsSingle());
        RunningGame.OpenLevel("Frost");
        Host.Run(1);
        AssertFailuresContain("made to fail");
        Assert.IsType<TilesCollectPopupGameStart>(RunningGame.CurrentScreen);
    }

    sealed class BrokenFeature : IGameLogicModifier, IGameControllerLateInitAction
    {
        public void Modify(GameLogic.GameMode mode, IGameLogicProcessorCollection rules) =>
            throw new InvalidOperationException("no rule");

        public void OnLateInit() => throw new InvalidOperationException("no start");
    }

    [Fact]
    public void A_saved_game_resumes_even_if_a_feature_fails()
    {
        Program.Start(static services => services.BindInterfaces<BrokenFeature>().AsSingle());
        var board = string.Join('\n', Enumerable.Repeat("#........", 9));
        PreparedGame.OpenClassic(score: 250, board, "1", "1", "1");
        Host.Run(2);

        Assert.True(Player.Move());
        Assert.InRange(Player.Game.Score, 250, 300);
        AssertFailuresContain("no rule", "no start");
    }

    sealed class BrokenRules : IGameLogicModifier
    {
        sealed class Figures : AbstractFiguresProcessor
        {
            public override void ProcessFigures(
                FigureItem[] items, Random gameRandomGenerator, ITilesCollectState state) =>
                throw new InvalidOperationException("no figures");
        }

        sealed class Merging : AbstractMergeTilesProcessor
        {
            public override void MergeTiles(
                IEnumerable<MergeTilesProcessorData> mergeTilesProcessorData, ITilesCollectState state) =>
                throw new InvalidOperationException("no merging");
        }

        sealed class Winning : AbstractWinProcessor
        {
            public override bool IsWinRequirementsMet(GameStateVexo state) =>
                throw new InvalidOperationException("no win");
        }

        public sealed class End : IGameEndCommand
        {
            public void GameEndResult(GameFinalResult finalResult) => throw new InvalidOperationException("no end");
        }

        public void Modify(GameLogic.GameMode mode, IGameLogicProcessorCollection rules)
        {
            rules.FigureProcessors.Add(new Figures());
            rules.MergeTilesProcessors.Add(new Merging());
            rules.WinProcessors.Add(new Winning());
        }
    }

    [Fact]
    public void A_game_can_be_played_to_the_end_even_if_its_rules_fail()
    {
        Program.Start(static services => services.Bind<IGameLogicModifier>().To<BrokenRules>().AsSingle());
        RunningGame.OpenClassic();
        Host.Run(2);
        Player.Game.GameInfo.AddGameEndResultCommands(new BrokenRules.End());

        while (Player.Move()) { }
        Host.Run(10);

        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        AssertFailuresContain("no figures", "no merging", "no win", "no end");
    }

    [Fact]
    public void A_collection_event_is_notified_when_a_game_opens()
    {
        var opened = 0;
        StepConfig step = new(3, new(new(1), 1), default);
        Objective objective = new([new(step)], new() { Steps = [step] });
        objective.OnLevelOpened += _ => opened++;
        EventInstaller installer = new(objective);
        Program.Start(services => services.Bind<ICustomGameplayInstaller>().FromInstance(installer));

        RunningGame.OpenClassic();
        Host.Run(1);

        Assert.Equal(1, opened);
    }

    [Fact]
    public void Each_game_has_its_own_services_which_are_disposed_with_it()
    {
        List<string> notes = [];
        Program.Start(services => services.Bind<ICustomGameplayInstaller>().FromInstance(new FeatureInstaller(notes)));
        for (var i = 1; i <= 2; i++)
        {
            RunningGame.OpenClassic();
            Host.Run(1);

            var game = Assert.Single(Scene.FindAll<GameControllerVexo>());
            var scope = game.Object.GetInParents<ContainerScope>()!.Container!;
            Assert.Same(game.GetState(), scope.Resolve<GameStateVexo>());
            Assert.Equal(GameLogic.GameMode.Classic, scope.Resolve<GameLogic.GameMode>());

            ZorvaneNavigation.Instance!.PushLobby(
                fade: false, screenType: null, animated: true, source: "", skipPopups: false);
            Host.Run(1);
            Assert.Empty(Scene.FindAll<GameControllerVexo>());
        }

        Assert.Equal(["entered", "left", "entered", "left"], notes);
        AssertNothingFailed();
    }
}
