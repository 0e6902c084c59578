namespace Zorvane.Engine;

/// <summary>
/// Marks the method, of any visibility and named "Construct", that the container calls with services after it made or found the object.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
