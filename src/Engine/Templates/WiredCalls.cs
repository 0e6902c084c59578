using System.Reflection;

namespace Zorvane.Engine;

/// <summary>An event whose calls are copied when the object that contains it is copied.</summary>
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
    /// <summary>
    /// A call with its target. They are stored separately, so that a copied event can call the copy of the target.
    /// </summary>
    readonly record struct Call(object Target, Action<object, V> Invoke);

    readonly List<Call> calls = [];
    /// <summary>A listener that is removed while the event is being raised is first replaced with null.</summary>
    readonly List<Delegate?> listeners = [];
    /// <summary>
    /// How many calls of <see cref="Raise"/> are in progress. There can be several, because a listener can raise the
    /// event again.
    /// </summary>
    int raiseDepth;

    private protected WiredCalls() { }

    /// <summary>
    /// Adds a call. If the event and the target are copied together, the copied event calls the copied target.
    /// </summary>
    public void Wire<T>(T target, Action<T> call) where T : class
    {
        RequireStatic(call);
        AddCall(target, (receiver, _) => call((T)receiver));
    }

    private protected void AddCall(object target, Action<object, V> call) => calls.Add(new(target, call));
    private protected void AddListener(Delegate listener) => listeners.Add(listener);

    private protected void RemoveListener(Delegate listener)
    {
        var index = listeners.LastIndexOf(listener);
        if (index < 0) return;

        if (raiseDepth > 0) listeners[index] = null;
        else listeners.RemoveAt(index);
    }

    private protected abstract void InvokeListener(Delegate listener, V value);

    private protected void Raise(V value)
    {
        raiseDepth++;
        InvokeCalls(value);
        InvokeListeners(value);
        raiseDepth--;
        if (raiseDepth == 0) listeners.RemoveAll(static listener => listener is null);
    }

    /// <summary>Invokes the calls, except any that are added in the meantime.</summary>
    void InvokeCalls(V value)
    {
        var count = calls.Count;
        for (var i = 0; i < count; i++)
        {
            var (target, invoke) = calls[i];
            if (!target.Alive()) continue;

            try { invoke(target, value); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    /// <summary>Invokes the listeners, except any that are added in the meantime.</summary>
    void InvokeListeners(V value)
    {
        var count = listeners.Count;
        for (var i = 0; i < count; i++)
        {
            if (listeners[i] is not { } listener) continue;
            if (listener.Target is EngineObject { IsDestroyed: true }) continue;

            try { InvokeListener(listener, value); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    IWiredEvent IWiredEvent.CreateEmpty() => (IWiredEvent)Activator.CreateInstance(GetType())!;

    void IWiredEvent.CopyCallsFrom(IWiredEvent source, TreeCopy copy)
    {
        calls.Clear();
        foreach (var (target, invoke) in ((WiredCalls<V>)source).calls) AddCall(copy.MapToCopy(target), invoke);
    }

    /// <summary>
    /// Throws if the delegate captures variables, because the calls of a copy would still use those of the original.
    /// </summary>
    private protected static void RequireStatic(Delegate call)
    {
        const BindingFlags fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (call.Target is not { } closure || closure.GetType().GetFields(fields).Length == 0) return;

        var method = $"{call.Method.DeclaringType}.{call.Method.Name}";
        throw new ArgumentException($"A wired call must not capture variables: {method}", nameof(call));
    }
}
