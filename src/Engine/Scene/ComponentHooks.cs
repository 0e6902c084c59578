/*
 * Reads by reflection which frame order and required components a component type declares and
 * which hooks it overrides, so that frame code can test plain fields. Component fetches the entry
 * for its runtime type through the cache when it is constructed. A missing entry starts from the
 * base type's entry, fetched the same way, and adds what the type itself declares; this recursion
 * ends at Component.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>Caches a component type's attributes, and whether it overrides certain hooks.</summary>
sealed class ComponentHooks
{
    static readonly ConcurrentDictionary<Type, ComponentHooks> byType = new();

    public readonly int Order;
    public readonly Type[] Required;
    public readonly bool FirstFrame;
    public readonly bool Frame;
    public readonly bool LateFrame;
    public readonly bool AppPause;
    public readonly bool AppFocus;
    public readonly bool RectangleChanged;
    /// <summary>Whether the type is a graphic that overrides <see cref="Graphic.Draw"/>.</summary>
    public readonly bool HasCustomDraw;

    public bool HasFrameHook => FirstFrame || Frame || LateFrame;

    /// <summary>
    /// GetOrAdd runs the factory outside its locks, so the constructor can call Of again for the
    /// base type. Racing threads may build an entry twice, but only one is stored.
    /// </summary>
    public static ComponentHooks Of(Type type) => byType.GetOrAdd(type, static t => new(t));

    ComponentHooks(Type type)
    {
        Required = [];
        // Component only introduces the hooks, so its entry keeps order 0, no requirements and
        // false flags.
        if (type == typeof(Component)) return;

        var parent = Of(type.BaseType!);
        Order = parent.Order;
        Required = parent.Required;
        foreach (var attribute in type.GetCustomAttributes(inherit: false))
        {
            // An own order replaces the inherited one, while own requirements go in front:
            // inherited [A] plus B gives [B, A].
            if (attribute is FrameOrderAttribute frameOrder) Order = frameOrder.Order;
            else if (attribute is RequiresAttribute requires) Required = [requires.Component, .. Required];
        }

        FirstFrame = parent.FirstFrame || Overrides(type, nameof(Component.OnFirstFrame));
        Frame = parent.Frame || Overrides(type, nameof(Component.OnFrame));
        LateFrame = parent.LateFrame || Overrides(type, nameof(Component.OnLateFrame));
        AppPause = parent.AppPause || Overrides(type, nameof(Component.OnAppPause));
        AppFocus = parent.AppFocus || Overrides(type, nameof(Component.OnAppFocus));
        RectangleChanged = parent.RectangleChanged || Overrides(type, nameof(Component.OnRectangleChanged));

        var isGraphic = type.IsSubclassOf(typeof(Graphic));
        HasCustomDraw = parent.HasCustomDraw || (isGraphic && Overrides(type, nameof(Graphic.Draw)));
    }

    /// <summary>Whether the class itself, rather than one of its base classes, overrides the hook.</summary>
    static bool Overrides(Type type, string hook)
    {
        const BindingFlags visibility = BindingFlags.Public | BindingFlags.NonPublic;
        const BindingFlags own = BindingFlags.Instance | BindingFlags.DeclaredOnly | visibility;
        // GetMember returns all overloads of the name, where GetMethod would throw on an ambiguous
        // match.
        var methods = type.GetMember(hook, MemberTypes.Method, own);
        return Array.Exists(methods, static method => IsOverride((MethodInfo)method));
    }

    /// <summary>
    /// A method declared virtual or new virtual gets a new slot, so only a real override passes.
    /// </summary>
    static bool IsOverride(MethodInfo method) =>
        method.IsVirtual && !method.Attributes.HasFlag(MethodAttributes.NewSlot);
}
