namespace Zorvane.Engine;

/// <summary>Delivers signals synchronously to their subscribers, in the order of subscription.</summary>
public sealed class SignalBus
{
    sealed class Subscription(Delegate handler)
    {
        public readonly Delegate Handler = handler;
        public bool IsOver;
    }

    readonly HashSet<Type> declared = [];
    readonly Dictionary<Type, Subscription[]> byType = [];

    /// <summary>
    /// Calls all subscribers. If one throws, the exception is logged and the others are still called. The signal must
    /// be declared first.
    /// </summary>
    public void Fire<S>(S signal)
    {
        if (!declared.Contains(typeof(S)))
        {
            throw new InvalidOperationException($"The signal '{typeof(S).Name}' is not declared");
        }

        foreach (var subscription in Of<S>())
        {
            if (subscription.IsOver) continue;
            try { ((Action<S>)subscription.Handler)(signal); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    public void Subscribe<S>(Action<S> handler) => byType[typeof(S)] = [.. Of<S>(), new(handler)];

    public void Unsubscribe<S>(Action<S> handler)
    {
        var subscriptions = Of<S>();
        if (Array.Find(subscriptions, s => s.Handler.Equals(handler)) is not { } found) return;

        found.IsOver = true;
        byType[typeof(S)] = [.. subscriptions.Where(s => s != found)];
    }

    internal void Declare<S>() => declared.Add(typeof(S));

    Subscription[] Of<S>() => byType.GetValueOrDefault(typeof(S), []);
}
