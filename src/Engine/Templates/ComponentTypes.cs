using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>Makes components by their type, and gets to know types ahead of their first component.</summary>
public static class ComponentTypes
{
    static readonly ConcurrentDictionary<Type, ConstructorInvoker> constructors = new();

    internal static Component Create(Type type) => (Component)ConstructorOf(type).Invoke();

    /// <summary>
    /// Finds out on another thread what all components of an assembly listen to. That takes most of the first look at a type, and the first
    /// opening of a screen would wait for all of those in it.
    /// </summary>
    public static Task LearnAhead(Assembly assembly) => Task.Run(() =>
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component))) continue;
            ComponentHooks.Of(type);
        }
    });

    /// <summary>
    /// Finds out on another thread how the components of a tree are made, served and copied. For all there are, that would take more memory
    /// than time.
    /// </summary>
    public static Task LearnAhead(SceneObject tree)
    {
        HashSet<Type> types = [.. tree.GetAllInChildren<Component>(inactive: true).Select(static component => component.GetType())];
        return Task.Run(() =>
        {
            foreach (var type in types)
            {
                ConstructorOf(type);
                InjectionPlan.Of(type);
                foreach (var field in CopiedFields.Of(type)) CopiedFields.IsShared(field.Info.FieldType);
            }
        });
    }

    static ConstructorInvoker ConstructorOf(Type type) => constructors.GetOrAdd(type, static type => ConstructorInvoker.Create(
        type.GetConstructor([]) ?? throw new MissingMethodException($"'{type.Name}' cannot be made without arguments")));
}
