namespace Zorvane.Engine;

/// <summary>How a tween repeats: starting over from the start value, or alternating back and forth.</summary>
public enum LoopKind { Restart, Yoyo }
