/*
 * Plays five short games as a new player and records which screens cover the lobby after each one,
 * in order.
 */
namespace Zorvane.Game.Tests;

public sealed class FirstDayTests : GameTest
{
    [Fact]
    public void The_lobby_tells_a_new_player_of_one_thing_at_a_time()
    {
        Prefs.DeleteAll();
        Program.Start();
        ZorvaneTutorialManager.Reset();
        Scene.Find<GameTutorialController>()!.EndTutorial();
        Host.Run(2);
        List<string> told = [];
        for (var games = 1; games <= 5; games++)
        {
            // The first start already leads into a game, so only later rounds open one.
            if (games > 1) RunningGame.OpenClassic();
            Host.Run(4);
            Assert.True(Player.Move());
            Player.Game.DebugEndGame(win: false);
            Host.Run(8);
            ZorvaneNavigation.Instance!.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
            Host.Run(3);
            // Notes each screen above the lobby and closes it with Escape until the lobby is
            // shown. Games 2, 3 and 5 must add nothing.
            for (; RunningGame.Shown is not HomeScreen; PressEscape(wait: 3)) told.Add($"{games}: {RunningGame.Shown.GetType().Name}");
        }
        Assert.Equal([$"1: {nameof(OnboardingTutorialScreen)}", $"4: {nameof(PopupProgressionEventsSurfacing)}"], told);
        AssertNothingFailed();
    }
}
