namespace Corvantis;

/// <summary>The direction of a stroke: an eighth of the circle, with its name in the middle.</summary>
public enum GestureDirection { Right, UpRight, Up, UpLeft, Left, DownLeft, Down, DownRight }

/// <summary>A sign that is drawn in one touch, stroke by stroke.</summary>
public sealed record DebugGestureSymbol(string Name, params IReadOnlyList<GestureDirection> Gestures);
