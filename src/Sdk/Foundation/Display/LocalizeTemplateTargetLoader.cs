namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Instantiates the template whose name is the translation of a term, so that each language can have its own.
/// </summary>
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
