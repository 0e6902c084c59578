namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Which earlier result a badge stands for.</summary>
public enum BestLevelBadgeState { None = 0, PreviousBest = 1, BestEver = 2, Awards = 3 }

/// <summary>A badge on a level that the player reached on an earlier journey. The default value means no badge.</summary>
public readonly record struct BestLevelBadgeData(int Level, BestLevelBadgeState State);
