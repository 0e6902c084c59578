namespace Zorvane.Engine;

/// <summary>
/// Marks a method that the container calls to inject services into an object. The method must be named "Construct" and
/// may be private.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
