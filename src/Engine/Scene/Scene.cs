namespace Zorvane.Engine;

/// <summary>The tree of objects that make up the running game, and its dependency injection container.</summary>
public static class Scene
{
    static SceneObject? root;
    static Container? container;

    static Scene() => Statics.OnReset(Unload);

    /// <summary>
    /// Incremented whenever the tree changes: its objects, their order, their activity or their components.
    /// </summary>
    internal static int HierarchyVersion;

    /// <summary>The root of the tree, created on first use.</summary>
    public static SceneObject Root => root ??= SceneObject.NewRoot();

    public static Container Container =>
        container ?? throw new InvalidOperationException("No scene with a container is loaded");

    /// <summary>
    /// Replaces the scene: sets up a new container, creates its startup services, injects all components of the tree
    /// and only then activates the tree. Objects that are kept across scenes are not removed.
    /// </summary>
    public static void Load(SceneObject tree, params IInstaller[] installers)
    {
        foreach (var old in Root.Children.ToArray())
        {
            if (!old.IsKeptAcrossScenes) old.DestroyNow();
        }
        container?.Dispose();
        container = new Container(null, Root);

        tree.Hold();
        tree.SetParent(Root);
        foreach (var installer in installers) container.Install(installer);
        container.Start();
        container.InjectScene(tree);
        tree.Release();
    }

    /// <summary>
    /// Destroys the whole tree, including objects that are kept across scenes, and then disposes the container.
    /// </summary>
    internal static void Unload()
    {
        root?.DestroyNow();
        root = null;
        container?.Dispose();
        container = null;
    }

    /// <summary>Returns the first matching component in hierarchy order, including those on inactive objects.</summary>
    public static T? Find<T>() where T : class => Root.GetInChildren<T>(withInactive: true);

    public static List<T> FindAll<T>() where T : class => Root.GetAllInChildren<T>(withInactive: true);

    public static SceneObject? FindTagged(string tag) => FindTagged(Root, tag);

    static SceneObject? FindTagged(SceneObject below, string tag)
    {
        foreach (var child in below.Children)
        {
            if (child.IsDestroyed) continue;
            if (child.Tag == tag) return child;
            if (FindTagged(child, tag) is { } found) return found;
        }
        return null;
    }
}
