namespace Zorvane.Missions;

/// <summary>A column of cards, one for each mission, below the goal of the day.</summary>
public sealed partial class MissionsListView : Component, IListView<MissionCellView, MissionData>
{
    /// <summary>Hold the goal of the day and the other missions.</summary>
    public SceneObject dailyGoalParent = null!, parentTransform = null!;
    public MissionCellView dailyGoalTemplate = null!, cellTemplate = null!;
    /// <summary>Said where there are no missions.</summary>
    public SceneObject? emptyNote;

    readonly Dictionary<string, MissionCellView> cells = [];
    IReadOnlyList<MissionData> models = [];

    public IReadOnlyList<MissionCellView> Cells => [.. cells.Values];

    /// <summary>Ends when the cards show how the missions are; that of the goal follows the others.</summary>
    public Task ProgressAnimation { get; private set; } = Task.CompletedTask;
    /// <inheritdoc cref="ProgressAnimation"/>
    public Task DailyGoalAnimation { get; private set; } = Task.CompletedTask;

    /// <summary>Shows the missions as the player saw them last.</summary>
    public void SetItems(IReadOnlyList<MissionData> items)
    {
        foreach (var cell in cells.Values) cell.Object.Destroy();
        cells.Clear();
        foreach (var item in items)
            cells[item.Uuid] = item.IsDailyGoal
                ? dailyGoalTemplate.Instantiate(dailyGoalParent) : cellTemplate.Instantiate(parentTransform);
        dailyGoalParent.SetActive(items.Any(static item => item.IsDailyGoal));
        if (emptyNote.Alive()) emptyNote.SetActive(items.Count == 0);
        RefreshItems(items);
    }

    /// <summary>Lets the player see what has happened to the missions since. Others than before get cards of their own.</summary>
    public void RefreshItems(IReadOnlyList<MissionData> items)
    {
        models = items;
        RefreshItems();
    }

    public void RefreshItems()
    {
        ProgressAnimation = Show(models.Where(static model => !model.IsDailyGoal));
        DailyGoalAnimation = ShowDailyGoal();
    }

    /// <summary>Brings the cards into the order of the missions.</summary>
    public void SortItems()
    {
        foreach (var model in models) cells[model.Uuid].Object.MoveLast();
    }

    async Task ShowDailyGoal()
    {
        await ProgressAnimation;
        if (this.Alive()) await Show(models.Where(static model => model.IsDailyGoal));
    }

    Task Show(IEnumerable<MissionData> missions) => Task.WhenAll(missions.Select((mission, index) =>
    {
        var cell = cells[mission.Uuid];
        cell.SetModel(index, mission);
        return cell.ProgressAnimationTask;
    }));
}
