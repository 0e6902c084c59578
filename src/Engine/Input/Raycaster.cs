namespace Zorvane.Engine;

/// <summary>While disabled, excludes its object and its descendants from hit tests.</summary>
[Requires(typeof(Canvas))]
public sealed class Raycaster : Component;
