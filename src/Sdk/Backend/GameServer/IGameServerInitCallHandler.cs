namespace Zorvane.Scripts.Managers;

/// <summary>Implemented by services that want to receive each init call response.</summary>
public interface IGameServerInitCallHandler
{
    void InitCallCompleted(InitCallResponse response);
}
