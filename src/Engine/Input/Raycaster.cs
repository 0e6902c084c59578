namespace Zorvane.Engine;

/// <summary>Switched off, it keeps the pointer from everything on its object and below it.</summary>
[Requires(typeof(Canvas))]
public sealed class Raycaster : Component;
