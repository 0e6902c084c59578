namespace Zorvane.Scripts.LevelEditor;

/// <summary>What wins the level.</summary>
public sealed class GoalsLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    const float SecondsBetweenLooks = 0.25f;

    public TextField scoreField = null!;
    public GoalsCollectionField goalsField = null!;
    /// <summary>Says what is wrong with the goals before the level is played.</summary>
    public TextLabel complaint = null!;

    bool hasLevel;
    float nextLook;

    protected override void InitFieldValues()
    {
        scoreField.Text = $"{LogicProvider.WinConditions.ScoreToWin}";
        goalsField.SetData(LogicProvider.WinConditions);
        hasLevel = true;
    }

    /// <summary>Whether a goal can be reached depends on the board and on the new figures, too.</summary>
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

    /// <summary>While no number stands beside a tile, it is no goal.</summary>
    void OnGoalsChanged()
    {
        var goals = new Dictionary<int, int>();
        foreach (var item in goalsField.Items)
            if (item.GetData() is { AuxiliaryValue: > 0 } goal && !goals.TryAdd(goal.TileType, goal.AuxiliaryValue))
                ZorvaneLogger.LogError("There are multiple goals with the same collection target!");
        LogicProvider.WinConditions.Collect = goals;
    }
}
