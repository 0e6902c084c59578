namespace Zorvane.Game.Tests;

/// <summary>What follows a game, with one of its steps broken.</summary>
public sealed class EndGameStepsTests : GameTest
{
    static readonly Dictionary<GameLogic.GameMode, Action> games = new()
    {
        [GameLogic.GameMode.Classic] = RunningGame.OpenClassic,
        [GameLogic.GameMode.DailyChallenge] = static () => RunningGame.OpenLevel("Gems", GameLogic.GameMode.DailyChallenge),
        [GameLogic.GameMode.Journey] = static () => RunningGame.OpenLevel("Gems", GameLogic.GameMode.Journey),
        [GameLogic.GameMode.BonusLevel] = static () => RunningGame.OpenLevel("Gems"),
        [GameLogic.GameMode.Minigame] = static () => Scene.Container.Resolve<IMinigamesManager>().OpenNext(),
    };

    /// <summary>Runs a step, or in its place what the test wants to happen.</summary>
    sealed class WatchedStep(IEndGameStep step, EndGameStepsTests test) : IEndGameStep
    {
        public Task<FlowExecutionResult> Execute(GameFinalResult result)
        {
            test.ran.Add(step.GetType().Name);
            return test.broken == test.ran.Count ? test.breakStep(step) : step.Execute(result);
        }
    }

    sealed class WatchedFlow(GameLogic.GameMode mode) : Installer
    {
        public override void InstallBindings()
        {
            Container.Install<EndGameFlowInstaller>(mode);
            Container.Decorate<IEndGameStep, WatchedStep>();
        }
    }

    sealed class WatchedFlowProvider : IEndGameFlowInstallerProvider
    {
        public Type GetInstallerType() => typeof(WatchedFlow);
    }

    readonly List<string> ran = [];
    /// <summary>The number of the step, from 1.</summary>
    int broken;
    Func<IEndGameStep, Task<FlowExecutionResult>> breakStep = static step =>
        throw new InvalidOperationException($"{step.GetType().Name} is made to fail");

    void Start() => Program.Start(container =>
    {
        container.Bind<EndGameStepsTests>().FromInstance(this);
        container.Replace<IEndGameFlowInstallerProvider>().To<WatchedFlowProvider>();
    });

    void End(GameLogic.GameMode mode, bool win)
    {
        ran.Clear();
        games[mode]();
        Host.Run(3);
        Player.Game.DebugEndGame(win);
    }

    [Theory]
    [InlineData(GameLogic.GameMode.Classic, "UpdateConsecutiveLossesHistory SetGameAbandoned WaitForCollectAnimation PlayWinAnimation"
        + " HideBanner ShowEndAnimationFull DelayWithNoAnimation ShowEndGameInterstitial ShowCollectEventsPopup"
        + " ShowMissionsScreen ShowEndGameScreen")]
    [InlineData(GameLogic.GameMode.Journey, "UpdateConsecutiveLossesHistory SetGameAbandoned UnlockBonusLevels WaitForCollectAnimation"
        + " PlayWinAnimation HideBanner ShowEndAnimationFull DelayWithNoAnimation ShowEndGameInterstitial ShowCollectEventsPopup"
        + " ShowMissionsScreen ShowBonusLevelsUnlockedPopup ShowEndGameScreen")]
    [InlineData(GameLogic.GameMode.BonusLevel, "UpdateConsecutiveLossesHistory SetGameAbandoned SetBonusLevelWon PlayWinAnimation"
        + " HideBanner ShowEndAnimationFull DelayWithNoAnimation ShowEndGameInterstitial ShowMissionsScreen ShowEndGameScreen")]
    [InlineData(GameLogic.GameMode.Minigame, "UpdateConsecutiveLossesHistory SetGameAbandoned DelayWithNoAnimation ShowEndGameScreen")]
    public void Each_mode_has_its_steps_in_their_order(GameLogic.GameMode mode, string steps)
    {
        Start();
        End(mode, win: false);
        Host.Run(8);
        Assert.Equal(steps, string.Join(' ', ran));
        AssertNothingFailed();
    }

    public static TheoryData<GameLogic.GameMode, bool> Breaks =>
        [.. from mode in games.Keys from throws in (bool[])[true, false] select (mode, throws)];

    /// <summary>Wherever a step fails, or holds input and never ends, the player gets to a screen that he can leave.</summary>
    [Theory, MemberData(nameof(Breaks))]
    public void A_broken_step_never_keeps_the_player(GameLogic.GameMode mode, bool throws)
    {
        if (!throws) breakStep = static _ =>
        {
            ZorvaneNavigation.Instance!.DisableInput(nameof(WatchedStep));
            return new TaskCompletionSource<FlowExecutionResult>().Task;
        };
        Start();
        do
        {
            broken++;
            End(mode, win: broken % 2 == 0);
            for (var waited = 0; waited < 40 && (!ZorvaneNavigation.Instance!.InputEnabled || RunningGame.Shown is GameScreen); waited++)
                Host.Run(1);
            Host.Run(2);   // coins of the game before may still be on their way
            if (RunningGame.Shown is EndGameScreen result) result.OnBackButton();
            Host.Run(2);
            Assert.True(RunningGame.Screens.All(static screen => screen is not GameScreen),
                $"{ran.ElementAtOrDefault(broken - 1)} keeps the player on {RunningGame.Shown}");
            Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        }
        while (ran.Count >= broken);
    }

    [Fact]
    public void A_step_can_end_the_flow()
    {
        (broken, breakStep) = (4, static _ => Task.FromResult(FlowExecutionResult.Break));
        Start();
        End(GameLogic.GameMode.Classic, win: false);
        Host.Run(5);
        Assert.Equal(4, ran.Count);
        AssertNothingFailed();
    }
}
