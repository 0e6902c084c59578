using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class OnboardingTests : GameTest
{
    static GameControllerVexo Game => Player.Game;
    static GameTutorialController Tutorial => Scene.Find<GameTutorialController>()!;
    static float HandAlpha => Scene.Find<TutorialHand>()!.Get<CanvasGroup>()!.Alpha;
    static UIScreenWithoutIntent Screen => RunningGame.Shown;

    void StartAsNewPlayer()
    {
        Prefs.DeleteAll();
        PrefsEx.SetBool("QRV_SDK_EnableDebugLogs", true);
        Program.Start();
    }

    [Fact]
    public void A_new_player_learns_to_clear_a_row_a_column_and_a_square_before_the_first_game()
    {
        StartAsNewPlayer();
        Assert.False(Scene.Find<CollectionEventsProgressView>()!.Object.ActiveInHierarchy);   // one thing at a time
        foreach (var step in (string[])["row", "column", "region"])
        {
            Assert.IsType<GameScreenTutorial>(Screen);
            Host.Run(2);
            Assert.All(Game.FieldController.Sockets,
                static cell => Assert.Equal(Vector3.One, (cell.Tile ?? (Component)cell).Rectangle.LocalScale));
            var target = Tutorial.Move!.Target;
            Player.Drag(Game.figureControllers[1], target + new Coord(0, 1));
            Assert.True(Tutorial.IsMoveActive, "A drop beside the gap is refused");
            Assert.False(Game.figureControllers[1].IsEmpty);

            Player.Drag(Game.figureControllers[1], target);
            Assert.False(Tutorial.IsMoveActive);
            Assert.DoesNotContain(Game.FieldController.Sockets, static cell => cell.IsOccupied);
            Host.Run(1.5);
            Assert.Contains(Events, told => told.Event.ArgumentValue == $"onboarding_complete_{step}");
        }
        Assert.IsType<GameScreen>(Screen);
        Assert.False(Game.GameIntent.Tutorial);
        AssertNothingFailed();

        Restart();
        Program.Start();
        Assert.IsType<HomeScreen>(Screen);
    }

    [Fact]
    public void The_lessons_can_be_skipped_after_a_question()
    {
        StartAsNewPlayer();
        Player.Hold(Game.figureControllers[1], Tutorial.Move!.Target);
        PressEscape();
        Assert.False(Game.figureControllers[1].IsDragging);
        InputFeed.Release();
        Assert.IsType<PopupSkipTutorialScreen>(Screen);
        var asked = Events.Last(static e => e.Name == "Screen_Shown").Event;
        Assert.Equal(("Tutorial", "Tutorial", "stage", "Skip"),
            (asked.GameType, asked.ScreenName, asked.ArgumentType, asked.ArgumentValue));
        ((SimplePopup)Screen).NoButtonClicked();
        Host.Run(1);
        Assert.IsType<GameScreenTutorial>(Screen);
        Assert.False(ZorvaneTutorialManager.OnboardingTutorialCompleted);

        PressEscape();
        ((SimplePopup)Screen).YesButtonClicked();
        Host.Run(1);
        Assert.Equal([typeof(GameScreen)], RunningGame.Screens.Select(static screen => screen.GetType()));
        Assert.True(ZorvaneTutorialManager.OnboardingTutorialCompleted);
    }

    [Theory]
    [InlineData("lobby", typeof(HomeScreen))]
    [InlineData("daily_game", typeof(GameScreen))]
    [InlineData("nowhere", typeof(GameScreen))]
    public void After_the_lessons_comes_what_the_settings_ask_for_or_else_a_classic_game(string asked, Type screen)
    {
        StartAsNewPlayer();
        SDK.RemoteConfig.NewValuesFetched(new() { ["starting_game_mode_after_onboarding"] = asked });
        Tutorial.EndTutorial();
        Host.Run(1);
        Assert.IsType(screen, Assert.Single(RunningGame.Screens, static open => open is HomeScreen or GameScreen));
    }

    [Fact]
    public void The_first_game_has_all_that_others_have()
    {
        Program.LoadForNewPlayer();
        Host.Run(4);
        Tutorial.EndTutorial();
        Host.Run(2);
        var screen = Assert.IsType<GameScreen>(Screen);
        Assert.True(screen.GetInChildren<PowerUpsContainerView>() is { containerRoot.ActiveSelf: true });
        Assert.NotNull(screen.GetInChildren<CollectionEventsProgressView>());
        Assert.True(screen.restartButtonEnable!.values[0].Objects[0]!.ActiveSelf);
    }

    /// <summary>The last lesson may end while the question about skipping closes, which holds all input.</summary>
    [Fact]
    public void A_popup_that_closes_does_not_hold_up_the_first_game()
    {
        StartAsNewPlayer();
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
    public void Only_the_figure_that_is_asked_for_can_be_used()
    {
        StartAsNewPlayer();
        Assert.Equal([true, false, true], Game.figureControllers.Select(static figure => figure.Inactive));
        Assert.False(Tutorial.CheckMove([new(3, 4)], Game.figureControllers[0]));
        // Each axis counts for itself, so the corner may be a cell that the figure leaves free.
        Assert.True(Tutorial.CheckMove([new(3, 5), new(4, 4)], Game.figureControllers[1]));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_hand_rests_while_a_figure_is_held_or_the_board_covered(bool isHeld)
    {
        StartAsNewPlayer();
        if (isHeld)
        {
            InputFeed.Move(Pixel.Of(Game.figureControllers[1].Rectangle));
            InputFeed.Press();
            Host.Frame();
        }
        else PressEscape();
        Host.Resize(700, 900);   // which draws the hints again
        Host.Run(1);
        Assert.Equal(0, HandAlpha);

        if (isHeld) InputFeed.Release();
        else ((SimplePopup)Screen).NoButtonClicked();
        Host.Run(1.2);
        Assert.Equal(1, HandAlpha);
    }

    [Fact]
    public void The_way_to_learn_is_drawn_once_and_not_read_from_a_default()
    {
        Prefs.DeleteAll();
        GlobalRandom.Seed(1);
        var drawn = ZorvaneTutorialManager.AllocationRandomValue;
        Assert.NotEqual(0, drawn);
        Assert.False(ZorvaneTutorialManager.NeedShowCardsTutorial());
        Assert.Equal(drawn, ZorvaneTutorialManager.AllocationRandomValue);
    }

    [Fact]
    public void What_was_explained_is_remembered_with_its_first_time()
    {
        PrefsEx.SetBool("TUTORIAL_MultiGem_FTUE", true);
        ZorvaneTutorialManager.Initialize();
        Assert.False(ZorvaneTutorialManager.IsTutorialAvailable("tile_Gem"));
        ZorvaneTutorialManager.SeeTutorial("tile_100");
        var first = FirstTime("tile_100");
        Host.Run(1);
        ZorvaneTutorialManager.SeeTutorial("tile_100");

        Restart();
        ZorvaneTutorialManager.Initialize();
        Assert.Equal(["tile_Gem", "tile_100"], ZorvaneTutorialManager.GetAllAvailableKeys());
        Assert.Equal(first, FirstTime("tile_100"));

        static DateTime FirstTime(string key) => SimpleStorage.Instance
            .Load<Dictionary<string, ZorvaneTutorialManager.TutorialSaveData>>("tutorial_save_info", null)![key].FirstTimeShowed;
    }
}
