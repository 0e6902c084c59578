namespace Zorvane.Engine;

/// <summary>While disabled, prevents the pointer from reaching its object and its descendants.</summary>
[Requires(typeof(Canvas))]
public sealed class Raycaster : Component;
