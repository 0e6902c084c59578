namespace Zorvane.Scripts.LevelEditor;

/// <summary>The form for the goals of the level.</summary>
public sealed class GoalsLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    const float SecondsBetweenLooks = 0.25f;

    public TextField scoreField = null!;
    public GoalsCollectionField goalsField = null!;
    /// <summary>Describes what is wrong with the goals.</summary>
    public TextLabel complaint = null!;

    bool hasLevel;
    float nextLook;

    protected override void InitFieldValues()
    {
        scoreField.Text = $"{LogicProvider.WinConditions.ScoreToWin}";
        goalsField.SetData(LogicProvider.WinConditions);
        hasLevel = true;
    }

    /// <summary>Checks the goals regularly, because they also depend on the board and on the new figures.</summary>
    protected override void OnFrame()
    {
        if (!hasLevel || Time.Real < nextLook) return;
        nextLook = Time.Real + SecondsBetweenLooks;
        var text = FindDoubleGoal() ?? GoalExaminer.FindFault(LogicProvider) ?? "";
        complaint.Text = text;
        complaint.Object.SetActive(text != "");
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

    string? FindDoubleGoal() =>
        goalsField.Items.CountBy(static item => item.TileType).FirstOrDefault(static goal => goal.Value > 1) is { Key: { } tile }
            ? $"{tile} is a goal twice: only the first counts."
            : null;

    /// <summary>Ignores tiles without a valid number.</summary>
    void OnGoalsChanged()
    {
        var goals = new Dictionary<int, int>();
        foreach (var item in goalsField.Items)
            if (item.GetData() is { AuxiliaryValue: > 0 } goal && !goals.TryAdd(goal.TileType, goal.AuxiliaryValue))
                ZorvaneLogger.LogError("There are multiple goals with the same collection target!");
        LogicProvider.WinConditions.Collect = goals;
    }
}
