namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores the designer's game options separately from those of a player on the same computer.</summary>
public sealed class StubSettingsManager : ISettingsManager
{
    public ValueObserved<TutorialConfig> Tutorial { get; set; } =
        new(Resources.Load<TutorialConfig>("TutorialConfig")!);
    public CachedValueObserved<GameOptionsConfig.Data> GameOptions { get; } = new(new(), "data_editor");
}
