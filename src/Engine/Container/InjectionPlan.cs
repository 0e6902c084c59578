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

    const string MethodName = "Construct";

    static readonly ConcurrentDictionary<Type, InjectionPlan> byType = new();

    readonly Type type;
    readonly Lazy<(ConstructorInvoker Invoker, Parameter[] Parameters)> constructor;

    public readonly Method[] Methods;

    InjectionPlan(Type type)
    {
        this.type = type;
        constructor = new(FindConstructor);
        Methods = [.. FindMethods(type)];
    }

    public static InjectionPlan Of(Type type) => byType.GetOrAdd(type, static t => new(t));

    public Parameter[] ConstructorParameters => constructor.Value.Parameters;

    /// <summary>Looks up the constructor now, so that creating the first instance is faster.</summary>
    public void Prepare() => _ = constructor.Value;

    public object Create(Span<object?> arguments) => constructor.Value.Invoker.Invoke(arguments);

    (ConstructorInvoker, Parameter[]) FindConstructor()
    {
        var longest = type.IsAbstract ? null : type.GetConstructors().MaxBy(static c => c.GetParameters().Length);
        if (longest is null)
        {
            throw new InvalidOperationException(
                $"Cannot create '{type.Name}': it is abstract or has no public constructor");
        }
        return (ConstructorInvoker.Create(longest), Describe(longest));
    }

    static IEnumerable<Method> FindMethods(Type type)
    {
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        var known = new HashSet<MethodInfo>();
        foreach (var declaringType in LineageOf(type))
        {
            // Look up the method by name, because listing all methods would make reflection load and cache every one of
            // them.
            var methods = declaringType.GetMember(MethodName, MemberTypes.Method, own).Cast<MethodInfo>();
            foreach (var method in methods)
            {
                if (!method.IsDefined(typeof(InjectAttribute), inherit: true)) continue;

                var isNew = known.Add(method.GetBaseDefinition());
                if (isNew) yield return new(MethodInvoker.Create(method), Describe(method));
            }
        }
    }

    /// <summary>
    /// Returns the base classes of a class, starting with the most general one, and then the class itself.
    /// </summary>
    static Stack<Type> LineageOf(Type type)
    {
        var lineage = new Stack<Type>();
        for (var current = type; current is not null; current = current.BaseType)
        {
            if (current == typeof(object) || current == typeof(Component)) break;
            lineage.Push(current);
        }
        return lineage;
    }

    static Parameter[] Describe(MethodBase method) => Array.ConvertAll(method.GetParameters(), static parameter =>
    {
        var defaultValue = parameter.HasDefaultValue ? parameter.DefaultValue : null;
        return new Parameter(parameter.ParameterType, parameter.HasDefaultValue, defaultValue);
    });
}
