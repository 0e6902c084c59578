namespace Corvantis;

/// <summary>The direction of a stroke, rounded to the nearest 45 degrees.</summary>
public enum GestureDirection { Right, UpRight, Up, UpLeft, Left, DownLeft, Down, DownRight }

/// <summary>A symbol, described by the directions of its strokes.</summary>
public sealed record DebugGestureSymbol(string Name, params IReadOnlyList<GestureDirection> Gestures);
