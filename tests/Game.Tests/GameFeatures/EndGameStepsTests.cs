/*
 * Plays games to their end and checks the steps that follow: their order in several modes, that a
 * failing or hanging step still lets the player out, and that a step can stop the flow. Start
 * swaps in WatchedFlowProvider, whose WatchedFlow installs the normal end-of-game bindings but
 * hands EndGameController steps wrapped in WatchedStep. Each wrapper adds its step's name to the
 * shared list ran and compares the new count with brokenStep to decide whether to run the step or
 * breakStep. A test therefore sets brokenStep and breakStep before the steps run, calls Start
 * once, then End for each game, and lets the host run before it looks at ran.
 */
namespace Zorvane.Game.Tests;

/// <summary>The steps that follow a game, and what happens if one of them fails.</summary>
public sealed class EndGameStepsTests : GameTest
{
    /// <summary>
    /// How to open a game of each tested mode. The keys also feed Breaks, so a new entry here adds
    /// two cases to the broken-step test.
    /// </summary>
    static readonly Dictionary<GameLogic.GameMode, Action> games = new()
    {
        [GameLogic.GameMode.Classic] = RunningGame.OpenClassic,
        [GameLogic.GameMode.DailyChallenge] =
            static () => RunningGame.OpenLevel("Gems", GameLogic.GameMode.DailyChallenge),
        [GameLogic.GameMode.Journey] = static () => RunningGame.OpenLevel("Gems", GameLogic.GameMode.Journey),
        [GameLogic.GameMode.BonusLevel] = static () => RunningGame.OpenLevel("Gems"),
        [GameLogic.GameMode.Minigame] = static () => Scene.Container.Resolve<IMinigamesManager>().OpenNext(),
    };

    /// <summary>Records a step and runs it. If it is the one to break, runs <see cref="breakStep"/> instead.</summary>
    sealed class WatchedStep(IEndGameStep step, EndGameStepsTests test) : IEndGameStep
    {
        /// <summary>
        /// The number of a step is its position in ran, counted after its own name is added: the
        /// first step sees a count of 1. Adding the name before the step runs keeps a step that
        /// throws or hangs in the list, which the loop and the failure message below depend on.
        /// </summary>
        public Task<FlowExecutionResult> Execute(GameFinalResult result)
        {
            test.ran.Add(step.GetType().Name);
            var isBroken = test.brokenStep == test.ran.Count;
            return isBroken ? test.breakStep(step) : step.Execute(result);
        }
    }

    /// <summary>
    /// The mode is handed on to the real installer, so each mode keeps its own list of steps. The
    /// test instance comes from the binding made in Start.
    /// </summary>
    sealed class WatchedFlow(GameLogic.GameMode mode, EndGameStepsTests test) : Installer
    {
        public override void InstallBindings()
        {
            Container.Install<EndGameFlowInstaller>(mode);
            // Only the controller is replaced. The steps are resolved as the real installer bound
            // them, then wrapped in the same order, so the recorded order is the order of the real
            // flow.
            Container.Replace<EndGameController>().FromMethod(_ =>
            {
                var steps = Container.Resolve<IEndGameStep[]>();
                WatchedStep[] watchedSteps = [.. steps.Select(step => new WatchedStep(step, test))];
                return Container.Create<EndGameController>([watchedSteps]);
            });
        }
    }

    sealed class WatchedFlowProvider : IEndGameFlowInstallerProvider
    {
        public Type GetInstallerType() => typeof(WatchedFlow);
    }

    readonly List<string> ran = [];
    /// <summary>The 1-based number of the step to break; 0 for none.</summary>
    int brokenStep;
    /// <summary>
    /// Throws directly from the call instead of returning a failed task, so the controller meets
    /// the exception before it has anything to await.
    /// </summary>
    Func<IEndGameStep, Task<FlowExecutionResult>> breakStep = static step =>
        throw new InvalidOperationException($"{step.GetType().Name} is made to fail");

    void Start() => Program.Start(container =>
    {
        container.Bind<EndGameStepsTests>().FromInstance(this);
        container.Replace<IEndGameFlowInstallerProvider>().To<WatchedFlowProvider>();
    });

    /// <summary>
    /// Clearing ran restarts the step numbers for each game. The game gets three seconds to open
    /// before it is ended.
    /// </summary>
    void End(GameLogic.GameMode mode, bool win)
    {
        ran.Clear();
        games[mode]();
        Host.Run(3);
        Player.Game.DebugEndGame(win);
    }

