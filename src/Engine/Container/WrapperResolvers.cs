using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Zorvane.Engine;

/// <summary>
/// Resolves wrapped services: a <see cref="LazyInject{T}"/>, or a list of the services bound to a contract. Uses no
/// generic methods, because their first call for each type is slow.
/// </summary>
static class WrapperResolvers
{
    public delegate object Resolver(Container container, Request request);

    static readonly ConcurrentDictionary<Type, Resolver?> byType = new();

    /// <summary>Returns the resolver for a wrapper type, or null if the type is not a wrapper.</summary>
    public static Resolver? Of(Type type) => byType.GetOrAdd(type, static t => Find(t));

    static Resolver? Find(Type type)
    {
        if (type.IsSZArray) return ArrayOf(type.GetElementType()!);
        if (!type.IsGenericType) return null;

        var form = type.GetGenericTypeDefinition();
        var item = type.GetGenericArguments()[0];
        if (form == typeof(LazyInject<>)) return (container, request) => CreateLazy(type, container, request.For(item));
        if (form == typeof(IEnumerable<>) || form == typeof(IReadOnlyList<>)) return ArrayOf(item);
        if (form != typeof(List<>)) return null;

        return (container, request) =>
        {
            var services = container.ResolveAll(request.For(item));
            return Activator.CreateInstance(type, services)!;
        };
    }

    static Resolver ArrayOf(Type item) => (container, request) => container.ResolveAll(request.For(item));

    /// <summary>Bypasses the constructor, because looking it up by reflection is slow.</summary>
    static LazyInject CreateLazy(Type type, Container container, Request request)
    {
        var lazy = (LazyInject)RuntimeHelpers.GetUninitializedObject(type);
        lazy.Get = () => container.Resolve(request);
        return lazy;
    }
}
