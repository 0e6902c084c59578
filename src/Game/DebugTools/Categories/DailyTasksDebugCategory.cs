namespace Zorvane.Scripts.DebugTools;

/// <summary>The missions.</summary>
public sealed class DailyTasksDebugCategory(
    IZorvaneNavigation navigation, IDebugMissionsConfigSwitch missionsConfig, IMissionsEntryPoint missions) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Daily Tasks";

    protected override IEnumerable<DebugItem> GetCategoryItems()
    {
        yield return DebugItem.Toggle(
            "Use Debug Daily Tasks", missionsConfig.UseDebugConfig,
            _ => TaskExtensions.RunTask(() => DebugHelper.ShowRestartAppPopup(Navigation)), isPublic: true);
        if (!missions.MissionsEnabled) yield break;
        var manager = missions.Manager;
        yield return DebugItem.Action("Reset missions", () => ResetMissions(manager));
        yield return DebugItem.Action("Complete all missions", () => CompleteAllMissions(manager));
        yield return DebugItem.Integer("Setup Xp", $"{manager.GetCumulativeXp()}", manager.DebugSetupXp);
        foreach (var type in MissionTypes.All)
            if (manager.GetMissions().FirstOrDefault(mission => mission.Type == type) is { } first)
                yield return DebugItem.Integer(
                    type, $"{first.GetMissionData().CurrentProgressValue}",
                    value => Change(manager, type.Equals, mission => mission.DebugSetupCurrentValue(value)));
    }

    static void ResetMissions(IMissionsManager manager) => Change(manager, static _ => true, static mission => mission.DebugResetMission());

    /// <summary>All but the goal of the day, which begins anew.</summary>
    static void CompleteAllMissions(IMissionsManager manager)
    {
        Change(manager, static type => type != MissionTypes.CollectXMissionsKey, static mission => mission.DebugCompleteMission());
        Change(manager, static type => type == MissionTypes.CollectXMissionsKey, static mission => mission.DebugResetMission());
    }

    static void Change(IMissionsManager manager, Predicate<string> isMeant, Action<Mission> change)
    {
        foreach (var mission in manager.GetMissions())
            if (isMeant(mission.Type)) change(mission);
        manager.Refresh();   // tells how many wait to pay now
    }
}
