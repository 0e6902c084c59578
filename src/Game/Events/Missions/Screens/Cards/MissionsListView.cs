namespace Zorvane.Missions;

/// <summary>A column of mission cards, with the daily goal above the other missions.</summary>
public sealed partial class MissionsListView : Component, IListView<MissionCellView, MissionData>
{
    /// <summary>The parent of the daily goal's card.</summary>
    public SceneObject dailyGoalParent = null!;
    /// <summary>The parent of the other cards.</summary>
    public SceneObject parentTransform = null!;
    public MissionCellView dailyGoalTemplate = null!;
    public MissionCellView cellTemplate = null!;
    /// <summary>Shown if there are no missions.</summary>
    public SceneObject? emptyNote;

    readonly Dictionary<string, MissionCellView> cells = [];
    IReadOnlyList<MissionData> models = [];

    public IReadOnlyList<MissionCellView> Cells => [.. cells.Values];

    /// <summary>Completes when the animations of all cards except the daily goal's have ended.</summary>
    public Task ProgressAnimation { get; private set; } = Task.CompletedTask;
    /// <summary>
    /// Completes when the animation of the daily goal's card has ended. This card is updated after the others.
    /// </summary>
    public Task DailyGoalAnimation { get; private set; } = Task.CompletedTask;

    /// <summary>Creates the cards, which show the missions as the player last saw them.</summary>
    public void SetItems(IReadOnlyList<MissionData> items)
    {
        foreach (var cell in cells.Values) cell.Object.Destroy();
        cells.Clear();
        foreach (var item in items) cells[item.Uuid] = CreateCell(item);

        dailyGoalParent.SetActive(items.Any(static item => item.IsDailyGoal));
        if (emptyNote.Alive()) emptyNote.SetActive(items.Count == 0);
        RefreshItems(items);
    }

    /// <summary>
    /// Animates what has changed. The missions must be the same as those passed to <see cref="SetItems"/>.
    /// </summary>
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

    /// <summary>Sorts the cards to match the order of the missions.</summary>
    public void SortItems()
    {
        foreach (var model in models) cells[model.Uuid].Object.MoveLast();
    }

    MissionCellView CreateCell(MissionData mission) => mission.IsDailyGoal
        ? dailyGoalTemplate.Instantiate(dailyGoalParent)
        : cellTemplate.Instantiate(parentTransform);

    async Task ShowDailyGoal()
    {
        await ProgressAnimation;
        if (this.Alive()) await Show(models.Where(static model => model.IsDailyGoal));
    }

    Task Show(IEnumerable<MissionData> missions)
    {
        List<Task> animations = [];
        foreach (var (index, mission) in missions.Index())
        {
            var cell = cells[mission.Uuid];
            cell.SetModel(index, mission);
            animations.Add(cell.ProgressAnimationTask);
        }
        return Task.WhenAll(animations);
    }
}
