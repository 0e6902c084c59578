namespace Zorvane.Engine;

/// <summary>How a tween repeats: from its start value again, or there and back.</summary>
public enum LoopKind { Restart, Yoyo }
