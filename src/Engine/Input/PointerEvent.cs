using System.Numerics;

namespace Zorvane.Engine;

/// <summary>A button of the mouse; a finger is the left one.</summary>
public enum PointerButton { Left, Right, Middle }

/// <summary>
/// What the pointer does, in pixels. A pointer has one such object: handlers may compare it by reference and write its position.
/// </summary>
public sealed class PointerEvent
{
    public int Id { get; set; }
    public PointerButton Button { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    /// <summary>The way since the last event of a move.</summary>
    public Vector2 Delta { get; set; }
    public Vector2 Wheel { get; set; }
    public bool Dragging { get; set; }
    /// <summary>The main camera at the time of the press.</summary>
    public Camera? PressCamera { get; set; }
    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; set; }
}
