namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>The kinds of badges for the last level won in a journey.</summary>
public enum BestLevelBadgeState { None = 0, PreviousBest = 1, BestEver = 2, Awards = 3 }

/// <summary>A badge for the last level that the player won in a journey. The default value means no badge.</summary>
public readonly record struct BestLevelBadgeData(int Level, BestLevelBadgeState State);
