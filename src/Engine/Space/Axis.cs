namespace Zorvane.Engine;

public enum Axis { Horizontal, Vertical }
