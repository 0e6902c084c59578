namespace Zorvane.Scripts.LevelEditor;

/// <summary>One line of a list that the designer makes longer and shorter.</summary>
public abstract class BaseCollectionItem<T> : Component where T : BaseCollectionItem<T>
{
    /// <summary>Where the line goes when it is removed.</summary>
    public IObjectPool<T>? objectPool { get; set; }

    public event Action? OnValueChanged;

    /// <summary>The line joins the list, perhaps once more.</summary>
    public virtual void Init() { }

    /// <summary>The line leaves the list.</summary>
    public virtual void DeInit() { }

    public void Remove() => objectPool!.Release((T)this);

    protected void RaiseValueChanged() => OnValueChanged?.Invoke();
}
