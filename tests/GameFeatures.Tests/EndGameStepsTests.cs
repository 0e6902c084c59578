/*
 * Checks the chain of steps that runs when a game ends: their order in four modes, and that the
 * player can get out whichever step breaks. The constructor starts the program with a provider
 * that names WatchedFlow as the installer. WatchedFlow installs the real steps and wraps them in
 * WatchedStep, which notes the name of a step in the list of the test and then runs either the
 * step or the replacement. The wrappers and the test methods share that list, the number of the
 * step to replace and the replacement itself, so these must be set before the game ends.
 */
namespace Zorvane.Game.Tests;

/// <summary>The steps that follow a game, and what happens if one of them fails.</summary>
public sealed class EndGameStepsTests : GameTest
{
    /// <summary>
    /// The keys also feed Modes, so a mode added here is covered by both failure tests. The
    /// expected step orders are listed separately.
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

    /// <summary>The names of the steps that have run since the last game ended.</summary>
    readonly List<string> ran = [];

    /// <summary>The step to replace, counted from 1; 0 for none.</summary>
    int replacedStep;
    /// <summary>
    /// Must be set whenever replacedStep is not 0, as WatchedStep calls it without a null check.
    /// </summary>
    Func<IEndGameStep, Task<FlowExecutionResult>>? replacement;

    public EndGameStepsTests() => Program.Start(container =>
    {
        // Lets the container pass this test to the constructor of WatchedFlow, since the provider
        // hands over nothing but a type.
        container.Bind<EndGameStepsTests>().FromInstance(this);
        container.Replace<IEndGameFlowInstallerProvider>().To<WatchedFlowProvider>();
    });

    sealed class WatchedFlowProvider : IEndGameFlowInstallerProvider
    {
        public Type GetInstallerType() => typeof(WatchedFlow);
    }

    /// <summary>Binds the steps of the real game, but lets the test run them.</summary>
    sealed class WatchedFlow(GameLogic.GameMode mode, EndGameStepsTests test) : Installer
    {
        public override void InstallBindings()
        {
            Container.Install<EndGameFlowInstaller>(mode);
            Container.Replace<EndGameController>().FromMethod(_ =>
            {
                var steps = Container.Resolve<IEndGameStep[]>();
                WatchedStep[] watchedSteps = [.. steps.Select(step => new WatchedStep(step, test))];
                // The outer brackets make the whole array one constructor argument instead of
                // spreading the steps over several.
                return Container.Create<EndGameController>([watchedSteps]);
            });
        }
    }

    sealed class WatchedStep(IEndGameStep step, EndGameStepsTests test) : IEndGameStep
    {
        public Task<FlowExecutionResult> Execute(GameFinalResult result)
        {
            test.ran.Add(step.GetType().Name);
            // The name was added just before, so the count is the position of this step, starting
            // at 1. A replacedStep of 0 therefore never matches, and a step that fails is still
            // listed.
            return test.ran.Count == test.replacedStep ? test.replacement!(step) : step.Execute(result);
        }
    }

    void PlayToEnd(GameLogic.GameMode mode, bool win = false)
    {
        ran.Clear();
        games[mode]();
        Host.Run(3);
        Player.Game.DebugEndGame(win);
    }

