namespace Zorvane.Engine;

/// <summary>Puts a copy of the template that a translation names under the object, in place of the one for the language before.</summary>
public sealed class TemplateTarget : ILocalizedTarget
{
    public void Apply(SceneObject on, string translation)
    {
        if (Templates.Find(translation) is not { } template) return;
        foreach (var child in on.Children)
            if (child.Get<Mark>() is not null) child.Destroy();
        template.Instantiate(on, copy => copy.Add<Mark>());
    }

    /// <summary>Tells the copy from the object's other children, also after the object itself was copied.</summary>
    sealed class Mark : Component;
}
