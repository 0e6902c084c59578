using System.Collections;

namespace Zorvane.Missions;

/// <summary>Missions to play and to collect. What they pay flies from their cards to the player's level.</summary>
public sealed partial class MissionsScreenView : Component
{
    const int StarsPaid = 8;
    /// <summary>Between two questions for missions that are late: the clocks of players and servers differ.</summary>
    const float AskAgainSeconds = 30;

    public MissionsListView listView = null!;
    /// <summary>Counts down to other missions.</summary>
    public TimerView? timerView;
    /// <summary>The timer with its words.</summary>
    public SceneObject? timerRow;
    public ParticleSystem collectParticles = null!;

    Routine? asking;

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
        if (timerView.Alive()) CountDown(allocationEndTime);
        MissionsLog.Note("Screen set up properly with", missions);
    }

    /// <summary>Lets the player see what has happened since.</summary>
    public void Refresh(IReadOnlyList<MissionData> missions) => listView.RefreshItems(missions);
    public void SortItems() => listView.SortItems();

    /// <summary>Shows the time until the next missions. When it is over, the timer is hidden and the server is asked for them.</summary>
    void CountDown(DateTime end)
    {
        Stop(asking);
        var isAhead = Time.Local < end;
        timerRow!.SetActive(isAhead);
        if (isAhead) timerView!.Init(end, () => CountDown(end));
        else asking = Run(AskForOthers());
    }

    static IEnumerator AskForOthers()
    {
        while (true)
        {
            SDK.GameServer.ForceReinit();
            yield return Wait.Seconds(AskAgainSeconds);
        }
    }
}
