namespace Zorvane.Engine;

/// <summary>One direction of the picture; as a number it is the place in a vector.</summary>
public enum Axis { Horizontal, Vertical }
