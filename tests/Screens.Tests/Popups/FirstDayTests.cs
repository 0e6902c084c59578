/*
 * Follows new players through their first games and launches to see which popups meet them in the
 * lobby. Both tests drive the running game by moves, links and key presses, and let time pass
 * after each step so that screens can open.
 */
namespace Zorvane.Game.Tests;

public sealed class FirstDayTests : GameTest
{
    [Fact]
    public void The_lobby_introduces_features_to_new_players_one_at_a_time()
    {
        Prefs.DeleteAll();
        Program.Start();
        ZorvaneTutorialManager.Reset();
        Scene.Find<GameTutorialController>()!.EndTutorial();
        Host.Run(2);

        List<string> popups = [];
        for (var games = 1; games <= 5; games++)
        {
            // The first game is already open once the tutorial has ended, so only later rounds
            // open one.
            if (games > 1) RunningGame.OpenClassic();
            Host.Run(4);
            Assert.True(Player.Move());
            Player.Game.DebugEndGame(win: false);
            Host.Run(8);

            var navigation = ZorvaneNavigation.Instance!;
            navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
            Host.Run(3);
            // Closing popups down to the home screen also yields their names, so a popup after the
            // wrong game changes the list.
            foreach (var popup in Player.CloseUntil<HomeScreen>(wait: 3)) popups.Add($"after game {games}: {popup}");
        }

        Assert.Equal(
            ["after game 1: OnboardingTutorialScreen", "after game 3: PopupProgressionEventsSurfacing"], popups);
        AssertNothingFailed();
    }

    [Fact]
    public void Players_who_launch_into_a_game_are_asked_for_notifications_in_the_lobby()
    {
        Program.Start();
        Restart();

        // The link arrives before the start, so this launch leads into a game and the lobby comes
        // only later.
        Host.OpenLink("zorvane://open?action=classic_game");
        Program.Start();
        Host.Run(3);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        PressEscape(wait: 3);
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        Assert.Equal(PermissionStatus.Authorized, SDK.PushNotifications.PermissionStatus);
    }
}
