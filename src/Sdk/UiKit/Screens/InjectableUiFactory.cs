/*
 * Wraps another screen factory so that the container injects services into a new screen's object
 * before the caller receives it.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Creates screens with another factory and injects services into them.</summary>
public sealed class InjectableUiFactory(IUIScreenFactory uiFactory, Container diContainer) : IUIScreenFactory
{
    public UIScreenWithoutIntent? Create(SceneObject template, SceneObject parent)
    {
        var screen = uiFactory.Create(template, parent);
        if (screen is null) return null;

        try { diContainer.Inject(screen.Object); }
        catch
        {
            // A screen whose injection failed must not stay in the scene; the caller still gets
            // the exception.
            screen.Object.Destroy();
            throw;
        }
        return screen;
    }
}
