namespace Zorvane.Engine;

interface IWiredEvent
{
    IWiredEvent CreateEmpty();
    void CopyCallsFrom(IWiredEvent source, TreeCopy copy);
}

/// <summary>
/// The base class of wired events. Wired calls are copied together with the event, listeners are not. Listeners are
/// called last.
/// </summary>
public abstract class WiredCalls<V> : IWiredEvent
{
    readonly List<WiredCall<V>> calls = [];
    readonly List<Delegate?> listeners = [];
    int raiseDepth;

    private protected WiredCalls() { }

    /// <summary>
    /// Adds a call. If the event and the target are copied together, the copied event calls the copied target.
    /// </summary>
    public void Wire<T>(T target, Action<T> call) where T : class
    {
        WiredCall<V>.RequireStatic(call);
        Add(new TargetCall<V, T>(target, call));
    }

    private protected void Add(WiredCall<V> call) => calls.Add(call);
    private protected void AddListener(Delegate listener) => listeners.Add(listener);

    private protected void RemoveListener(Delegate listener)
    {
        var i = listeners.LastIndexOf(listener);
        if (i < 0) return;
        if (raiseDepth > 0) listeners[i] = null;
        else listeners.RemoveAt(i);
    }

    private protected abstract void InvokeListener(Delegate listener, V value);

    private protected void Raise(V value)
    {
        raiseDepth++;
        for (int i = 0, count = calls.Count; i < count; i++)
        {
            if (!calls[i].IsAlive) continue;
            try { calls[i].Invoke(value); }
            catch (Exception e) { Log.Exception(e); }
        }
        for (int i = 0, count = listeners.Count; i < count; i++)
        {
            if (listeners[i] is not { } listener || listener.Target is EngineObject { IsDestroyed: true }) continue;
            try { InvokeListener(listener, value); }
            catch (Exception e) { Log.Exception(e); }
        }
        if (--raiseDepth == 0) listeners.RemoveAll(static l => l is null);
    }

    IWiredEvent IWiredEvent.CreateEmpty() => (IWiredEvent)Activator.CreateInstance(GetType())!;

    void IWiredEvent.CopyCallsFrom(IWiredEvent source, TreeCopy copy)
    {
        calls.Clear();
        foreach (var call in ((WiredCalls<V>)source).calls) calls.Add(call.For(copy));
    }
}
