namespace Zorvane.Engine;

/// <summary>How a path runs through its points. A Bézier path has a start, then two controls and an end for each segment.</summary>
public enum PathKind { Line, Bezier }
