using System.Reflection;

namespace Zorvane.Engine;

/// <summary>A call of a wired event. Target and function are separate, so that a copy can make the call on its own target.</summary>
abstract class WiredCall<V>
{
    public abstract bool IsAlive { get; }
    public abstract void Invoke(V value);
    public abstract WiredCall<V> For(TreeCopy copy);

    /// <summary>Throws if the delegate captures anything, because it would still refer to the original in a copy.</summary>
    public static void RequireStatic(Delegate call)
    {
        const BindingFlags fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (call.Target is { } closure && closure.GetType().GetFields(fields).Length > 0)
            throw new ArgumentException(
                $"A wired call must not capture variables: {call.Method.DeclaringType}.{call.Method.Name}", nameof(call));
    }
}

sealed class TargetCall<V, T>(T target, Action<T> call) : WiredCall<V> where T : class
{
    public override bool IsAlive => target.Alive();
    public override void Invoke(V value) => call(target);
    public override WiredCall<V> For(TreeCopy copy) => new TargetCall<V, T>(copy.MapToCopy(target), call);
}

sealed class ValueCall<V, T>(T target, Action<T, V> call) : WiredCall<V> where T : class
{
    public override bool IsAlive => target.Alive();
    public override void Invoke(V value) => call(target, value);
    public override WiredCall<V> For(TreeCopy copy) => new ValueCall<V, T>(copy.MapToCopy(target), call);
}
