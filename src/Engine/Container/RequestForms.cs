/*
 * Turns a requested type such as LazyInject<T>, T[] or List<T> into a delegate that builds that
 * form from a container. Of looks the type up in a static cache; on a miss, Find picks one of
 * three generic methods and Create closes it over the item type by reflection. Later answers for
 * the same type skip that reflection, and plain contracts are cached too, as null.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>The forms in which a service can be asked for besides itself: not yet, and all that there are.</summary>
static class RequestForms
{
    public delegate object Answer(Container container, Request request);

    static readonly ConcurrentDictionary<Type, Answer?> byType = new();

    /// <summary>Null for a plain contract.</summary>
    public static Answer? Of(Type type) => byType.GetOrAdd(type, static t => Find(t));

    static Answer? Find(Type type)
    {
        // A multi-dimensional array such as int[,] is not an SZ array and not generic, so it ends
        // up as a plain contract.
        if (type.IsSZArray) return Create(nameof(AllInArray), type.GetElementType()!);
        if (!type.IsGenericType) return null;
        var form = type.GetGenericTypeDefinition();
        var item = type.GetGenericArguments()[0];
        if (form == typeof(LazyInject<>)) return Create(nameof(Later), item);
        var isList = form == typeof(IEnumerable<>) || form == typeof(IReadOnlyList<>) || form == typeof(List<>);
        return isList ? Create(nameof(AllInList), item) : null;
    }

    static Answer Create(string method, Type item) =>
        typeof(RequestForms).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(item).CreateDelegate<Answer>();

    static object Later<T>(Container container, Request request)
    {
        // With the contract left unchanged, reading the value would ask for another LazyInject<T>
        // instead of a T.
        var later = request.For(typeof(T));
        return new LazyInject<T>(() => (T?)container.Resolve(later));
    }

    static object AllInArray<T>(Container container, Request request) => container.ResolveAll<T>(request).ToArray();

    static object AllInList<T>(Container container, Request request) => container.ResolveAll<T>(request);
}
