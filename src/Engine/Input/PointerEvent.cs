using System.Numerics;

namespace Zorvane.Engine;

/// <summary>A mouse button. Touches count as the left button.</summary>
public enum PointerButton { Left, Right, Middle }

/// <summary>
/// The state of the pointer, with positions in pixels. All events use the same instance, so handlers may compare it by
/// reference.
/// </summary>
public sealed class PointerEvent
{
    public int Id { get; set; }
    public PointerButton Button { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    public Vector2 Wheel { get; set; }
    public bool Dragging { get; set; }
}
