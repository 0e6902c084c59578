using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>
/// Determines which fields are copied when a tree is copied, and which types of values are shared instead.
/// </summary>
static class CopiedFields
{
    internal readonly record struct Field(FieldInfo Info, bool IsShared);

    const BindingFlags PublicFields = BindingFlags.Instance | BindingFlags.Public;
    const BindingFlags AllFields = PublicFields | BindingFlags.NonPublic;

    static readonly string? ownProduct = ProductOf(typeof(CopiedFields).Assembly);

    static readonly ConcurrentDictionary<Type, Field[]> fieldsByType = new();
    static readonly ConcurrentDictionary<Type, bool> isSharedByType = new();

    /// <summary>
    /// Returns the fields to copy. For a class these are the public ones, for a struct all fields, because they make up
    /// its value.
    /// </summary>
    public static Field[] Of(Type type) => fieldsByType.GetOrAdd(type, FindFields);

    /// <summary>
    /// Whether a copy shares values of this type with the original. Does not apply to objects within the copied tree,
    /// which are replaced by their copies.
    /// </summary>
    public static bool IsShared(Type type) => isSharedByType.GetOrAdd(type, DetermineIfShared);

    /// <summary>
    /// Whether the declared type of a field or element is enough to know that all its values are shared.
    /// </summary>
    public static bool IsSharedWhenDeclaredAs(Type declared)
    {
        if (IsSimple(declared) || typeof(Asset).IsAssignableFrom(declared)) return true;
        return declared.IsValueType && IsShared(declared);
    }

    static Field[] FindFields(Type type)
    {
        var visibility = type.IsValueType ? AllFields : PublicFields;
        List<Field> found = [];

        var declaringType = type;
        while (declaringType is not null && declaringType != typeof(Component) && declaringType != typeof(object))
        {
            foreach (var info in declaringType.GetFields(visibility | BindingFlags.DeclaredOnly))
            {
                found.Add(new(info, IsSharedWhenDeclaredAs(info.FieldType)));
            }
            declaringType = declaringType.BaseType;
        }
        return [.. found];
    }

    static bool DetermineIfShared(Type type)
    {
        if (IsSimple(type) || typeof(EngineObject).IsAssignableFrom(type) || type == typeof(Rectangle)) return true;
        if (type.IsValueType)
        {
            return type.GetFields(AllFields).All(static field => IsSharedWhenDeclaredAs(field.FieldType));
        }
        if (type.IsArray || typeof(IWiredEvent).IsAssignableFrom(type)) return false;

        var canBeCreated = type.GetConstructor([]) is not null;
        if (!canBeCreated) return true;

        var isCollection = typeof(IList).IsAssignableFrom(type) || typeof(IDictionary).IsAssignableFrom(type);
        return !isCollection && IsFromLibrary(type.Assembly);
    }

    static bool IsSimple(Type type) =>
        type.IsPrimitive
        || type.IsEnum
        || type.IsPointer
        || type == typeof(string)
        || typeof(Delegate).IsAssignableFrom(type);

    static bool IsFromLibrary(Assembly assembly) => ProductOf(assembly) != ownProduct;

    static string? ProductOf(Assembly assembly) => assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product;
}
