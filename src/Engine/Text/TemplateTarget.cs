namespace Zorvane.Engine;

/// <summary>Instantiates the template that a translation names below the object, replacing the one for the previous language.</summary>
public sealed class TemplateTarget : ILocalizedTarget
{
    public void Apply(SceneObject on, string translation)
    {
        if (Templates.Find(translation) is not { } template) return;
        foreach (var child in on.Children)
            if (child.Get<Mark>() is not null) child.Destroy();
        template.Instantiate(on, copy => copy.Add<Mark>());
    }

    /// <summary>Distinguishes the instance from the object's other children, even after the object itself has been copied.</summary>
    sealed class Mark : Component;
}
