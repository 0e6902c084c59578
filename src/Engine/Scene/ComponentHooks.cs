using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>Which hooks a component type overrides, so that frames only visit those that listen.</summary>
sealed class ComponentHooks
{
    static readonly ConcurrentDictionary<Type, ComponentHooks> byType = new();

    public readonly int Order;
    public readonly Type[] Required;
    public readonly bool FirstFrame, Frame, LateFrame, AppPause, AppFocus, RectangleChanged;
    /// <summary>A graphic that draws by itself instead of its mesh.</summary>
    public readonly bool Draws;

    public bool AnyFrame => FirstFrame || Frame || LateFrame;

    public static ComponentHooks Of(Type type) => byType.GetOrAdd(type, static t => new(t));

    ComponentHooks(Type type)
    {
        Order = type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0;
        Required = [.. type.GetCustomAttributes<RequiresAttribute>().Select(r => r.Component)];
        FirstFrame = Overrides(type, nameof(Component.OnFirstFrame));
        Frame = Overrides(type, nameof(Component.OnFrame));
        LateFrame = Overrides(type, nameof(Component.OnLateFrame));
        AppPause = Overrides(type, nameof(Component.OnAppPause));
        AppFocus = Overrides(type, nameof(Component.OnAppFocus));
        RectangleChanged = Overrides(type, nameof(Component.OnRectangleChanged));
        Draws = type.IsSubclassOf(typeof(Graphic)) && Overrides(type, nameof(Graphic.Draw), typeof(Graphic));
    }

    static bool Overrides(Type type, string hook) => Overrides(type, hook, typeof(Component));

    static bool Overrides(Type type, string hook, Type from)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var t = type; t != from; t = t.BaseType!)
            foreach (var method in t.GetMember(hook, MemberTypes.Method, own))
                if (((MethodInfo)method).GetBaseDefinition().DeclaringType == from) return true;
        return false;
    }
}
