/*
 * Feeds mission snapshots from a list provider into a view and turns the view's button events into
 * actions on the missions. The constructor subscribes to the view and sets up the list; Refresh
 * then passes on the current values and marks them as seen. Collecting changes the missions first
 * and then calls Refresh, so the view works from new snapshots. The provider can be a narrower
 * list than the manager's, such as the missions of one finished game, while level data and the end
 * time still come from the manager.
 */
namespace Zorvane.Missions;

/// <summary>Shows missions on a screen, with collectible and active ones first, and handles their buttons.</summary>
public sealed class MissionsScreenController
{
    public sealed class Factory(Container container)
    {
        public MissionsScreenController Create(MissionsScreenView view, IMissionsListProvider missions) =>
            container.Create<MissionsScreenController>(view, missions);
    }

    /// <summary>
    /// The position is the sort rank: Completed 0, Active 1, Collected 2. This differs from the
    /// enum's own values, where Active is 0.
    /// </summary>
    static readonly MissionProgressState[] statesOrder =
        [MissionProgressState.Completed, MissionProgressState.Active, MissionProgressState.Collected];

    readonly MissionsScreenView missionScreenView;
    readonly IMissionsListProvider missionsListProvider;
    readonly IMissionsManager missionsManager;
    readonly IApplicationActionsManager actionsManager;
    readonly IGameModeSelector gameModeSelector;
    readonly MissionsAnalytics analytics;

    /// <summary>
    /// The UUIDs that the view was last set up with, which Refresh compares to the provider's list.
    /// </summary>
    string[] shownMissions = [];

    public MissionsScreenController(
        MissionsScreenView missionScreenView,
        IMissionsListProvider missionsListProvider,
        IMissionsManager missionsManager,
        IApplicationActionsManager actionsManager,
        IGameModeSelector gameModeSelector,
        MissionsAnalytics analytics)
    {
        this.missionScreenView = missionScreenView;
        this.missionsListProvider = missionsListProvider;
        this.missionsManager = missionsManager;
        this.actionsManager = actionsManager;
        this.gameModeSelector = gameModeSelector;
        this.analytics = analytics;

        missionScreenView.GoButtonClicked += GoButtonClicked;
        missionScreenView.CollectButtonClicked += CollectButtonClicked;
        SetupScreenView();
    }

    /// <summary>
    /// Animates what has changed since the player last saw the missions. Rebuilds the list if the missions have been
    /// replaced.
    /// </summary>
    public void Refresh()
    {
        // Compared as sets, so a new order alone does not rebuild the list: after a and b, the
        // pair b and a keeps the cards, while a and c replaces them.
        var currentMissions = missionsListProvider.GetMissions().Select(static mission => mission.Uuid).ToHashSet();
        if (!currentMissions.SetEquals(shownMissions)) SetupScreenView();

        // Must come before OnMissionShowed, which overwrites the previous values. With 2 seen and
        // 5 reached, the view gets 2 and 5; in the reverse order it would get 5 and 5 and have no
        // change to animate.
        missionScreenView.Refresh(GetMissionsInOrder());
        foreach (var mission in missionsListProvider.GetMissions()) mission.OnMissionShowed();
    }

    /// <summary>Refreshes and sorts the missions when the player returns to the screen.</summary>
    public void OnResume()
    {
        Refresh();
        missionScreenView.SortItems();
    }

    public void CollectAll()
    {
        // Collect ignores missions that are not completed, so no filter is needed. The loop runs
        // over a finished array of snapshots, and one refresh at the end covers all rewards.
        foreach (var mission in GetMissionsInOrder()) GetMissionByUuid(mission.Uuid).Collect();
        Refresh();
    }

    void SetupScreenView()
    {
        var missions = GetMissionsInOrder();
        shownMissions = [.. missions.Select(static mission => mission.Uuid)];
        missionScreenView.Setup(missionsManager.AllocationLocalEndTime, missions);
    }

    /// <summary>
    /// Returns the missions sorted by state, then by progress (highest first), then by reward (smallest first).
    /// </summary>
    MissionData[] GetMissionsInOrder() =>
    [
        .. missionsListProvider.GetMissions()
            .Select(static mission => mission.GetMissionData())
            .OrderBy(static mission => Array.IndexOf(statesOrder, mission.State))
            .ThenByDescending(static mission => mission.NormalizedProgress)
            .ThenBy(static mission => mission.RewardAmount),
    ];

    void GoButtonClicked(string uuid)
    {
        GameLogic.GameMode[] modes = [.. GetMissionByUuid(uuid).GetPreferredGameModes()];
        if (modes.Length > 0) gameModeSelector.OpenGame(ScreenNames.MissionsScreen, modes);
        else actionsManager.RunCommand(ApplicationActionsManager.Action.OpenLastGameMode, ScreenNames.MissionsScreen);
    }

    void CollectButtonClicked(string uuid)
    {
        var mission = GetMissionByUuid(uuid);
        // Read before Collect, whose event handlers run at once, so that the log holds the level
        // and XP from before the collection.
        var (level, xp) = missionsManager.GetLevelData();
        analytics.LogDailyMissionsXpCollected(level.Level, xp, uuid, mission.GetMissionData().RewardAmount);
        mission.Collect();
        Refresh();
    }

    /// <summary>
    /// Throws if the provider's current list has no mission with this UUID.
    /// </summary>
    Mission GetMissionByUuid(string uuid) =>
        missionsListProvider.GetMissions().First(mission => mission.Uuid == uuid);
}
