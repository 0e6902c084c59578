namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Fired when the reward of a mission has been collected.</summary>
public readonly record struct MissionCollectedSignal(string MissionType);

/// <summary>Fired when a mission has been completed.</summary>
public readonly record struct MissionCompletedSignal(string MissionType);

/// <summary>Fired when the player has seen their level rise.</summary>
public readonly record struct MissionsLevelAnimationUpdateSignal(int MissionLevel);
