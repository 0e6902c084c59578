/*
 * Follows the player from the end of a game to the next level, the map, the daily challenge or the
 * lobby. As a rule a test starts the program, prepares the journey or the server config, opens a
 * game and calls End, which forces the result and waits for its screen. From there it clicks on
 * and checks the screens or the mode of the new game. Two tests take a shorter way: one counts
 * finished games directly, the other opens a result straight away.
 */
namespace Zorvane.Game.Tests;

/// <summary>Where the result of a game leads on.</summary>
public sealed class EndGameChoicesTests : GameTest
{
    /// <summary>
    /// Needs an open game and leaves the player on its result. How long the final animation takes
    /// can differ, so it polls second by second, up to 20 times, and fails if the result has not
    /// come by then.
    /// </summary>
    void End(bool win)
    {
        Host.Run(5);
        Player.Game.DebugEndGame(win);
        for (var waited = 0; waited < 20 && RunningGame.Shown is not EndGameScreen; waited++) Host.Run(1);
        Assert.IsType<EndGameScreen>(RunningGame.Shown);
        // The result ignores clicks at first, and callers click right away.
        Host.Run(1);
    }

    /// <summary>The first level gives nothing that the map would have to show.</summary>
    [Fact]
    public void A_won_journey_level_leads_to_the_next_one_and_a_lost_one_to_the_map()
    {
        Program.Start();
        Finish(PreparedJourney.Open(won: 1, seen: 1));
        Host.Run(3);
        SingleInstance<ProgressionEventManager>.Instance!.OpenNextGame("Map", cancelIfBlockingOfflineMatch: false, placement: "");
        End(win: true);
        var won = Player.Game.GameInfo.LevelInfo!.Number;
        Player.Click("Next level");
        End(win: false);
        // The lost game was the level after the won one, so the click did lead on.
        Assert.Equal(won + 1, Player.Game.GameInfo.LevelInfo!.Number);
        ((EndGameScreen)RunningGame.Shown).OnClickMap();
        Host.Run(3);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);
        AssertNothingFailed();
    }

    [Fact]
    public void The_last_level_of_a_journey_leads_to_the_map()
    {
        Program.Start();
        Finish(PreparedJourney.Prepare(won: 0, seen: 0));
        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        var levels = journey.ActiveProgressionEventData!.EventData.Levels;
        // With no reward, no level left to animate and the bonus popup marked as shown, the lack
        // of a next level is what remains to lead to the map.
        levels[^1].Rewards = null;
        // All but the last are won, which leaves that one to be played here.
        PreparedJourney.Win(levels.Count - 1);
        journey.ProgressionSaveManager.SaveEventState(journey.EventId, (ref state) => state.LastAnimatedLevel = levels.Count);
        Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>().ChangeValue(static bonus => bonus.WasUnlockedPopupShown = true);
        journey.OpenNextGame("Lobby", cancelIfBlockingOfflineMatch: false, placement: "");
        End(win: true);
        Assert.True(((EndGameScreen)RunningGame.Shown).ShouldOpenMapForPe());
        journey.OpenNextGame("Lobby", cancelIfBlockingOfflineMatch: false, placement: "");
        Host.Run(3);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);
    }

    [Fact]
    public void A_classic_game_leads_to_the_challenge_of_the_day_once_enough_were_played()
    {
        Program.Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["dc_surface_after"] = 1, ["dc_surface_persists"] = true });
        RunningGame.OpenClassic();
        Host.Run(3);
        Assert.True(Player.Move());
        End(win: false);
        Player.Click("DailyChallenge");
        Host.Run(2);
        Assert.Equal(GameLogic.GameMode.DailyChallenge, Player.Game.CurrentGameMode);
        End(win: false);
        // The record was that of the classic game.
        Assert.Equal(["Screen_Shown type high_score Game_End", "Screen_Shown Daily_Challenge Game_End"],
            Events.Where(static told => told is { Name: "Screen_Shown", Event.ScreenName: "Game_End" }).Select(static told => $"{told}"));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_challenge_of_the_day_is_offered_after_as_many_games_as_the_server_says_and_again_only_where_it_persists(bool persists)
    {
        Program.Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["dc_surface_after"] = 2, ["dc_surface_persists"] = persists });
        List<bool> offered = [];
        for (var game = 1; game <= 3; game++)
        {
            GameLevelStatsManager.Instance.SetGameFinished(ClassicGameUtil.LevelId);
            offered.Add(ZorvaneDailyChallengeManager.ShowDCButtonOnEndGame());
        }
        // With a threshold of 2, the first game is too few, the second brings the offer, and the
        // third brings it again only if it persists.
        Assert.Equal([false, true, persists], offered);
    }

    /// <summary>German has the longest words.</summary>
    [Theory, InlineData(960), InlineData(720)]
    public void All_that_is_offered_lies_in_the_window(int height)
    {
        Program.Start();
        Localization.CurrentCode = "de";
        Host.Resize(540, height);
        // Zero offers the challenge although no game has been counted.
        SDK.RemoteConfig.NewValuesFetched(new() { ["dc_surface_after"] = 0, ["dc_surface_persists"] = true });
        var screen = Finish(DebugGame.End(GameLogic.ScoreMode.Basic, win: false));
        Host.Run(1);
        var window = screen.Rectangle.WorldArea();
        Button[] offered = [.. screen.GetAllInChildren<Button>()];
        // Without this the check below would also pass if the button were missing.
        Assert.Contains(offered, static button => button.Name == "DailyChallenge");
        Assert.All(offered, button =>
        {
            var area = button.Rectangle.WorldArea();
            // The button's own width is taken off the upper bound, so its far edge counts too: in
            // a window from 0 to 540, one of 200 may start at 340 at most.
            Assert.InRange(area.X, window.X, window.X + window.Width - area.Width);
            Assert.InRange(area.Y, window.Y, window.Y + window.Height - area.Height);
        });
    }

    /// <summary>The map is where a game of its journey has ended.</summary>
    [Theory]
    [InlineData(typeof(HomeScreen)), InlineData(typeof(ProgressionEventNavigationScreen))]
    public void A_minigame_leads_back_to_where_the_player_came_from(Type lobby)
    {
        Program.Start();
        // The program starts in the home screen; the map has to be reached by way of a lost
        // journey level.
        if (lobby == typeof(ProgressionEventNavigationScreen))
        {
            Finish(PreparedJourney.Open(won: 1, seen: 1));
            SingleInstance<ProgressionEventManager>.Instance!.OpenNextGame("Map", cancelIfBlockingOfflineMatch: false, placement: "");
            End(win: false);
            ((EndGameScreen)RunningGame.Shown).OnClickMap();
        }
        Host.Run(3);
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        End(win: true);
        Player.Click("Continue");
        Assert.IsType(lobby, Assert.Single(RunningGame.Screens));
    }

    /// <summary>Testers open one from anywhere.</summary>
    [Fact]
    public void A_minigame_in_the_middle_of_the_lessons_leads_out_too()
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = false;
        Program.Start();
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        Host.Run(2);
        PressEscape(wait: 2);
        // An interface is not the exact type of an object, so a looser match is needed.
        Assert.IsType<ILobbyScreen>(RunningGame.Shown, exactMatch: false);
    }
}
