namespace Zorvane.Scripts.Managers;

/// <summary>A service that reads its settings from every init call.</summary>
public interface IGameServerInitCallHandler
{
    void InitCallCompleted(InitCallResponse response);
}
