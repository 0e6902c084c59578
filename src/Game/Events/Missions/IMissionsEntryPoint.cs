namespace Zorvane.Scripts.Missions;

/// <summary>Provides access to the daily missions.</summary>
public interface IMissionsEntryPoint
{
    /// <summary>Whether missions are enabled and available.</summary>
    bool MissionsEnabled { get; }

    IMissionsManager Manager { get; }
}
