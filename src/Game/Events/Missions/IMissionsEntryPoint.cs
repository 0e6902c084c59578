namespace Zorvane.Scripts.Missions;

/// <summary>The way to the daily missions.</summary>
public interface IMissionsEntryPoint
{
    /// <summary>There are missions for the player.</summary>
    bool MissionsEnabled { get; }

    IMissionsManager Manager { get; }
}
