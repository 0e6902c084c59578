namespace Zorvane.Engine;

/// <summary>While disabled, prevents the pointer from reaching its object and everything below it.</summary>
[Requires(typeof(Canvas))]
public sealed class Raycaster : Component;
