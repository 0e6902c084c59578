namespace Zorvane.Engine;

/// <summary>
/// How a path connects its points. A Bezier path has a start point, then two control points and an end point for each segment.
/// </summary>
public enum PathKind { Line, Bezier }
