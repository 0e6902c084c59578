namespace Zorvane.Scripts.Managers;

/// <summary>Implemented by services that take their settings from the init call response.</summary>
public interface IGameServerInitCallHandler
{
    void InitCallCompleted(InitCallResponse response);
}
