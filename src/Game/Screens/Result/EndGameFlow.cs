/*
 * Listens for the end of the game until disposed, and then shows the result screen after a short
 * pause and connects its new-game and back choices to the navigation and the exit behaviour.
 */
using Zorvane.Engine;
using Zorvane.Scripts.Game;

namespace Zorvane.Scripts.Screens;

/// <summary>Leads from the last move of a game to its result, and on to what the player chooses there.</summary>
public sealed class EndGameFlow : IDisposable
{
    const int LastLookMilliseconds = 900;

    readonly GameScreen screen;
    readonly GameCycleEvents events;
    readonly IZorvaneNavigation navigation;
    readonly IGameExitBehaviour exit;

    public EndGameFlow(GameScreen screen, GameCycleEvents events, IZorvaneNavigation navigation, IGameExitBehaviour exit)
    {
        (this.screen, this.events, this.navigation, this.exit) = (screen, events, navigation, exit);
        events.GameOver += ShowResult;
    }

    public void Dispose() => events.GameOver -= ShowResult;

    void ShowResult(GameFinalResult result) => TaskExtensions.RunTask(async () =>
    {
        // The lock covers only the delay, so input is released before the result screen is pushed.
        using (navigation.LockInput("ShowEndAnimationFull")) await Time.Delay(LastLookMilliseconds);
        // The game screen may have gone during the delay, in which case no result is shown.
        if (!screen.Alive()) return;
        var popup = navigation.Push<EndGameScreen, GameFinalResult>(result, animated: true);
        popup.OnNewGame += () => navigation.PushNewGame(screen.GetIntentForRestart(ScreenNames.GameEndScreen), "game_end_new_game", null, skipOfflineBlockCheck: false);
        popup.OnBack += () => exit.ReturnFromGame(ScreenNames.GameEndScreen);
    });
}
