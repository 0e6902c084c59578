namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Migrates data from earlier versions. Each step runs once per install.</summary>
public interface IMigrationStep
{
    /// <summary>The step's version number: starts at 1 and increases with each new step.</summary>
    int Version { get; }
    void Run();
}
