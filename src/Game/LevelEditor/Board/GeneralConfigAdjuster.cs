namespace Zorvane.Scripts.LevelEditor;

/// <summary>Holds the level that is edited.</summary>
public interface IGeneralConfigAdjuster
{
    void SetLevelData(LevelData levelData);
    LevelData GetLevelData();
}

/// <summary>A part of the editor that changes a level.</summary>
public interface ILevelEditorConfigModifier
{
    /// <summary>Shows another level, and changes that one from now on.</summary>
    void Init(LevelData levelData);
    /// <summary>Ends when the level has what it lacked, some of which comes from the server. It never fails.</summary>
    Task Completion { get; }
    void DeInit();
}

/// <summary>Hands the level to all who change it.</summary>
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
