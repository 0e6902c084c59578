namespace Zorvane.Scripts.LevelEditor;

/// <summary>A row that the designer can add to and remove from a list.</summary>
public abstract class BaseCollectionItem<T> : Component where T : BaseCollectionItem<T>
{
    /// <summary>The pool that the row returns to when it is removed.</summary>
    public IObjectPool<T>? objectPool { get; set; }

    public event Action? OnValueChanged;

    /// <summary>
    /// Called whenever the row is added to the list. This can happen repeatedly, because removed rows are reused.
    /// </summary>
    public virtual void Init() { }

    /// <summary>Called when the row is removed from the list.</summary>
    public virtual void DeInit() { }

    public void Remove() => objectPool!.Release((T)this);

    protected void RaiseValueChanged() => OnValueChanged?.Invoke();
}
