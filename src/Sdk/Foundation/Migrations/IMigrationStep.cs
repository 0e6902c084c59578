namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Brings data of older versions up to date, once an install.</summary>
public interface IMigrationStep
{
    /// <summary>From 1, rising with every step.</summary>
    int Version { get; }
    void Run();
}
