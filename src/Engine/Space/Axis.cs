namespace Zorvane.Engine;

/// <summary>A screen axis. Its numeric value is the index of the corresponding vector component.</summary>
public enum Axis { Horizontal, Vertical }
