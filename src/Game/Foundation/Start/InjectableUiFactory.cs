using Corvantis.UI;
using Zorvane.Engine;

namespace Zorvane.Scripts.Installers;

/// <summary>Gives every screen that the UI kit creates its services.</summary>
public sealed class InjectableUiFactory(IUIScreenFactory uiFactory, Container diContainer) : IUIScreenFactory
{
    public Component Create(Component template, SceneObject parent)
    {
        var screen = uiFactory.Create(template, parent);
        diContainer.Inject(screen.Object);
        return screen;
    }
}
