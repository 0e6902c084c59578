namespace Zorvane.Scripts.Managers;

/// <summary>What the game reads of its settings.</summary>
public interface ISettingsManager
{
    ValueObserved<TutorialConfig> Tutorial { get; set; }
}

/// <inheritdoc/>
public sealed class SettingsManager : ISettingsManager
{
    public ValueObserved<TutorialConfig> Tutorial { get; set; } = new(Resources.Load<TutorialConfig>("TutorialConfig")!);
}
