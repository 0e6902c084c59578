namespace Zorvane.Scripts.Managers;

/// <summary>The journey through levels, as other areas see it.</summary>
public interface IJourneyManager
{
    /// <summary>Ends when the journeys of the day are there.</summary>
    Task FetchingTask { get; }
    void Initialize();
}
