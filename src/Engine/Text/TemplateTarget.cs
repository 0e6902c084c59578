namespace Zorvane.Engine;

/// <summary>
/// Instantiates the template named by the translation as a child of the object, in place of the previous instance.
/// </summary>
public sealed class TemplateTarget : ILocalizedTarget
{
    public void Apply(SceneObject on, string translation)
    {
        if (Templates.Find(translation) is not { } template) return;
        foreach (var child in on.Children)
        {
            if (child.Get<Mark>() is not null) child.Destroy();
        }
        template.Instantiate(on, copy => copy.Add<Mark>());
    }

    /// <summary>
    /// Marks the instance that this class has created. The mark distinguishes it from the object's other children, even
    /// after the object has been copied.
    /// </summary>
    sealed class Mark : Component;
}
