namespace Zorvane.Missions;

/// <summary>A list of missions. Collected rewards fly from the cards to the player's level.</summary>
public sealed partial class MissionsScreenView : Component
{
    const int StarsPerReward = 8;

    public MissionsListView listView = null!;
    /// <summary>Counts down to the next missions.</summary>
    public TimerView? timerView;
    /// <summary>The timer and its label. Hidden when the time is up.</summary>
    public SceneObject? timerRow;
    /// <summary>The button that collects all rewards. Hidden when there are none to collect.</summary>
    public SceneObject? collectAll;
    public ParticleSystem collectParticles = null!;

    /// <summary>Raised when the player clicks a mission's play button. The argument is the mission's UUID.</summary>
    public event Action<string>? GoButtonClicked;
    /// <summary>Raised when the player clicks a mission's collect button. The argument is the mission's UUID.</summary>
    public event Action<string>? CollectButtonClicked;

    /// <summary>Creates the list, which shows the missions as the player last saw them.</summary>
    public void Setup(DateTime allocationEndTime, IReadOnlyList<MissionData> missions)
    {
        listView.SetItems(missions);
        foreach (var cell in listView.Cells)
        {
            var card = cell.MissionView;
            card.GoButtonClicked += uuid => GoButtonClicked?.Invoke(uuid);
            card.CollectButtonClicked += uuid => CollectButtonClicked?.Invoke(uuid);
            card.RewardCollected += from => collectParticles.Emit(StarsPerReward, from.rewardOrigin.WorldCenter);
        }

        if (timerView.Alive())
        {
            timerRow!.SetActive(Time.Local < allocationEndTime);
            timerView.Init(allocationEndTime, () => timerRow.SetActive(false));
        }

        UpdateCollectAllButton(missions);
        MissionsLog.Write("Screen set up properly with", missions);
    }

    /// <summary>Animates what has changed since the player last saw the missions.</summary>
    public void Refresh(IReadOnlyList<MissionData> missions)
    {
        listView.RefreshItems(missions);
        UpdateCollectAllButton(missions);
    }

    public void SortItems() => listView.SortItems();

    void UpdateCollectAllButton(IReadOnlyList<MissionData> missions)
    {
        if (!collectAll.Alive()) return;

        collectAll.SetActive(missions.Any(static mission => mission.State == MissionProgressState.Completed));
    }
}
