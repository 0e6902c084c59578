/*
 * Resets, completes and edits missions, and switches their debug configuration on or off. Changes
 * to missions go through ChangeMissions, which applies an action to those that pass a filter and
 * then refreshes the manager.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Debug options for missions, which are also called daily tasks.</summary>
public sealed class DailyTasksDebugCategory(
    IZorvaneNavigation navigation, IDebugMissionsConfigSwitch missionsConfig, IMissionsEntryPoint missions)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Daily Tasks";

    /// <summary>
    /// Read from the entry point at each use. GetCategoryItems touches it only after checking that
    /// missions are enabled.
    /// </summary>
    IMissionsManager Manager => missions.Manager;

    protected override IEnumerable<DebugItem> GetCategoryItems()
    {
        yield return DebugItem.Toggle(
            "Use Debug Daily Tasks",
            missionsConfig.UseDebugConfig,
            changed: _ => TaskExtensions.RunTask(() => DebugHelper.ShowRestartAppPopup(Navigation)),
            isPublic: true);
        // With missions disabled, the list ends here and the configuration toggle is its only
        // item.
        if (!missions.MissionsEnabled) yield break;

        yield return DebugItem.Action("Reset missions", ResetMissions);
        yield return DebugItem.Action("Complete all missions", CompleteAllMissions);
        yield return DebugItem.Integer("Setup Xp", $"{Manager.GetCumulativeXp()}", Manager.DebugSetupXp);
        // Items follow the order of MissionTypes.All, and types without a mission are skipped. If
        // several missions had the same type, the first would supply the number shown, but
        // SetProgress would change them all.
        foreach (var type in MissionTypes.All)
        {
            var mission = Manager.GetMissions().FirstOrDefault(mission => mission.Type == type);
            if (mission is null) continue;

            var progress = mission.GetMissionData().CurrentProgressValue;
            yield return DebugItem.Integer(type, $"{progress}", value => SetProgress(type, value));
        }
    }

    void ResetMissions() => ChangeMissions(static _ => true, static mission => mission.DebugResetMission());

    /// <summary>Completes all missions except the daily goal, which is reset.</summary>
    void CompleteAllMissions()
    {
        ChangeMissions(static mission => !IsDailyGoal(mission), static mission => mission.DebugCompleteMission());
        // This must come last, because each completed mission advances the daily goal.
        ChangeMissions(IsDailyGoal, static mission => mission.DebugResetMission());
    }

    static bool IsDailyGoal(Mission mission) => mission.GetMissionData().IsDailyGoal;

    void SetProgress(string type, int value) =>
        ChangeMissions(mission => mission.Type == type, mission => mission.DebugSetupCurrentValue(value));

    /// <summary>
    /// Refresh runs once after the loop, even if no mission passed the filter. CompleteAllMissions
    /// therefore refreshes twice, the first time before the daily goal is reset.
    /// </summary>
    void ChangeMissions(Predicate<Mission> filter, Action<Mission> change)
    {
        foreach (var mission in Manager.GetMissions())
        {
            if (filter(mission)) change(mission);
        }
        Manager.Refresh();   // updates the number of rewards to collect
    }
}
