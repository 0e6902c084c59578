namespace Zorvane.Engine;

/// <summary>Registers templates, builds them on first use, and copies them or any other tree.</summary>
public static class Templates
{
    static readonly List<Entry> entries = [];
    static readonly Dictionary<string, Entry> byName = [];

    static Templates() => Statics.OnReset(Clear);

    public static IReadOnlyList<string> Names => [.. entries.Select(static entry => entry.Name)];

    /// <summary>
    /// Registers a template by name and root component. <paramref name="build"/> runs once, on first use.
    /// </summary>
    public static void Register<T>(string name, Func<SceneObject> build) where T : Component
    {
        var entry = new Entry(name, typeof(T), build);
        if (!byName.TryAdd(name, entry))
        {
            throw new ArgumentException($"A template named '{name}' is already registered", nameof(name));
        }

        entries.Add(entry);
    }

    /// <summary>
    /// Returns the names of all templates whose root component has this type or a derived one, without building them.
    /// </summary>
    public static IReadOnlyList<string> NamesOf<T>() where T : Component
    {
        var matches = entries.Where(static entry => entry.HasRoot(typeof(T)));
        return [.. matches.Select(static entry => entry.Name)];
    }

    /// <summary>Whether <see cref="Find(Type)"/> would find a template. Does not build it.</summary>
    public static bool Has(Type component) => FindEntry(component) is not null;

    public static SceneObject? Find(string name) => byName.GetValueOrDefault(name)?.Tree;

    /// <summary>Returns the first registered template whose root component has this type or a derived one.</summary>
    public static SceneObject? Find(Type component) => FindEntry(component)?.Tree;

    /// <summary>
    /// Copies a template or any other tree. The copy becomes the last child of the parent, or of the scene's root. If
    /// this makes it active, <see cref="Component.OnCreated"/> and <see cref="Component.OnEnabled"/> run before this
    /// call returns, but after <paramref name="beforeHooks"/>.
    /// </summary>
    public static SceneObject Instantiate(
        this SceneObject source, SceneObject? parent = null, Action<SceneObject>? beforeHooks = null)
    {
        var copy = new TreeCopy(source);
        Place(copy.Root, parent, beforeHooks);
        return copy.Root;
    }

    /// <summary>
    /// Copies the tree of the component's object in the same way, and returns the copy of the component.
    /// </summary>
    public static T Instantiate<T>(
        this T source, SceneObject? parent = null, Action<SceneObject>? beforeHooks = null) where T : Component
    {
        var copy = new TreeCopy(source.Object);
        Place(copy.Root, parent, beforeHooks);
        return copy.MapToCopy(source);
    }

    static void Clear()
    {
        entries.Clear();
        byName.Clear();
    }

    static Entry? FindEntry(Type component) => entries.Find(entry => entry.HasRoot(component));

    /// <summary>
    /// Moves a tree to its parent, but keeps it inactive until <paramref name="beforeHooks"/> has run.
    /// </summary>
    static void Place(SceneObject tree, SceneObject? parent, Action<SceneObject>? beforeHooks)
    {
        tree.Hold();
        tree.SetParent(parent);
        beforeHooks?.Invoke(tree);
        tree.Release();
    }

    sealed class Entry(string name, Type root, Func<SceneObject> build)
    {
        SceneObject? tree;

        public string Name => name;
        public SceneObject Tree => tree ??= build();

        /// <summary>Whether the template's root component has this type or a derived one.</summary>
        public bool HasRoot(Type component) => root.IsAssignableTo(component);
    }
}
