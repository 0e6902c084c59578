namespace Zorvane.Scripts.DebugTools;

/// <summary>Simulates progress in missions, so that testers can see the related screens.</summary>
public static class DebugMissions
{
    /// <summary>The maximum time to wait for the missions. On the first launch, it takes a while until the server has sent them.</summary>
    const float MaxWaitSeconds = 5;

    static IMissionsManager Manager => Scene.Container.Resolve<IMissionsEntryPoint>().Manager;

    /// <summary>Completes two missions without collecting their rewards, and advances most of the others.</summary>
    public static async Task<EmptyLobbyScreenIntent> TabIntent()
    {
        await SimulateProgress(completed: 2);
        return new();
    }

    /// <summary>
    /// Simulates a game in which the player completed the given number of missions, or only advanced one if the number is 0. The game's
    /// board stays visible.
    /// </summary>
    public static async Task<MissionsEndGameScreenIntent> EndGameIntent(int completed)
    {
        (await DebugGame.Open(GameLogic.ScoreMode.Basic)).screen.HideAllButBoard();
        return new([.. (await SimulateProgress(completed)).Take(Math.Max(1, completed)), .. Manager.GetMissions().Where(IsDailyGoal)],
            GameLogic.GameMode.Classic);
    }

    /// <summary>Resets the day's missions, completes the given number of them, and advances most of the others.</summary>
    static async Task<Mission[]> SimulateProgress(int completed)
    {
        await TaskUtils.WaitUntil(static () => Manager.GetMissions().Count > 0, MaxWaitSeconds);
        foreach (var mission in Manager.GetMissions()) mission.DebugResetMission();
        Mission[] missions = [.. Manager.GetMissions().Where(static mission => !IsDailyGoal(mission)).OrderByDescending(GetTarget)];
        for (var i = 0; i < missions.Length; i++)
            if (i < completed) missions[i].DebugCompleteMission();
            else missions[i].DebugSetupCurrentValue(GetTarget(missions[i]) * 2 / (i + 3));
        return missions;
    }

    static bool IsDailyGoal(Mission mission) => mission.GetMissionData().IsDailyGoal;
    static int GetTarget(Mission mission) => mission.GetMissionData().TargetValue;
}
