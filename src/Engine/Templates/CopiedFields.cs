using System.Collections.Concurrent;
using System.Reflection;

namespace Zorvane.Engine;

/// <summary>Determines which fields are copied when a tree is copied, and which of their values are shared.</summary>
static class CopiedFields
{
    internal readonly record struct Field(FieldInfo Info, bool IsShared);

    const BindingFlags DeclaredFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Field[]> fieldsByType = new();
    static readonly ConcurrentDictionary<Type, bool> isSharedByType = new();

    /// <summary>
    /// Returns the fields to copy. For a class, these are the public ones that a template can set, and its events. For
    /// a struct they are all fields, because these make up its value.
    /// </summary>
    public static Field[] Of(Type type) => fieldsByType.GetOrAdd(type, FindFields);

    /// <summary>
    /// Whether values of this type are shared between a tree and its copy. This applies to values without references to
    /// other objects, and to assets and delegates.
    /// </summary>
    public static bool IsShared(Type type) => isSharedByType.GetOrAdd(type, DetermineIfShared);

    static Field[] FindFields(Type type)
    {
        List<Field> found = [];
        var declaringType = type;
        while (declaringType is not null && declaringType != typeof(Component) && declaringType != typeof(object))
        {
            foreach (var info in declaringType.GetFields(DeclaredFields))
            {
                if (type.IsValueType || IsSetByTemplate(info)) found.Add(new(info, IsShared(info.FieldType)));
            }
            declaringType = declaringType.BaseType;
        }
        return [.. found];
    }

    /// <summary>
    /// Whether a field of a class belongs to the template. Other fields belong to each instance.
    /// </summary>
    static bool IsSetByTemplate(FieldInfo field)
    {
        var isEvent = typeof(IWiredEvent).IsAssignableFrom(field.FieldType);
        return field.IsPublic && (!field.IsInitOnly || isEvent);
    }

    static bool DetermineIfShared(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string)) return true;
        if (type.IsValueType) return Array.TrueForAll(Of(type), static field => field.IsShared);
        return typeof(Asset).IsAssignableFrom(type) || typeof(Delegate).IsAssignableFrom(type);
    }
}
