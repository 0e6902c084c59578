namespace Zorvane.Scripts.LevelEditor;

/// <summary>Holds the level that is being edited.</summary>
public interface IGeneralConfigAdjuster
{
    void SetLevelData(LevelData levelData);
    LevelData GetLevelData();
}

/// <summary>A part of the editor that changes the level.</summary>
public interface ILevelEditorConfigModifier
{
    /// <summary>Shows the given level. All further changes apply to it.</summary>
    void Init(LevelData levelData);
    void DeInit();
}

/// <summary>Holds the level that is being edited and passes it to the editor's forms.</summary>
public sealed class GeneralConfigAdjuster : Component, IGeneralConfigAdjuster
{
    IReadOnlyList<ILevelEditorConfigModifier> configModifiers = [];
    LevelData currentLevelData = new();

    [Inject]
    void Construct(IReadOnlyList<ILevelEditorConfigModifier> configModifiers) => this.configModifiers = configModifiers;

    public void SetLevelData(LevelData levelData)
    {
        currentLevelData = levelData;
        foreach (var modifier in configModifiers) modifier.Init(levelData);
    }

    public LevelData GetLevelData() => currentLevelData;

    protected override void OnDestroyed()
    {
        foreach (var modifier in configModifiers) modifier.DeInit();
    }
}
