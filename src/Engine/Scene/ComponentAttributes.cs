namespace Zorvane.Engine;

/// <summary>
/// Determines when a component's frame hooks run, relative to those of other components: lower values run first. The default is 0.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>Declares that a component requires another one, which is added to the object first if it is missing.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    public Type Component => component;
}
