using Zorvane.Engine;

namespace Corvantis.UI;

/// <summary>Creates screens from their templates and stacks them.</summary>
public class NavigationScreen : Component, INavigation
{
    /// <summary>The object below which the screens stand.</summary>
    public SceneObject? Content;

    readonly List<Component> stack = [];

    protected IUIScreenFactory? ScreenFactory { get; set; }
    public IReadOnlyList<Component> Stack => stack;

    public TScreen Push<TScreen>(bool animated) where TScreen : Component
    {
        var template = Templates.Find(typeof(TScreen)) ?? throw new InvalidOperationException($"There is no template for '{typeof(TScreen).Name}'");
        var screen = (TScreen)ScreenFactory!.Create(template.Get<TScreen>()!, Content ?? Object);
        stack.Add(screen);
        return screen;
    }

    public void PopEverything(bool animated)
    {
        foreach (var screen in stack) screen.Object.Destroy();
        stack.Clear();
    }
}
