namespace Zorvane.Scripts.LevelEditor;

/// <summary>A form for one part of the level. Changes apply to the level immediately.</summary>
public abstract class BaseLevelEditorConfigTab : Component, ILevelEditorConfigModifier
{
    protected LevelData LevelData { get; private set; } = new();
    protected NewGameLogicProvider LogicProvider => LevelData.LogicProvider;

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
