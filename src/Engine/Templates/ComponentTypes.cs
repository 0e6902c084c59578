using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>Makes components by their type, and gets to know types ahead of their first component.</summary>
public static class ComponentTypes
{
    static readonly ConcurrentDictionary<Type, ConstructorInvoker> constructors = new();

    internal static Component Create(Type type) => (Component)ConstructorOf(type).Invoke();

    /// <summary>
    /// Finds out on another thread how all components of an assembly are made, copied and given their services. The first look at a type
    /// takes its time, and the first opening of a screen would wait for all of those in it.
    /// </summary>
    public static Task LearnAhead(Assembly assembly) => Task.Run(() =>
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component))) continue;
            ConstructorOf(type);
            ComponentHooks.Of(type);
            CopiedFields.Of(type);
            foreach (var method in InjectionPlan.Of(type).Methods)
                foreach (var service in method.Parameters) RequestForms.Of(service.Type);
        }
    });

    static ConstructorInvoker ConstructorOf(Type type) => constructors.GetOrAdd(type, static type => ConstructorInvoker.Create(
        type.GetConstructor([]) ?? throw new MissingMethodException($"'{type.Name}' cannot be made without arguments")));
}
