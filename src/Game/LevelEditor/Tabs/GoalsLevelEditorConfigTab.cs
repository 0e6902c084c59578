namespace Zorvane.Scripts.LevelEditor;

/// <summary>What wins the level.</summary>
public sealed class GoalsLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    public TextField scoreField = null!;
    public GoalsCollectionField goalsField = null!;

    protected override void InitFieldValues()
    {
        scoreField.Text = $"{LogicProvider.WinConditions.ScoreToWin}";
        goalsField.SetData(LogicProvider.WinConditions);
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
