namespace Zorvane.Scripts.Installers.Signals;

/// <summary>The reward of a mission was collected.</summary>
public readonly record struct MissionCollectedSignal(string MissionType);

/// <summary>A mission reached its goal.</summary>
public readonly record struct MissionCompletedSignal(string MissionType);

/// <summary>The level of the missions rises on the screen.</summary>
public readonly record struct MissionsLevelAnimationUpdateSignal(int MissionLevel);
