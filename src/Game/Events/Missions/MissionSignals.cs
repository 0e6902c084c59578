namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Fired when a mission's reward has been collected.</summary>
public readonly record struct MissionCollectedSignal(string MissionType);

/// <summary>Fired when a mission has been completed.</summary>
public readonly record struct MissionCompletedSignal(string MissionType);

/// <summary>
/// Fired after each step of the XP animation, and when the animation is interrupted. Contains the level to show.
/// </summary>
public readonly record struct MissionsLevelAnimationUpdateSignal(int MissionLevel);
