namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Fired when a mission's reward has been collected.</summary>
public readonly record struct MissionCollectedSignal(string MissionType);

/// <summary>Fired when a mission has been completed.</summary>
public readonly record struct MissionCompletedSignal(string MissionType);

/// <summary>Fired after the player's XP has been animated. Contains the level that the player has now seen.</summary>
public readonly record struct MissionsLevelAnimationUpdateSignal(int MissionLevel);
