/*
 * Starts the game, performs 200 random actions and fails at the first entry in Program.Failures,
 * naming the latest actions. Afterwards it presses Escape until the exit popup shows, which proves
 * that the player isn't stuck on some screen. Act draws one action and performs it through the
 * helpers, all of which share the seeded random generator, so adding or reordering a draw changes
 * the whole sequence of a seed.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>
/// Plays with random input, focus changes and window sizes. <see cref="ComparingHost"/> finds drawing errors.
/// </summary>
public sealed class RandomPlayTests() : GameTest(static at => new ComparingHost(at))
{
    const int ActionCount = 200;
    const int MaxScreens = 15;
    const string ExitButton = "Yes";

    readonly List<string> actions = [];
    Random random = null!;

    /// <summary>
    /// The query runs anew at each enumeration and so reflects the current scene; Act copies it to
    /// a list before it counts and indexes.
    /// </summary>
    static IEnumerable<Selectable> Controls => Scene.FindAll<Selectable>().Where(static c => c.IsActiveAndEnabled);
    static bool IsExitPopupShown => Controls.Any(static c => c.Name == ExitButton);

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Random_input_causes_no_errors_and_the_exit_popup_can_still_be_reached(int seed, bool isNewPlayer)
    {
        random = new(seed);
        ZorvaneTutorialManager.OnboardingTutorialCompleted = !isNewPlayer;
        Program.Start();

        for (var i = 0; i < ActionCount; i++)
        {
            var action = Act();
            actions.Add(action);
            var error = Program.Failures.FirstOrDefault();
            if (error is not null) Assert.Fail($"{error}\nafter {LastActions()}");
        }

        Host.Run(8);
        for (var i = 0; i < MaxScreens && !IsExitPopupShown; i++)
        {
            // The end screen is left by its own back button, and Escape is then pressed as on
            // other screens.
            if (RunningGame.CurrentScreen is EndGameScreen result) result.OnBackButton();
            PressEscape(wait: 1.5);
        }
        Assert.True(IsExitPopupShown, $"The exit popup cannot be reached after {LastActions()}");
    }

    Vector2 RandomPosition() => new(random.Next(Screen.Width), random.Next(Screen.Height));

    string Act()
    {
        // Of 20 equally likely numbers, 0 to 8 press a control, 9 to 11 make a move and 12 to 14
        // drag. Without a control to press or an active game, the action becomes a wait.
        switch (random.Next(20))
        {
            case < 9:
                // The exit button is left out, as pressing it would confirm the exit in the middle
                // of the test.
                var controls = Controls.Where(static c => c.Name != ExitButton).ToList();
                if (controls.Count == 0) goto default;
                var control = controls[random.Next(controls.Count)];
                Drag(Pixel.Of(control.Rectangle));
                return $"press {control.Name}";
            case < 12:
                if (Scene.Find<GameControllerVexo>() is not { IsActiveAndEnabled: true }) goto default;
                Player.Move();
                return "a move";
            case < 15:
                var positions = Enumerable.Range(0, random.Next(2, 10)).Select(_ => RandomPosition());
                Drag([.. positions]);
                return "drag";
            case 15:
                PressEscape(wait: OffscreenHost.FrameSeconds);
                return "escape";
            case 16:
                Host.SetState(focused: false, paused: random.Next(2) == 0);
                Host.Run(1);
                Host.SetState(focused: true, paused: false);
                return "lose focus";
            case 17:
                Host.Resize(random.Next(300, 1200), random.Next(400, 1300));
                Host.Frames(2);
                return "resize";
            default:
                Host.Run(random.NextDouble() * 2);
                return "wait";
        }
    }

    /// <summary>
    /// With a single position this is a click. The pointer moves there before the press, so that
    /// the press lands on the target, and stays down for at least one frame per position.
    /// </summary>
    void Drag(params Vector2[] positions)
    {
        InputFeed.Move(positions[0]);
        InputFeed.Press();
        foreach (var position in positions)
        {
            InputFeed.Move(position);
            Host.Frames(random.Next(1, 4));
        }

        InputFeed.Release();
        Host.Frames(random.Next(1, 40));
    }

    string LastActions() => string.Join(", ", actions.TakeLast(12));
}
