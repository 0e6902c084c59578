namespace Zorvane.Engine;

/// <summary>One of the two screen axes. Its numeric value is the index of the component in a vector.</summary>
public enum Axis { Horizontal, Vertical }
