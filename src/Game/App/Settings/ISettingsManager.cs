/*
 * Loads tutorial and option defaults from resources and exposes them as observable values.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>Provides the player's game options and the tutorial config.</summary>
public interface ISettingsManager
{
    ValueObserved<TutorialConfig> Tutorial { get; set; }
    CachedValueObserved<GameOptionsConfig.Data> GameOptions { get; }
}

/// <inheritdoc/>
public sealed class SettingsManager : ISettingsManager
{
    public ValueObserved<TutorialConfig> Tutorial
    {
        // Loads the asset on first read and keeps the result. A value assigned before that is
        // returned instead, without loading.
        get => field ??= new(Resources.Load<TutorialConfig>("TutorialConfig")!);
        set;
    }

    public CachedValueObserved<GameOptionsConfig.Data> GameOptions { get; } =
        new(Resources.Load<GameOptionsConfig>("GameOptionsConfig")!.Options, "data");
}
