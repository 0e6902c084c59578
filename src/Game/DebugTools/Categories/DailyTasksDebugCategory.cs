namespace Zorvane.Scripts.DebugTools;

/// <summary>Debug options for missions.</summary>
public sealed class DailyTasksDebugCategory(
    IZorvaneNavigation navigation, IDebugMissionsConfigSwitch missionsConfig, IMissionsEntryPoint missions)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Daily Tasks";

    protected override IEnumerable<DebugItem> GetCategoryItems()
    {
        yield return DebugItem.Toggle(
            "Use Debug Daily Tasks",
            missionsConfig.UseDebugConfig,
            _ => TaskExtensions.RunTask(() => DebugHelper.ShowRestartAppPopup(Navigation)),
            isPublic: true);
        if (!missions.MissionsEnabled) yield break;

        yield return DebugItem.Action("Reset missions", ResetMissions);
        yield return DebugItem.Action("Complete all missions", CompleteAllMissions);
        yield return DebugItem.Integer("Setup Xp", $"{Manager.GetCumulativeXp()}", Manager.DebugSetupXp);
        foreach (var type in GetActiveMissions())
        {
            yield return DebugItem.Integer(
                type, GetMissionCurrentValue(type), value => SetMissionCurrentValue(type, value));
        }
    }

    IMissionsManager Manager => missions.Manager;

    void ResetMissions() => ChangeMissions(static _ => true, static mission => mission.DebugResetMission());

    /// <summary>Completes all missions except the daily goal, which is reset.</summary>
    void CompleteAllMissions()
    {
        ChangeMissions(static type => !IsDailyGoal(type), static mission => mission.DebugCompleteMission());
        ChangeMissions(IsDailyGoal, static mission => mission.DebugResetMission());
    }

    static bool IsDailyGoal(string type) => type == MissionTypes.CollectXMissionsKey;

    IEnumerable<string> GetActiveMissions() => MissionTypes.All.Where(type => FindMission(type) is not null);

    /// <summary>Returns the first mission of this type, or null if there is none.</summary>
    Mission? FindMission(string type) => Manager.GetMissions().FirstOrDefault(mission => mission.Type == type);

    string GetMissionCurrentValue(string type)
    {
        var mission = FindMission(type);
        return mission is null ? "N/A" : $"{mission.GetMissionData().CurrentProgressValue}";
    }

    void SetMissionCurrentValue(string type, int value) =>
        ChangeMissions(type.Equals, mission => mission.DebugSetupCurrentValue(value));

    void ChangeMissions(Predicate<string> typeFilter, Action<Mission> change)
    {
        foreach (var mission in Manager.GetMissions())
        {
            if (typeFilter(mission.Type)) change(mission);
        }
        Manager.Refresh();   // updates the number of rewards to collect
    }
}
