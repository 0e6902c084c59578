using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>Determines which fields are copied when a tree is copied, and which types of values are shared instead.</summary>
static class CopiedFields
{
    internal readonly record struct Field(FieldInfo Info, bool IsShared);

    const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly string? product = ProductOf(typeof(CopiedFields).Assembly);
    static readonly ConcurrentDictionary<Type, Field[]> fields = new();
    static readonly ConcurrentDictionary<Type, bool> shared = new();

    /// <summary>
    /// Returns the fields to copy. For a class these are the public ones, for a struct all fields, because they make up its value.
    /// </summary>
    public static Field[] Of(Type type) => fields.GetOrAdd(type, static type =>
    {
        List<Field> found = [];
        var visible = (type.IsValueType ? all : BindingFlags.Instance | BindingFlags.Public) | BindingFlags.DeclaredOnly;
        for (var t = type; t is not null && t != typeof(Component) && t != typeof(object); t = t.BaseType)
            foreach (var field in t.GetFields(visible)) found.Add(new(field, IsSharedWhenDeclaredAs(field.FieldType)));
        return [.. found];
    });

    /// <summary>
    /// Whether a copy shares values of this type with the original. Does not apply to objects within the copied tree, which are replaced by
    /// their copies.
    /// </summary>
    public static bool IsShared(Type type) => shared.GetOrAdd(type, static type =>
    {
        if (IsSimple(type) || typeof(EngineObject).IsAssignableFrom(type) || type == typeof(Rectangle)) return true;
        if (type.IsValueType)
            return type.GetFields(all).All(f => IsSharedWhenDeclaredAs(f.FieldType));
        if (type.IsArray || typeof(IWiredEvent).IsAssignableFrom(type)) return false;
        if (type.GetConstructor([]) is null) return true;
        return !typeof(IList).IsAssignableFrom(type) && !typeof(IDictionary).IsAssignableFrom(type) && IsFromLibrary(type.Assembly);
    });

    /// <summary>Whether the declared type of a field or element is enough to know that all its values are shared.</summary>
    public static bool IsSharedWhenDeclaredAs(Type declared) =>
        IsSimple(declared) || typeof(Asset).IsAssignableFrom(declared) || (declared.IsValueType && IsShared(declared));

    static bool IsSimple(Type type) =>
        type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string) || typeof(Delegate).IsAssignableFrom(type);

    static bool IsFromLibrary(Assembly assembly) => ProductOf(assembly) != product;

    static string? ProductOf(Assembly assembly) => assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product;
}
