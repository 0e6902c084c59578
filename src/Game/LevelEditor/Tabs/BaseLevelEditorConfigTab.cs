namespace Zorvane.Scripts.LevelEditor;

/// <summary>Fields that show a part of the level, and change it with every letter that is typed.</summary>
public abstract class BaseLevelEditorConfigTab : Component, ILevelEditorConfigModifier
{
    protected LevelData LevelData { get; private set; } = new();
    protected NewGameLogicProvider LogicProvider => LevelData.LogicProvider;

    public Task Completion { get; protected set; } = Task.CompletedTask;

    /// <summary>Filling the fields writes nothing back.</summary>
    public virtual void Init(LevelData levelData)
    {
        LevelData = levelData;
        Unsubscribe();
        InitFieldValues();
        Subscribe();
    }

    public virtual void DeInit() => Unsubscribe();

    protected abstract void Subscribe();
    protected abstract void InitFieldValues();
    protected abstract void Unsubscribe();
}
