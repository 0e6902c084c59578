namespace Zorvane.Engine;

/// <summary>How a tween repeats: from its start value again, there and back, or onwards from where it came.</summary>
public enum LoopKind { Restart, Yoyo, Incremental }
