using Zorvane.Engine;

namespace Corvantis.UI;

/// <summary>The stack of screens, as screens and services use it.</summary>
public interface INavigation
{
    TScreen Push<TScreen>(bool animated) where TScreen : Component;
    void PopEverything(bool animated);
}
