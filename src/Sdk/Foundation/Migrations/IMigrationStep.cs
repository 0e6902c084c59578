namespace Zorvane.Scripts.Managers.Migration;

/// <summary>
/// Migrates data from earlier versions. Runs once per install, and again at the next launch if it or a later step
/// fails.
/// </summary>
public interface IMigrationStep
{
    /// <summary>The step's version number: starts at 1 and increases with each new step.</summary>
    int Version { get; }
    void Run();
}
