namespace Zorvane.Engine;

/// <summary>Registers templates, builds them on first use, and copies them or any other tree.</summary>
public static class Templates
{
    sealed class Entry(string name, Type component, Func<SceneObject> build)
    {
        SceneObject? tree;
        public string Name => name;
        public Type Component => component;
        public SceneObject Tree => tree ??= build();
    }

    static readonly List<Entry> entries = [];
    static readonly Dictionary<string, Entry> byName = [];

    static Templates() => Statics.OnReset(static () =>
    {
        entries.Clear();
        byName.Clear();
    });

    /// <summary>Registers a template by name and root component. <paramref name="build"/> runs once, on first use.</summary>
    public static void Register<T>(string name, Func<SceneObject> build) where T : Component
    {
        var entry = new Entry(name, typeof(T), build);
        if (!byName.TryAdd(name, entry)) throw new ArgumentException($"A template named '{name}' is already registered", nameof(name));
        entries.Add(entry);
    }

    public static IReadOnlyList<string> Names => [.. entries.Select(e => e.Name)];

    /// <summary>Returns the names of all templates whose root component has this type or a derived one, without building them.</summary>
    public static IReadOnlyList<string> NamesOf<T>() where T : Component =>
        [.. entries.Where(static e => e.Component.IsAssignableTo(typeof(T))).Select(static e => e.Name)];

    /// <summary>Whether <see cref="Find(Type)"/> would find a template. Does not build it.</summary>
    public static bool Has(Type component) => entries.Exists(e => component.IsAssignableFrom(e.Component));

    public static SceneObject? Find(string name) => byName.GetValueOrDefault(name)?.Tree;

    /// <summary>Returns the first registered template whose root component has this type or a derived one.</summary>
    public static SceneObject? Find(Type component) => entries.Find(e => component.IsAssignableFrom(e.Component))?.Tree;

    /// <summary>
    /// Copies a template or any other tree. The copy becomes the last child of the parent, or of the scene's root. If this makes it active,
    /// <see cref="Component.OnCreated"/> and <see cref="Component.OnEnabled"/> run before this call returns, but after
    /// <paramref name="beforeHooks"/>.
    /// </summary>
    public static SceneObject Instantiate(this SceneObject source, SceneObject? parent = null, Action<SceneObject>? beforeHooks = null) =>
        Place(new TreeCopy(source), parent, beforeHooks).Root;

    public static T Instantiate<T>(this T source, SceneObject? parent = null, Action<SceneObject>? beforeHooks = null)
        where T : Component =>
        Place(new TreeCopy(source.Object), parent, beforeHooks).MapToCopy(source);

    static TreeCopy Place(TreeCopy copy, SceneObject? parent, Action<SceneObject>? beforeHooks)
    {
        copy.Root.Hold();
        copy.Root.SetParent(parent);
        beforeHooks?.Invoke(copy.Root);
        copy.Root.Release();
        return copy;
    }
}
