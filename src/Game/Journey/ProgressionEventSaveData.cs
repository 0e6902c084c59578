namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>How far the player is on a journey: its id, and the number of levels that were won.</summary>
/// <param name="AssetBundle">Gives the journey its look.</param>
public sealed record ProgressionEventSaveData(int Id, int LevelCompleted, string? AssetBundle = null);
