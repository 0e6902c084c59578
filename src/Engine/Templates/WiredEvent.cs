namespace Zorvane.Engine;

/// <summary>An event whose wired calls are copied together with the object that it belongs to.</summary>
public sealed class WiredEvent : WiredCalls<ValueTuple>
{
    public void Add(Action listener) => AddListener(listener);
    public void Remove(Action listener) => RemoveListener(listener);
    public void Invoke() => Raise(default);
    private protected override void InvokeListener(Delegate listener, ValueTuple value) => ((Action)listener)();
}

/// <summary>A wired event that passes a value.</summary>
public sealed class WiredEvent<V> : WiredCalls<V>
{
    /// <summary>Adds a call that receives the event's value.</summary>
    public void Wire<T>(T target, Action<T, V> call) where T : class
    {
        RequireStatic(call);
        AddCall(target, (receiver, value) => call((T)receiver, value));
    }

    public void Add(Action<V> listener) => AddListener(listener);
    public void Remove(Action<V> listener) => RemoveListener(listener);
    public void Invoke(V value) => Raise(value);
    private protected override void InvokeListener(Delegate listener, V value) => ((Action<V>)listener)(value);
}
