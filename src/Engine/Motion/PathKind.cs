namespace Zorvane.Engine;

/// <summary>
/// How a path connects its points. A Bezier path consists of a start point, followed by two control points and an end
/// point per segment.
/// </summary>
public enum PathKind { Line, Bezier }
