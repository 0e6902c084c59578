namespace Zorvane.Scripts.Managers;

/// <summary>A service that takes its settings from every start-up call.</summary>
public interface IGameServerInitCallHandler
{
    void InitCallCompleted(InitCallResponse response);
}
