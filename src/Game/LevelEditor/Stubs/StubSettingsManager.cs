namespace Zorvane.Scripts.LevelEditor;

/// <summary>The designer's settings, stored separately from those of the player on the same computer.</summary>
public sealed class StubSettingsManager : ISettingsManager
{
    public ValueObserved<TutorialConfig> Tutorial { get; set; } = new(Resources.Load<TutorialConfig>("TutorialConfig")!);
    public CachedValueObserved<GameOptionsConfig.Data> GameOptions { get; } = new(new(), "data_editor");
}
