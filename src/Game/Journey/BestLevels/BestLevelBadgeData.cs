namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Which level of another journey a mark tells of.</summary>
public enum BestLevelBadgeState { None = 0, PreviousBest = 1, BestEver = 2, Awards = 3 }

/// <summary>The mark of a level that the player once reached; a new one is empty.</summary>
public readonly record struct BestLevelBadgeData(int Level, BestLevelBadgeState State);
