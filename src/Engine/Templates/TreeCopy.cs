using System.Collections;
using System.Runtime.CompilerServices;

namespace Zorvane.Engine;

/// <summary>
/// A copy of a tree of scene objects. Public fields are copied, including arrays, lists, maps and plain objects, which
/// need a constructor without parameters. References within the tree point to the copy. Assets, and scene objects
/// outside the tree, are shared.
/// </summary>
sealed class TreeCopy
{
    /// <summary>The copies of all objects that have been copied so far, by original.</summary>
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> components = [];

    public TreeCopy(SceneObject source)
    {
        Root = CopyStructure(source);
        Root.Name += "(Clone)";

        foreach (var (from, to) in components) CopyFields(from, to);
        foreach (var (from, to) in components)
        {
            to.CopyFrom(from);
            to.Enabled = from.Enabled;
        }
    }

    /// <summary>The root of the copy, which is detached until it gets a parent.</summary>
    public SceneObject Root { get; }

    /// <summary>
    /// Returns the copy of the given object if it is part of the copied tree, otherwise the object itself.
    /// </summary>
    public T MapToCopy<T>(T original) where T : class =>
        copies.TryGetValue(original, out var copy) ? (T)copy : original;

    SceneObject CopyStructure(SceneObject source)
    {
        var copy = new SceneObject(source.Name) { Tag = source.Tag };
        if (!source.ActiveSelf) copy.SetActive(false);
        copies.Add(source, copy);
        copies.Add(source.Rectangle, copy.Rectangle);
        copy.Rectangle.CopyFrom(source.Rectangle);

        foreach (var component in source.ComponentSpan)
        {
            if (component.IsDestroyed) continue;

            // Required components are part of the source, so they are copied as well.
            var componentCopy = copy.Attach(ComponentTypes.Create(component.GetType()), withRequired: false);
            copies.Add(component, componentCopy);
            components.Add((component, componentCopy));
        }

        foreach (var child in source.ChildSpan)
        {
            if (!child.IsDestroyed) CopyStructure(child).SetParent(copy);
        }
        return copy;
    }

    void CopyFields(object from, object to)
    {
        foreach (var field in CopiedFields.Of(from.GetType()))
        {
            var value = field.Info.GetValue(from);
            if (value is IWiredEvent source && field.Info.GetValue(to) is IWiredEvent target)
            {
                // The field may be read-only, so keep the event that is there.
                target.CopyCallsFrom(source, this);
                continue;
            }

            var copy = field.IsShared ? value : CopyValue(value);
            field.Info.SetValue(to, copy);
        }
    }

    /// <summary>Returns the value itself if it is shared, otherwise its copy.</summary>
    object? CopyValue(object? value)
    {
        if (value is null || CopiedFields.IsShared(value.GetType())) return value;
        if (copies.TryGetValue(value, out var known)) return known;

        return value switch
        {
            EngineObject or Rectangle => value,
            IWiredEvent wired => CopyEvent(wired),
            Array array => CopyArray(array),
            IDictionary map => CopyMap(map),
            IList list => CopyList(list),
            ValueType => CopyStruct(value),
            _ => CopyObject(value),
        };
    }

    // A copy is registered before its contents are copied, because these may refer back to it.

    IWiredEvent CopyEvent(IWiredEvent wired)
    {
        var copy = wired.CreateEmpty();
        copies.Add(wired, copy);
        copy.CopyCallsFrom(wired, this);
        return copy;
    }

    Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        copies.Add(array, copy);
        if (CopiedFields.IsShared(array.GetType().GetElementType()!)) return copy;

        for (var i = 0; i < array.Length; i++) copy.SetValue(CopyValue(array.GetValue(i)), i);
        return copy;
    }

    IDictionary CopyMap(IDictionary map)
    {
        var copy = (IDictionary)Activator.CreateInstance(map.GetType())!;
        copies.Add(map, copy);
        foreach (DictionaryEntry entry in map) copy.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
        return copy;
    }

    IList CopyList(IList list)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        copies.Add(list, copy);
        foreach (var element in list) copy.Add(CopyValue(element));
        return copy;
    }

    object CopyStruct(object value)
    {
        var copy = RuntimeHelpers.GetObjectValue(value);   // a new box with the same value
        foreach (var field in CopiedFields.Of(value.GetType()))
        {
            if (!field.IsShared) field.Info.SetValue(copy, CopyValue(field.Info.GetValue(value)));
        }
        return copy;
    }

    object CopyObject(object value)
    {
        var copy = Activator.CreateInstance(value.GetType())!;
        copies.Add(value, copy);
        CopyFields(value, copy);
        return copy;
    }
}
