namespace Zorvane.Engine;

/// <summary>Marks a method, of any visibility, that the container calls with services after it made or found the object.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
