namespace Zorvane.Scripts.Helpers;

/// <summary>Finds a descendant of an object by name, or destroys all its children.</summary>
public static class TransformExtensions
{
    public static void DestroyAllChild(this SceneObject root)
    {
        for (var i = root.Children.Count - 1; i >= 0; i--) root.Children[i].Destroy();
    }

    /// <summary>Returns the first descendant with this name in depth-first order, or null.</summary>
    public static SceneObject? FindChildRecursively(this SceneObject root, string name)
    {
        foreach (var child in root.Children)
        {
            if (!child.Alive()) continue;
            if (child.Name == name) return child;

            var descendant = child.FindChildRecursively(name);
            if (descendant is not null) return descendant;
        }
        return null;
    }
}
