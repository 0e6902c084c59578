namespace Zorvane.Engine;

/// <summary>How a path runs through its points. A Bézier path has a start, then a control, a control and an end for each segment.</summary>
public enum PathKind { Line, Smooth, Bezier }
