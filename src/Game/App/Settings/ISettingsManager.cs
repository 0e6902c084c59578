namespace Zorvane.Scripts.Managers;

/// <summary>The player's options, and the cards that explain the game.</summary>
public interface ISettingsManager
{
    ValueObserved<TutorialConfig> Tutorial { get; set; }
    CachedValueObserved<GameOptionsConfig.Data> GameOptions { get; }
}

/// <inheritdoc/>
public sealed class SettingsManager : ISettingsManager
{
    public ValueObserved<TutorialConfig> Tutorial { get => field ??= new(Resources.Load<TutorialConfig>("TutorialConfig")!); set; }

    public CachedValueObserved<GameOptionsConfig.Data> GameOptions { get; } =
        new(Resources.Load<GameOptionsConfig>("GameOptionsConfig")!.Options, "data");
}
