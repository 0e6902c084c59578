using Zorvane.Engine;

namespace Corvantis.UI;

/// <summary>Makes screens from their templates.</summary>
public interface IUIScreenFactory
{
    Component Create(Component template, SceneObject parent);
}

/// <summary>Copies the template.</summary>
public sealed class UIScreenFactory : Component, IUIScreenFactory
{
    public Component Create(Component template, SceneObject parent) => template.Instantiate(parent);
}
