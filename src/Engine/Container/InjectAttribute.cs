namespace Zorvane.Engine;

/// <summary>
/// Marks the method that the container calls with services after creating or finding an object. It is named "Construct", and may be
/// private.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
