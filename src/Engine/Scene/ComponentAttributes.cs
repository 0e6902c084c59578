namespace Zorvane.Engine;

/// <summary>Sets the order in which the hooks of components run within a frame: lower ones first. The default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>Names a component that this one needs. If it is missing on the object, it is added first.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    public Type Component => component;
}
