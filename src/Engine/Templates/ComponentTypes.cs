using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>Creates components by their type, and analyses types before they are first used.</summary>
public static class ComponentTypes
{
    static readonly ConcurrentDictionary<Type, ConstructorInvoker> constructors = new();

    internal static Component Create(Type type) => (Component)ConstructorOf(type).Invoke();

    /// <summary>
    /// Determines on another thread which hooks the components of an assembly override. Otherwise, this would delay the
    /// first use of each component type.
    /// </summary>
    public static Task WarmUp(Assembly assembly) => Task.Run(() =>
    {
        foreach (var type in assembly.GetTypes())
        {
            var canBeCreated = !type.IsAbstract && !type.ContainsGenericParameters;
            if (canBeCreated && type.IsSubclassOf(typeof(Component))) ComponentHooks.Of(type);
        }
    });

    /// <summary>
    /// Determines on another thread how the components of a tree are created, injected and copied. This is not done for
    /// all component types, because it would use too much memory for the time it saves.
    /// </summary>
    public static Task WarmUp(SceneObject tree)
    {
        HashSet<Type> types = [];
        foreach (var component in tree.GetAllInChildren<Component>(withInactive: true)) types.Add(component.GetType());

        return Task.Run(() =>
        {
            foreach (var type in types)
            {
                ConstructorOf(type);
                InjectionPlan.Of(type);
                CopiedFields.Of(type);
            }
        });
    }

    static ConstructorInvoker ConstructorOf(Type type) => constructors.GetOrAdd(type, FindConstructor);

    static ConstructorInvoker FindConstructor(Type type)
    {
        var constructor = type.GetConstructor([])
            ?? throw new MissingMethodException($"'{type.Name}' has no public parameterless constructor");
        return ConstructorInvoker.Create(constructor);
    }
}
