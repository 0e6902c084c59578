namespace Zorvane.Engine;

/// <summary>How a tween repeats: from the start value again, or back and forth.</summary>
public enum LoopKind { Restart, Yoyo }
