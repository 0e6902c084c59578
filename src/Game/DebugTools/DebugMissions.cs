namespace Zorvane.Scripts.DebugTools;

/// <summary>Simulates progress in missions, so that testers can see the related screens.</summary>
public static class DebugMissions
{
    /// <summary>
    /// The maximum time to wait for the missions. On the first launch, it takes a while until the server has sent them.
    /// </summary>
    const float MaxWaitSeconds = 5;

    static IMissionsManager Manager => Scene.Container.Resolve<IMissionsEntryPoint>().Manager;

    /// <summary>
    /// Completes two missions without collecting their rewards, and makes some progress on others if their targets are
    /// large enough.
    /// </summary>
    public static async Task<EmptyLobbyScreenIntent> TabIntent()
    {
        await SimulateProgress(completed: 2);
        return new();
    }

    /// <summary>
    /// Opens a game, and creates an intent for the missions screen that follows it. The intent contains the given
    /// number of completed missions, or an incomplete one if the number is 0, and the daily goal.
    /// </summary>
    public static async Task<MissionsEndGameScreenIntent> EndGameIntent(int completed)
    {
        var game = await DebugGame.Open(GameLogic.ScoreMode.Basic);
        game.screen.HideAllButBoard();

        var missions = await SimulateProgress(completed);
        var shown = missions.Take(Math.Max(1, completed));
        var dailyGoal = Manager.GetMissions().Where(IsDailyGoal);
        return new([.. shown, .. dailyGoal], GameLogic.GameMode.Classic);
    }

    /// <summary>
    /// Resets the day's missions, completes the given number of them, and makes some progress on others if their
    /// targets are large enough.
    /// </summary>
    static async Task<Mission[]> SimulateProgress(int completed)
    {
        await TaskUtils.WaitUntil(static () => Manager.GetMissions().Count > 0, MaxWaitSeconds);
        foreach (var mission in Manager.GetMissions()) mission.DebugResetMission();

        Mission[] missions =
        [
            .. Manager.GetMissions().Where(static mission => !IsDailyGoal(mission)).OrderByDescending(GetTarget),
        ];
        for (var i = 0; i < missions.Length; i++)
        {
            if (i < completed) missions[i].DebugCompleteMission();
            else missions[i].DebugSetupCurrentValue(GetTarget(missions[i]) * 2 / (i + 3));
        }
        return missions;
    }

    static bool IsDailyGoal(Mission mission) => mission.GetMissionData().IsDailyGoal;
    static int GetTarget(Mission mission) => mission.GetMissionData().TargetValue;
}
