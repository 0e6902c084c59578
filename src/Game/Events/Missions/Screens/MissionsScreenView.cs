namespace Zorvane.Missions;

/// <summary>Missions to play and to collect. What they pay flies from their cards to the player's level.</summary>
public sealed partial class MissionsScreenView : Component
{
    const int StarsPaid = 8;

    public MissionsListView listView = null!;
    /// <summary>Counts down to other missions.</summary>
    public TimerView? timerView;
    /// <summary>The timer with its words; gone while the missions are late.</summary>
    public SceneObject? timerRow;
    public ParticleSystem collectParticles = null!;

    /// <summary>The player wants to play for the mission with this uuid, or to have what it pays.</summary>
    public event Action<string>? GoButtonClicked, CollectButtonClicked;

    /// <summary>Shows the missions as the player saw them last.</summary>
    public void Setup(DateTime allocationEndTime, IReadOnlyList<MissionData> missions)
    {
        listView.SetItems(missions);
        foreach (var cell in listView.Cells)
        {
            cell.MissionView.GoButtonClicked += uuid => GoButtonClicked?.Invoke(uuid);
            cell.MissionView.CollectButtonClicked += uuid => CollectButtonClicked?.Invoke(uuid);
            cell.MissionView.Paid += mission => collectParticles.Emit(StarsPaid, mission.payingPlace.WorldMiddle);
        }
        if (timerView.Alive())
        {
            timerRow!.SetActive(Time.Local < allocationEndTime);
            timerView.Init(allocationEndTime, () => timerRow.SetActive(false));
        }
        MissionsLog.Note("Screen set up properly with", missions);
    }

    /// <summary>Lets the player see what has happened since.</summary>
    public void Refresh(IReadOnlyList<MissionData> missions) => listView.RefreshItems(missions);
    public void SortItems() => listView.SortItems();
}
