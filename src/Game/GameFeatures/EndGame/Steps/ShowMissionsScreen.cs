namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>
/// Shows new mission progress, if the player has made any in this level. Remote config decides whether they can collect
/// rewards on this screen.
/// </summary>
public sealed class ShowMissionsScreen(
    IZorvaneNavigation navigation, IMissionsEntryPoint missions, IRemoteConfig remoteConfig) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        var level = result.Game.GameLogicProvider.GetLevelId();
        if (!missions.MissionsEnabled || !missions.Manager.HasAnyProgressForLevel(level))
        {
            return FlowExecutionResult.Continue;
        }

        var progress = missions.Manager.CreateMissionEndGameScreenIntent(level, result.GameMode);
        UIScreenWithoutIntent screen = remoteConfig.GetBool("tasks_xp_on_game_end")
            ? navigation.Push<NewMissionsEndGameScreen, MissionsEndGameScreenIntent>(progress, animated: true)
            : navigation.Push<MissionsEndGameScreen, MissionsEndGameScreenIntent>(progress, animated: true);

        result.Game.screen.HideAllButBoard();
        await screen.AwaitScreen();
        return FlowExecutionResult.Continue;
    }
}
