using System.Collections;

namespace Zorvane.Engine;

/// <summary>
/// A copy of a tree. Public fields are copied, including arrays, lists, maps and most plain objects. References within
/// the tree point to the copy. Assets, and scene objects outside the tree, are shared.
/// </summary>
sealed class TreeCopy
{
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
    public T MapToCopy<T>(T original) where T : class => copies.TryGetValue(original, out var copy) ? (T)copy : original;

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
            var twin = copy.Attach(ComponentTypes.Create(component.GetType()), withRequired: false);
            copies.Add(component, twin);
            components.Add((component, twin));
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
            if (value is IWiredEvent wired && field.Info.GetValue(to) is IWiredEvent own) own.CopyCallsFrom(wired, this);
            else field.Info.SetValue(to, field.IsShared ? value : CopyValue(value));
        }
    }

    object? CopyValue(object? value)
    {
        if (value is null) return null;
        if (copies.TryGetValue(value, out var known)) return known;
        var type = value.GetType();
        if (CopiedFields.IsShared(type)) return value;
        switch (value)
        {
            case IWiredEvent wired:
                var own = wired.CreateEmpty();
                copies.Add(value, own);
                own.CopyCallsFrom(wired, this);
                return own;
            case Array array:
                var items = (Array)array.Clone();
                copies.Add(value, items);
                if (!CopiedFields.IsSharedWhenDeclaredAs(type.GetElementType()!))
                {
                    for (var i = 0; i < array.Length; i++) items.SetValue(CopyValue(array.GetValue(i)), i);
                }
                return items;
            case IDictionary map:
                var entries = (IDictionary)Activator.CreateInstance(type)!;
                copies.Add(value, entries);
                foreach (DictionaryEntry entry in map) entries.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
                return entries;
            case IList list:
                var elements = (IList)Activator.CreateInstance(type)!;
                copies.Add(value, elements);
                foreach (var element in list) elements.Add(CopyValue(element));
                return elements;
        }
        if (type.IsValueType)
        {
            foreach (var field in CopiedFields.Of(type))
            {
                if (!field.IsShared) field.Info.SetValue(value, CopyValue(field.Info.GetValue(value)));
            }
            return value;
        }
        var plain = Activator.CreateInstance(type)!;
        copies.Add(value, plain);
        CopyFields(value, plain);
        return plain;
    }
}
