/*
 * Adds a Localized component to an object, without looking for an existing one, and sets its
 * secondary term before its main term.
 */
namespace Zorvane.Scripts.Utils;

/// <summary>Adds localisation to content from asset bundles.</summary>
public static class LocalizationMigrationHelper
{
    public static void AddLocalizeComponent(this SceneObject go, string term, string secondaryTerm)
    {
        var localized = go.Add<Localized>();
        localized.SecondaryTerm = secondaryTerm;
        localized.Term = term;
    }
}
