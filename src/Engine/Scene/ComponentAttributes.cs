namespace Zorvane.Engine;

/// <summary>Sets the order in which a component's hooks run within a frame: lower values run first. The default is 0.</summary>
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