    [Theory]
    [InlineData(
        GameLogic.GameMode.Classic,
        "UpdateConsecutiveLossesHistory SetGameAbandoned WaitForCollectAnimation PlayWinAnimation HideBanner"
        + " ShowEndAnimationFull DelayWithNoAnimation ShowEndGameInterstitial ShowCollectEventsPopup ShowMissionsScreen"
        + " ShowEndGameScreen")]
    [InlineData(
        GameLogic.GameMode.Journey,
        "UpdateConsecutiveLossesHistory SetGameAbandoned UnlockBonusLevels WaitForCollectAnimation PlayWinAnimation"
        + " HideBanner ShowEndAnimationFull DelayWithNoAnimation ShowEndGameInterstitial ShowCollectEventsPopup"
        + " ShowMissionsScreen ShowBonusLevelsUnlockedPopup ShowEndGameScreen")]
    [InlineData(
        GameLogic.GameMode.BonusLevel,
        "UpdateConsecutiveLossesHistory SetGameAbandoned SetBonusLevelWon PlayWinAnimation HideBanner"
        + " ShowEndAnimationFull DelayWithNoAnimation ShowEndGameInterstitial ShowMissionsScreen ShowEndGameScreen")]
    [InlineData(
        GameLogic.GameMode.Minigame,
        "UpdateConsecutiveLossesHistory SetGameAbandoned DelayWithNoAnimation ShowEndGameScreen")]
    public void The_steps_of_a_mode_run_in_order(GameLogic.GameMode mode, string steps)
    {
        Start();
        End(mode, win: false);
        Host.Run(8);
        Assert.Equal(steps, string.Join(' ', ran));
        AssertNothingFailed();
    }

    /// <summary>
    /// Pairs each key of games with both ways to fail: five modes and two failures give ten cases.
    /// </summary>
    public static TheoryData<GameLogic.GameMode, bool> Breaks =>
        [.. from mode in games.Keys from throws in (bool[])[true, false] select (mode, throws)];

    /// <summary>Whichever step throws, or locks input and never completes, the player can leave the game.</summary>
    [Theory, MemberData(nameof(Breaks))]
    public void A_broken_step_never_traps_the_player(GameLogic.GameMode mode, bool throws)
    {
        // Without this line breakStep keeps its default, which throws.
        if (!throws) breakStep = LockInputForever;
        Start();
        do
        {
            // Breaks step 1 in the first game, step 2 in the second, and so on. The loop stops
            // after a game that ran fewer steps than brokenStep, so the last round is one where
            // nothing broke. With 4 steps, that is round 5.
            brokenStep++;
            // Odd step numbers are tried with a lost game and even ones with a won game.
            End(mode, win: brokenStep % 2 == 0);
            // Waits up to 40 seconds, one at a time, since a hanging step is only overcome after
            // some delay. Running out of time is not an error here; the assertions below decide.
            for (var waited = 0; waited < 40 && !IsResultShown(); waited++) Host.Run(1);
            Host.Run(2);   // the result ignores input at first
            if (RunningGame.CurrentScreen is EndGameScreen result) result.OnBackButton();
            Host.Run(2);

            // The name in the message is looked up with a default because in the last round no
            // step has that number.
            Assert.True(
                RunningGame.Screens.All(static screen => screen is not GameScreen),
                $"{ran.ElementAtOrDefault(brokenStep - 1)} keeps the player on {RunningGame.CurrentScreen}");
            Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        }
        while (ran.Count >= brokenStep);

        static Task<FlowExecutionResult> LockInputForever(IEndGameStep step)
        {
            ZorvaneNavigation.Instance!.DisableInput(nameof(WatchedStep));
            // Nobody keeps the completion source, so the returned task can never complete.
            return new TaskCompletionSource<FlowExecutionResult>().Task;
        }

        // Leaving the game screen is not enough: while a step still holds the input lock, the
        // player could not act on the new screen.
        static bool IsResultShown() =>
            ZorvaneNavigation.Instance!.InputEnabled && RunningGame.CurrentScreen is not GameScreen;
    }

    [Fact]
    public void A_step_can_end_the_flow()
    {
        // The fourth step reports Break instead of failing. In classic mode more steps would
        // follow, so a count of exactly 4 shows that the flow stopped there, and without a logged
        // failure.
        brokenStep = 4;
        breakStep = static _ => Task.FromResult(FlowExecutionResult.Break);
        Start();
        End(GameLogic.GameMode.Classic, win: false);
        Host.Run(5);

        Assert.Equal(4, ran.Count);
        AssertNothingFailed();
    }
}