    [Theory]
    [InlineData(GameLogic.GameMode.Classic, new[]
    {
        "UpdateConsecutiveLossesHistory", "SetGameAbandoned", "WaitForCollectAnimation", "PlayWinAnimation",
        "HideBanner", "ShowEndAnimationFull", "DelayWithNoAnimation", "ShowEndGameInterstitial",
        "ShowCollectEventsPopup", "ShowMissionsScreen", "ShowEndGameScreen",
    })]
    [InlineData(GameLogic.GameMode.Journey, new[]
    {
        "UpdateConsecutiveLossesHistory", "SetGameAbandoned", "UnlockBonusLevels", "WaitForCollectAnimation",
        "PlayWinAnimation", "HideBanner", "ShowEndAnimationFull", "DelayWithNoAnimation", "ShowEndGameInterstitial",
        "ShowCollectEventsPopup", "ShowMissionsScreen", "ShowBonusLevelsUnlockedPopup", "ShowEndGameScreen",
    })]
    [InlineData(GameLogic.GameMode.BonusLevel, new[]
    {
        "UpdateConsecutiveLossesHistory", "SetGameAbandoned", "SetBonusLevelWon", "PlayWinAnimation", "HideBanner",
        "ShowEndAnimationFull", "DelayWithNoAnimation", "ShowEndGameInterstitial", "ShowMissionsScreen",
        "ShowEndGameScreen",
    })]
    [InlineData(GameLogic.GameMode.Minigame, new[]
    {
        "UpdateConsecutiveLossesHistory", "SetGameAbandoned", "DelayWithNoAnimation", "ShowEndGameScreen",
    })]
    public void The_steps_of_a_mode_run_in_order(GameLogic.GameMode mode, string[] steps)
    {
        // The game is lost here, yet PlayWinAnimation is among the expected names: the list
        // records that a step was executed, not that it showed anything.
        PlayToEnd(mode);
        Host.Run(8);
        Assert.Equal(steps, ran);
        AssertNothingFailed();
    }

    public static TheoryData<GameLogic.GameMode> Modes => [.. games.Keys];

    [Theory, MemberData(nameof(Modes))]
    public void Whichever_step_fails_the_player_can_leave_the_game(GameLogic.GameMode mode) =>
        AssertPlayerCanLeave(
            mode, static step => throw new InvalidOperationException($"{step.GetType().Name} is made to fail"));

    [Theory, MemberData(nameof(Modes))]
    public void Whichever_step_locks_input_and_never_completes_the_player_can_leave_the_game(GameLogic.GameMode mode) =>
        AssertPlayerCanLeave(mode, static _ =>
        {
            ZorvaneNavigation.Instance!.DisableInput(nameof(WatchedStep));
            // Nobody keeps the source of this task, so it can never complete, and the flow has to
            // go on without it.
            return new TaskCompletionSource<FlowExecutionResult>().Task;
        });

    /// <summary>Plays one game for each step of the mode, and replaces that step.</summary>
    void AssertPlayerCanLeave(GameLogic.GameMode mode, Func<IEndGameStep, Task<FlowExecutionResult>> brokenStep)
    {
        replacement = brokenStep;
        do
        {
            // Odd passes lose and even passes win. In a flow of four steps, passes 1 to 4 break
            // one step each; pass 5 breaks none, and 5 <= 4 ends the loop. That last pass also
            // checks the undisturbed flow.
            replacedStep++;
            PlayToEnd(mode, win: replacedStep % 2 == 0);
            // Waits for at most 400 x 0.1 = 40 simulated seconds, which leaves room for a stuck
            // step to be given up.
            for (var waited = 0; waited < 400 && !IsResultShown(); waited++) Host.Frame(0.1);   // long frames save time
            Host.Run(2);   // the result ignores input at first
            if (RunningGame.CurrentScreen is EndGameScreen result) result.OnBackButton();
            Host.Run(2);

            // The message is built on every pass, even if the check succeeds. On the last one
            // replacedStep - 1 lies past the end of the list, where an indexer would throw.
            Assert.True(
                RunningGame.Screens.All(static screen => screen is not GameScreen),
                $"{ran.ElementAtOrDefault(replacedStep - 1)} keeps the player on {RunningGame.CurrentScreen}");
            Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        }
        while (replacedStep <= ran.Count);   // until there was no such step

        static bool IsResultShown() =>
            ZorvaneNavigation.Instance!.InputEnabled && RunningGame.CurrentScreen is not GameScreen;
    }

    [Fact]
    public void A_step_can_end_the_flow()
    {
        replacedStep = 4;
        replacement = static _ => Task.FromResult(FlowExecutionResult.Break);

        PlayToEnd(GameLogic.GameMode.Classic);
        Host.Run(5);

        // A classic game has more steps than these four, so the count shows that none was started
        // after the Break.
        Assert.Equal(4, ran.Count);
        AssertNothingFailed();
    }
}
