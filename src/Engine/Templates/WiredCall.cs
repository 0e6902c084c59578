using System.Reflection;

namespace Zorvane.Engine;

/// <summary>
/// A call made by a wired event. The target is stored separately from the delegate, so that a copied event can call the
/// copy of the target.
/// </summary>
abstract class WiredCall<V>
{
    public abstract bool IsAlive { get; }
    public abstract void Invoke(V value);
    public abstract WiredCall<V> For(TreeCopy copy);

    /// <summary>
    /// Throws if the delegate captures variables, because the calls of a copy would still use those of the original.
    /// </summary>
    public static void RequireStatic(Delegate call)
    {
        const BindingFlags fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (call.Target is not { } closure || closure.GetType().GetFields(fields).Length == 0) return;

        var method = $"{call.Method.DeclaringType}.{call.Method.Name}";
        throw new ArgumentException($"A wired call must not capture variables: {method}", nameof(call));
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
