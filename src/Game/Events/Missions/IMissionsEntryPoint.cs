namespace Zorvane.Scripts.Missions;

/// <summary>Provides access to the daily missions.</summary>
public interface IMissionsEntryPoint
{
    /// <summary>Whether there are missions for the player.</summary>
    bool MissionsEnabled { get; }

    IMissionsManager Manager { get; }
}
