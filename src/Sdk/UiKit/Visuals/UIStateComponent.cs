namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>Something that has a look for every key.</summary>
public interface IUIState<T>
{
    void SetState(T state);
}

/// <summary>The same as a component, for views that need more than to switch objects on and off.</summary>
public abstract class UIStateComponent<T> : Component, IUIState<T>
{
    public abstract void SetState(T state);
}
