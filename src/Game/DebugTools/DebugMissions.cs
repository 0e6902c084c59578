namespace Zorvane.Scripts.DebugTools;

/// <summary>Gives a tester missions in progress, to see the screens that follow from it.</summary>
public static class DebugMissions
{
    /// <summary>In seconds: the server's missions arrive some time after the first start.</summary>
    const float LongestWait = 5;

    static IMissionsManager Manager => Scene.Container.Resolve<IMissionsEntryPoint>().Manager;

    /// <summary>Two missions wait to pay, and the others are on their way.</summary>
    public static async Task<EmptyLobbyScreenIntent> TabIntent()
    {
        await Play(completed: 2);
        return new();
    }

    /// <summary>A game that completed so many missions, or else brought one on. Its board is still there.</summary>
    public static async Task<MissionsEndGameScreenIntent> EndGameIntent(int completed)
    {
        (await DebugGame.Open(GameLogic.ScoreMode.Basic)).screen.LeaveOnlyBoard();
        return new([.. (await Play(completed)).Take(Math.Max(1, completed)), .. Manager.GetMissions().Where(IsDailyGoal)],
            GameLogic.GameMode.Classic);
    }

    /// <summary>Resets the day's missions, completes so many of them, and brings the others on a part of their way.</summary>
    static async Task<Mission[]> Play(int completed)
    {
        await TaskUtils.WaitUntil(static () => Manager.GetMissions().Count > 0, LongestWait);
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
