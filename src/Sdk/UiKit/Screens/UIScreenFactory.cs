/*
 * Supplies the defaults that NavigationScreen falls back on when it has no provider or factory of
 * its own: a template is looked up by screen type, then the chosen one is instantiated under the
 * stack's content object.
 */
namespace Corvantis.UI;

/// <summary>Provides templates for screen types.</summary>
public interface IUIScreenTemplateProvider
{
    SceneObject? GetTemplateFor(Type screen);
}

/// <summary>Creates screens from their templates.</summary>
public interface IUIScreenFactory
{
    /// <summary>
    /// On null, NavigationScreen.InstantiateScreen throws, and the screen suspended for the push is
    /// resumed.
    /// </summary>
    UIScreenWithoutIntent? Create(SceneObject template, SceneObject parent);
}

/// <summary>Finds templates by the screen component on their root object, and instantiates them.</summary>
public sealed class UIScreenFactory : ComponentSingleton<UIScreenFactory>, IUIScreenTemplateProvider, IUIScreenFactory
{
    readonly Dictionary<Type, SceneObject?> cachedScreenTemplates = [];

    public SceneObject? GetTemplateFor(Type screen)
    {
        if (cachedScreenTemplates.TryGetValue(screen, out var template)) return template;

        template = Templates.Find(screen);
        // A miss is stored as null too, so the error is logged only on the first request for a
        // type, and a template that becomes available later is not found by this instance.
        cachedScreenTemplates.Add(screen, template);
        if (template is null) Log.Error($"Can't find screen with name '{screen.Name}' in navigation pool.");
        return template;
    }

    public UIScreenWithoutIntent? Create(SceneObject template, SceneObject parent)
    {
        if (template.Get<UIScreenWithoutIntent>() is { } screen) return screen.Instantiate(parent);

        Log.Error($"The template '{template.Name}' has no screen");
        return null;
    }
}
