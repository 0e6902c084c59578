namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>An element with a visual state for each key.</summary>
public interface IUIState<T>
{
    void SetState(T state);
}

/// <summary>A component with visual states that need more than activating and deactivating objects.</summary>
public abstract class UIStateComponent<T> : Component, IUIState<T>
{
    public abstract void SetState(T state);
}
