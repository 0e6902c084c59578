using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>
/// The members through which a class receives services: its public constructor with the most parameters, and its
/// methods marked with <see cref="InjectAttribute"/>, starting with those of the base class.
/// </summary>
sealed class InjectionPlan
{
    public readonly record struct Parameter(Type Type, bool IsOptional, object? Default);
    public sealed record Method(MethodInvoker Invoker, Parameter[] Parameters);

    static readonly ConcurrentDictionary<Type, InjectionPlan> byType = new();

    readonly Type type;
    readonly Lazy<(ConstructorInvoker Invoker, Parameter[] Parameters)> constructor;

    public readonly Method[] Methods;

    public static InjectionPlan Of(Type type) => byType.GetOrAdd(type, static t => new(t));

    const string MethodName = "Construct";

    InjectionPlan(Type type)
    {
        this.type = type;
        constructor = new(FindConstructor);
        Methods = [.. FindMethods(type)];
    }

    public Parameter[] ConstructorParameters => constructor.Value.Parameters;

    public object Create(Span<object?> arguments) => constructor.Value.Invoker.Invoke(arguments);

    (ConstructorInvoker, Parameter[]) FindConstructor()
    {
        var longest = type.IsAbstract ? null : type.GetConstructors().MaxBy(static c => c.GetParameters().Length);
        if (longest is null)
        {
            throw new InvalidOperationException($"Cannot create '{type.Name}': it is abstract or has no public constructor");
        }
        return (ConstructorInvoker.Create(longest), Describe(longest));
    }

    static IEnumerable<Method> FindMethods(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var lineage = new Stack<Type>();
        for (var t = type; t is not null && t != typeof(object) && t != typeof(Component); t = t.BaseType) lineage.Push(t);
        var known = new HashSet<MethodInfo>();
        foreach (var t in lineage)
        {
            // Look up the method by name, because listing all methods would make reflection load and cache every one of
            // them.
            foreach (var method in t.GetMember(MethodName, MemberTypes.Method, own).Cast<MethodInfo>())
            {
                if (method.IsDefined(typeof(InjectAttribute), inherit: true) && known.Add(method.GetBaseDefinition()))
                {
                    yield return new(MethodInvoker.Create(method), Describe(method));
                }
            }
        }
    }

    static Parameter[] Describe(MethodBase method) => Array.ConvertAll(method.GetParameters(), static p =>
        new Parameter(p.ParameterType, p.HasDefaultValue, p.HasDefaultValue ? p.DefaultValue : null));
}
