// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

public static class Templates
{
    public static void Register<T>(string name, Func<SceneObject> build) where T : Component => throw new NotImplementedException();
    /// <summary>
    /// Resources.Load falls back to this when no registered asset fits the requested type. It
    /// passes a null result on as null, also when it looks for a component on the root object.
    /// </summary>
    public static SceneObject? Find(string name) => throw new NotImplementedException();
    public static SceneObject? Find(Type component) => throw new NotImplementedException();
    public static IReadOnlyList<string> Names => throw new NotImplementedException();
    public static SceneObject Instantiate(this SceneObject source, SceneObject? parent = null, Action<SceneObject>? beforeHooks = null) => throw new NotImplementedException();
    public static T Instantiate<T>(this T source, SceneObject? parent = null, Action<SceneObject>? beforeHooks = null) where T : Component => throw new NotImplementedException();
}

public sealed class WiredEvent
{
    public void Wire<T>(T target, Action<T> call) where T : class => throw new NotImplementedException();
    /// <summary>
    /// Because target and constant are passed as arguments, the callback can be a static lambda
    /// that captures nothing.
    /// </summary>
    public void Wire<T, A>(T target, A constant, Action<T, A> call) where T : class => throw new NotImplementedException();
    public void Add(Action listener) => throw new NotImplementedException();
    public void Remove(Action listener) => throw new NotImplementedException();
    public void Invoke() => throw new NotImplementedException();
}

public sealed class WiredEvent<V>
{
    public void Wire<T>(T target, Action<T> call) where T : class => throw new NotImplementedException();
    public void Wire<T, A>(T target, A constant, Action<T, A> call) where T : class => throw new NotImplementedException();
    /// <summary>
    /// Here the second argument of the callback has the event's own value type, whereas the
    /// overload with a constant takes that argument when wiring.
    /// </summary>
    public void Wire<T>(T target, Action<T, V> call) where T : class => throw new NotImplementedException();
    public void Add(Action<V> listener) => throw new NotImplementedException();
    public void Remove(Action<V> listener) => throw new NotImplementedException();
    public void Invoke(V value) => throw new NotImplementedException();
}

/// <summary>
/// Resources stores a newly built asset and fills in an empty Name before it calls OnLoaded, so an
/// override can read the name: "Boards/one" gives "one". The empty body makes overriding optional.
/// </summary>
public abstract class Asset : EngineObject { public virtual void OnLoaded() { } }

/// <summary>
/// Dispose runs giveBack every time it is called, and a copy of this struct holds the same item and
/// delegate. Dispose only one copy, once, or the item is given back twice.
/// </summary>
public readonly struct Lent<T>(T item, Action<T> giveBack) : IDisposable { public void Dispose() => giveBack(item); }
/// <summary>
/// The Get overload with an out parameter suits a using block, since disposing its result gives the
/// item back. Plain Get returns no such handle, so its caller needs Release.
/// </summary>
public interface IObjectPool<T> where T : class { int CountInactive { get; } T Get(); Lent<T> Get(out T item); void Release(T item); void Clear(); }
public sealed class ObjectPool<T>(Func<T> create, Action<T>? onGet = null, Action<T>? onRelease = null, Action<T>? onDestroy = null, int capacity = 10, int max = 10000) : IObjectPool<T> where T : class
{
    public int CountInactive => throw new NotImplementedException(); public T Get() => throw new NotImplementedException(); public Lent<T> Get(out T item) => throw new NotImplementedException(); public void Release(T item) => throw new NotImplementedException(); public void Clear() => throw new NotImplementedException();
}
public static class Borrow
{
    public static Lent<List<T>> List<T>(out List<T> list) => throw new NotImplementedException();
    /// <summary>
    /// The constraint repeats the one on Dictionary, whose keys cannot be null.
    /// </summary>
    public static Lent<Dictionary<K, V>> Map<K, V>(out Dictionary<K, V> map) where K : notnull => throw new NotImplementedException();
}
/// <summary>
/// Resources calls OnReset in its static constructor, so its callback, which empties both of its
/// dictionaries, is handed over before anything can be added to them.
/// </summary>
public static class Statics { public static void OnReset(Action clear) => throw new NotImplementedException(); public static void Reset() => throw new NotImplementedException(); }
