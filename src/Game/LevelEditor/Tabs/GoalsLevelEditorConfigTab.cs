namespace Zorvane.Scripts.LevelEditor;

/// <summary>The form for the goals of the level.</summary>
public sealed class GoalsLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    const float CheckIntervalSeconds = 0.25f;

    public TextField scoreField = null!;
    public GoalsCollectionField goalsField = null!;
    /// <summary>Describes what is wrong with the goals.</summary>
    public TextLabel problemText = null!;

    bool hasLevel;
    float nextCheckTime;

    protected override void InitFieldValues()
    {
        scoreField.Text = $"{LogicProvider.WinConditions.ScoreToWin}";
        goalsField.SetData(LogicProvider.WinConditions);
        hasLevel = true;
    }

    /// <summary>
    /// Checks the goals regularly, because changes to the board or to tile generation can make them unreachable.
    /// </summary>
    protected override void OnFrame()
    {
        if (!hasLevel || Time.Real < nextCheckTime) return;
        nextCheckTime = Time.Real + CheckIntervalSeconds;

        var problem = DescribeDuplicateGoal() ?? GoalValidator.FindProblem(LogicProvider) ?? "";
        problemText.Text = problem;
        problemText.Object.SetActive(problem != "");
    }

    protected override void Subscribe()
    {
        scoreField.Changed.Add(OnScoreChanged);
        goalsField.OnValueChanged += OnGoalsChanged;
    }

    protected override void Unsubscribe()
    {
        scoreField.Changed.Remove(OnScoreChanged);
        goalsField.OnValueChanged -= OnGoalsChanged;
    }

    void OnScoreChanged(string text)
    {
        if (int.TryParse(text, out var score)) LogicProvider.WinConditions.ScoreToWin = score;
    }

    string? DescribeDuplicateGoal()
    {
        var duplicate = goalsField.Items
            .CountBy(static item => item.TileType)
            .FirstOrDefault(static goal => goal.Value > 1);
        return duplicate.Key is null ? null : $"{duplicate.Key} is a goal twice. Only the first counts.";
    }

    /// <summary>Applies the goals to the level. Ignores tiles without a positive number.</summary>
    void OnGoalsChanged()
    {
        var goals = new Dictionary<int, int>();
        foreach (var item in goalsField.Items)
        {
            var goal = item.GetData();
            if (goal.AuxiliaryValue <= 0) continue;

            var isNew = goals.TryAdd(goal.TileType, goal.AuxiliaryValue);
            if (!isNew) ZorvaneLogger.LogError("There are multiple goals with the same collection target!");
        }
        LogicProvider.WinConditions.Collect = goals;
    }
}
