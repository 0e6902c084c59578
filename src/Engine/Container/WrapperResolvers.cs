using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Zorvane.Engine;

/// <summary>
/// The wrappers in which a service can be requested: lazily, or as a list of all services bound to the contract. They are created without
/// generic methods, whose first use would take more time than anything else in a container.
/// </summary>
static class WrapperResolvers
{
    public delegate object Answer(Container container, Request request);

    static readonly ConcurrentDictionary<Type, Answer?> byType = new();

    /// <summary>Returns null if the type is no wrapper.</summary>
    public static Answer? Of(Type type) => byType.GetOrAdd(type, static t => Find(t));

    static Answer? Find(Type type)
    {
        if (type.IsSZArray) return ListOf(type.GetElementType()!);
        if (!type.IsGenericType) return null;
        var form = type.GetGenericTypeDefinition();
        var item = type.GetGenericArguments()[0];
        if (form == typeof(LazyInject<>)) return (container, request) => CreateLazy(type, container, request.For(item));
        if (form == typeof(IEnumerable<>) || form == typeof(IReadOnlyList<>)) return ListOf(item);
        return form == typeof(List<>) ? (container, request) => Activator.CreateInstance(type, ListOf(item)(container, request))! : null;
    }

    static Answer ListOf(Type item) => (container, request) => container.ResolveAll(request.For(item));

    /// <summary>Skips the constructor, because finding it by reflection takes time and there is nothing to set up.</summary>
    static LazyInject CreateLazy(Type type, Container container, Request request)
    {
        var later = (LazyInject)RuntimeHelpers.GetUninitializedObject(type);
        later.Get = () => container.Resolve(request);
        return later;
    }
}
