/*
 * Follows a new player through the tutorial and into the first game, and checks how seen tutorials
 * are stored. StartAsNewPlayer clears the preferences and starts the program, which then opens the
 * tutorial instead of the lobby. Tests either play the lessons with the middle figure, skip them
 * through the popup, or call EndTutorial directly to reach what comes after. The static properties
 * look up the current screen, board and tutorial on each access, since these change along the way.
 * Restart keeps the saved data, so that a second start shows what was remembered.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class OnboardingTests : GameTest
{
    static GameControllerVexo Game => Player.Game;
    static GameTutorialController Tutorial => Scene.Find<GameTutorialController>()!;
    static float HandAlpha => Scene.Find<TutorialHand>()!.Get<CanvasGroup>()!.Alpha;
    static UIScreenWithoutIntent Screen => RunningGame.CurrentScreen;

    /// <summary>
    /// The preferences must be empty before the program starts, or it would not begin with the
    /// tutorial. The flag is set after the deletion, which would otherwise remove it.
    /// </summary>
    void StartAsNewPlayer()
    {
        Prefs.DeleteAll();
        PrefsEx.SetBool("QRV_SDK_EnableDebugLogs", true);
        Program.Start();
    }

    [Fact]
    public void A_new_player_learns_to_clear_a_row_a_column_and_a_box_before_the_first_game()
    {
        StartAsNewPlayer();
        // Hidden to keep the focus on the tutorial.
        Assert.False(Scene.Find<CollectionEventsProgressView>()!.Object.ActiveInHierarchy);

        // Each pass plays one lesson to its end, and the next pass relies on the following lesson
        // having opened by itself.
        foreach (var step in (string[])["row", "column", "region"])
        {
            Assert.IsType<GameScreenTutorial>(Screen);
            Host.Run(2);
            // Measures the tile where a cell has one and otherwise the cell itself. All must have
            // reached full size before the lesson is played.
            Assert.All(Game.FieldController.Sockets,
                static cell => Assert.Equal(Vector3.One, (cell.Tile ?? (Component)cell).Rectangle.LocalScale));

            Assert.Equal(step, Scene.Find<GameScreenTutorial>()!.lessonAnimator.Current.Name, ignoreCase: true);

            var target = Tutorial.Move!.Target;
            List<Coord> gap = [];
            // Fills gap with the cells that the middle figure would cover at the target.
            Game.FieldController.TryFillPlaceFigure(gap, Game.figureControllers[1].FigureItem!, target);
            var marked = Game.FieldController.Sockets.Where(static cell => cell.hintImage!.Enabled);
            // The hints must mark exactly these cells, none missing and none extra. Their order
            // does not matter.
            Assert.Equivalent(gap, marked.Select(static cell => cell.Coordinate), strict: true);

            // One row above the target. The drop must be refused, with the move still open and the
            // figure back in its slot.
            Player.Drag(Game.figureControllers[1], target + new Coord(0, 1));
            Assert.True(Tutorial.IsMoveActive, "A drop beside the gap was accepted");
            Assert.False(Game.figureControllers[1].IsEmpty);

            Player.Drag(Game.figureControllers[1], target);
            Assert.False(Tutorial.IsMoveActive);
            // The right drop clears everything the lesson had placed, so the board is empty.
            Assert.DoesNotContain(Game.FieldController.Sockets, static cell => cell.IsOccupied);

            Host.Run(1.5);
            Assert.Contains(Events, e => e.Event.ArgumentValue == $"onboarding_complete_{step}");
        }

        Assert.IsType<GameScreen>(Screen);
        Assert.False(Game.GameIntent.Tutorial);
        // Points made in the tutorial must not count as a best score.
        Assert.Equal(0, SavesManager.UserInfo.Value.MaxScore);
        AssertNothingFailed();

        // The finished tutorial has to be remembered, so the second start leads to the lobby.
        Restart();
        Program.Start();
        Assert.IsType<HomeScreen>(Screen);
    }

    [Fact]
    public void The_tutorial_can_be_skipped_after_confirmation()
    {
        StartAsNewPlayer();
        // The figure is still in hand when Escape is pressed, so opening the popup has to end the
        // drag before the pointer is released.
        Player.Hold(Game.figureControllers[1], Tutorial.Move!.Target);

        PressEscape();
        Assert.False(Game.figureControllers[1].IsDragging);
        InputFeed.Release();
        Assert.IsType<PopupSkipTutorialScreen>(Screen);
        var asked = Events.Last(static e => e.Name == "Screen_Shown").Event;
        Assert.Equal("Tutorial", asked.GameType);
        Assert.Equal("Tutorial", asked.ScreenName);
        Assert.Equal("stage", asked.ArgumentType);
        Assert.Equal("Skip", asked.ArgumentValue);

        ((SimplePopup)Screen).NoButtonClicked();
        Host.Run(1);
        Assert.IsType<GameScreenTutorial>(Screen);
        Assert.False(ZorvaneTutorialManager.OnboardingTutorialCompleted);

        PressEscape();
        ((SimplePopup)Screen).YesButtonClicked();
        Host.Run(1);
        // The tutorial and the popup must both be gone, with the game as the only screen.
        Assert.Equal([typeof(GameScreen)], RunningGame.Screens.Select(static screen => screen.GetType()));
        Assert.True(ZorvaneTutorialManager.OnboardingTutorialCompleted);
    }

    /// <summary>
    /// The last mode is unknown and must fall back to a game.
    /// </summary>
    [Theory]
    [InlineData("lobby", typeof(HomeScreen))]
    [InlineData("daily_game", typeof(GameScreen))]
    [InlineData("nowhere", typeof(GameScreen))]
    public void The_tutorial_leads_to_the_configured_screen_or_else_to_a_classic_game(string mode, Type screen)
    {
        StartAsNewPlayer();
        SDK.RemoteConfig.NewValuesFetched(new() { ["starting_game_mode_after_onboarding"] = mode });
        Tutorial.EndTutorial();
        Host.Run(1);
        // Other screens may be open as well, but there must be exactly one lobby or game among
        // them.
        Assert.IsType(screen, Assert.Single(RunningGame.Screens, static open => open is HomeScreen or GameScreen));
    }

    [Fact]
    public void The_first_game_after_the_tutorial_has_power_ups_event_progress_and_a_restart_button()
    {
        Program.LoadForNewPlayer();
        Host.Run(4);
        // Power-ups are hidden during the tutorial, which shows that the later check sees a real
        // change.
        Assert.False(HasPowerUps());
        Tutorial.EndTutorial();
        Host.Run(2);

        var screen = Assert.IsType<GameScreen>(Screen);
        Assert.True(HasPowerUps());
        Assert.NotNull(screen.GetInChildren<CollectionEventsProgressView>());
        Assert.True(screen.restartButtonEnable!.values[0].Objects[0]!.ActiveSelf);

        static bool HasPowerUps() =>
            Screen.GetInChildren<PowerUpsContainerView>() is { containerRoot.ActiveSelf: true };
    }

    /// <summary>The last lesson may end while the skip popup is still closing, which locks all input.</summary>
    [Fact]
    public void The_first_game_opens_only_after_input_is_unlocked()
    {
        StartAsNewPlayer();
        // While the lock is held the tutorial has ended but its screen must stay. Disposing the
        // lock at the end of the block lets the game open.
        using (ZorvaneNavigation.Instance!.LockInput("test"))
        {
            Tutorial.EndTutorial();
            Host.Run(0.5);
            Assert.IsType<GameScreenTutorial>(Screen);
        }

        Host.Run(0.5);
        Assert.IsType<GameScreen>(Screen);
    }

    [Fact]
    public void Only_the_requested_figure_can_be_used()
    {
        StartAsNewPlayer();
        Assert.Equal([true, false, true], Game.figureControllers.Select(static figure => figure.Inactive));
        // This cell is the target itself, so the move is refused because of the figure and not
        // because of the place. In the next check the cells (3, 5) and (4, 4) have their lower
        // left corner at (3, 4) too, and the middle figure is accepted.
        Assert.False(Tutorial.CheckMove([new(3, 4)], Game.figureControllers[0]));

        // The lower left corner of the cells' bounding box must match the target, even if the figure does not cover it.
        Assert.True(Tutorial.CheckMove([new(3, 5), new(4, 4)], Game.figureControllers[1]));
    }

    /// <summary>
    /// In one case the press holds the middle figure, in the other the skip popup covers the board.
    /// Ending either state must bring the hand back to full alpha.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_tutorial_hand_is_hidden_while_a_figure_is_held_or_the_board_is_covered(bool isHeld)
    {
        StartAsNewPlayer();
        if (isHeld)
        {
            InputFeed.Move(Pixel.Of(Game.figureControllers[1].Rectangle));
            InputFeed.Press();
            Host.Frame();
        }
        else PressEscape();

        Host.Resize(700, 900);   // redraws the hints
        Host.Run(1);
        Assert.Equal(0, HandAlpha);

        if (isHeld) InputFeed.Release();
        else ((SimplePopup)Screen).NoButtonClicked();
        Host.Run(1.2);
        Assert.Equal(1, HandAlpha);
    }

    [Fact]
    public void The_random_tutorial_allocation_is_drawn_once_and_kept()
    {
        Prefs.DeleteAll();
        // A fixed seed makes the draw repeatable.
        GlobalRandom.Seed(1);
        var drawn = ZorvaneTutorialManager.AllocationRandomValue;
        Assert.NotEqual(0, drawn);
        // This query runs between the two reads, and it must not cause a new draw.
        Assert.False(ZorvaneTutorialManager.NeedShowCardsTutorial());
        Assert.Equal(drawn, ZorvaneTutorialManager.AllocationRandomValue);
    }

    [Fact]
    public void Seen_tutorials_are_saved_with_the_time_they_were_first_shown()
    {
        // After Initialize, this single flag must count as having seen the tutorial for gems.
        PrefsEx.SetBool("TUTORIAL_MultiGem_FTUE", true);
        ZorvaneTutorialManager.Initialize();
        Assert.False(ZorvaneTutorialManager.IsTutorialAvailable("tile_Gem"));

        ZorvaneTutorialManager.SeeTutorial("tile_100");
        var first = FirstTime("tile_100");
        // Time has to pass here, or a second call that overwrote the first time could go
        // unnoticed.
        Host.Run(1);
        ZorvaneTutorialManager.SeeTutorial("tile_100");

        // From here on the data must come from storage, not from what the manager held in memory.
        Restart();
        ZorvaneTutorialManager.Initialize();
        Assert.Equal(["tile_Gem", "tile_100"], ZorvaneTutorialManager.GetAllAvailableKeys());
        Assert.Equal(first, FirstTime("tile_100"));

        static DateTime FirstTime(string key)
        {
            var saved = SimpleStorage.Instance
                .Load<Dictionary<string, ZorvaneTutorialManager.TutorialSaveData>>("tutorial_save_info", null)!;
            return saved[key].FirstTimeShowed;
        }
    }
}
