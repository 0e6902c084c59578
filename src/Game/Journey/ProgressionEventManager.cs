namespace Zorvane.Scripts.Managers;

/// <summary>Runs the journey events.</summary>
public sealed class ProgressionEventManager : IJourneyManager
{
    public Task FetchingTask => Task.CompletedTask;
    public void Initialize() { }
}
