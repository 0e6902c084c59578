namespace Zorvane.Engine;

/// <summary>
/// Determines the order in which the frame hooks of components run, and the hooks of components that are activated or
/// deactivated together. Lower values run first; the default is 0.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>
/// Declares that a component requires another one, which is added to the object first if it is missing.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    public Type Component => component;
}
