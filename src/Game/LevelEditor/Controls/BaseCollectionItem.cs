namespace Zorvane.Scripts.LevelEditor;

/// <summary>A row of a list that the designer can extend and shorten.</summary>
public abstract class BaseCollectionItem<T> : Component where T : BaseCollectionItem<T>
{
    /// <summary>The pool to which the row is returned when it is removed.</summary>
    public IObjectPool<T>? objectPool { get; set; }

    public event Action? OnValueChanged;

    /// <summary>Called when the row is added to the list. Removed rows are reused.</summary>
    public virtual void Init() { }

    /// <summary>Called when the row is removed from the list.</summary>
    public virtual void DeInit() { }

    public void Remove() => objectPool!.Release((T)this);

    protected void RaiseValueChanged() => OnValueChanged?.Invoke();
}
