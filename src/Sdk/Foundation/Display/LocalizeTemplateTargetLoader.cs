namespace Zorvane.Scripts.Helpers;

/// <summary>Shows the template that a translation names, each language its own.</summary>
public sealed class LocalizeTemplateTargetLoader : Component
{
    public string term = "";

    protected override void OnFirstFrame()
    {
        var localized = Object.Add<Localized>();
        localized.Target = new TemplateTarget();
        localized.Term = term;
    }
}
